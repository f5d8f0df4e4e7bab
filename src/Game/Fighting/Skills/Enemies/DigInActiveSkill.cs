using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

/// Metres and seconds.
public sealed class DigInSkillModel : ActiveSkillModel
{
    public required AnimatorTriggerInfo DigInEnter { get; init; }
    public required AnimatorTriggerInfo DigInLoop { get; init; }
    public required AnimatorTriggerInfo DigInExit { get; init; }

    /// Metres from its target at which it comes up.
    public float DistanceFromPlayer { get; init; } = 6;
    public float Speed { get; init; } = 7;
    public float MovementTimeout { get; init; } = 1.6f;
    public EffectPreset? MovementEffect { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<DigInActiveSkill>(unit, this);
}

/// Goes underground and comes up elsewhere. Meanwhile it cannot be hit.
public sealed class DigInActiveSkill(IUnit unit, DigInSkillModel model, IConfigProviderService configs, IPlayerProvider playerProvider)
    : TargetFromTokenSkill<DigInSkillModel>(unit, model, configs, playerProvider)
{
    private static readonly float[] Turns = [0, 30, -30, 60, -60, 90, -90, 180];
    private static readonly UnitAttribute[] Below = [Invulnerable, Invisible, DugIn];

    private EffectPoolableElement? _trace;

    protected override Routine SkillSequence()
    {
        yield return Wait.For(StartTrigger(Data.DigInEnter));
        Unit.State.Attributes.TryApply(Below);
        Unit.Animator.SetTrigger(Data.DigInLoop);
        _trace = Unit.Animator.Effects.CreateAndPlayEffect(Data.MovementEffect);
        yield return Wait.For(Travel());
        ComeUp();
        yield return Wait.For(StartTrigger(Data.DigInExit));
    }

    protected override void FinalizeSkill()
    {
        ComeUp();
        // The animation lets others walk over the unit while it is below, and may have ended too early to take that back.
        Unit.RestoreLayerUnless(Dying);
        base.FinalizeSkill();
    }

    private Routine Travel()
    {
        var start = UnitBody.Position;
        var map = NavMeshUtility.HumanoidMap;
        var way = Vector3.Forward.Turned(RandomServiceProvider.GetDefault().Range(0f, 360)) * Data.Speed;
        for (var time = 0f; time < Data.MovementTimeout; time += Clock.Delta)
        {
            var center = Target is { IsExist: true } target ? target.Body.Position : start;
            if (Vector3.Distance(center, UnitBody.Position) >= Data.DistanceFromPlayer && time > 0)
                yield break;
            // The first direction that is not blocked by a wall or an edge.
            var free = Array.FindIndex(
                Turns,
                turn => !map.Cast(UnitBody.Position, UnitBody.Position + way.Turned(turn) * 0.1f, Areas.All, out _)
            );
            if (free < 0)
                yield break;
            way = way.Turned(Turns[free]);
            UnitBody.Move(way * Clock.Delta);
            yield return Wait.Frame;
        }
    }

    private void ComeUp()
    {
        _trace?.ReturnElement();
        _trace = null;
        if (Unit.IsExist)
            Unit.State.Attributes.TryRemove(Below);
    }
}
