/*
 * Moves the unit itself as a whirlwind that steers towards its target and hits it at intervals.
 * SkillSequence plays the start, hands over to Spin for the movement and the hits, and then plays
 * the closing animation. The wind effect is kept in a field so that CalmDown can give it back,
 * whether the sequence gets that far or FinalizeSkill does it.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// Metres and seconds.
public sealed class TransformationToTornadoSkillModel : ActiveSkillModel
{
    public required AnimatorTriggerInfo BeginAnimation { get; init; }
    public required AnimatorTriggerInfo SpinAnimation { get; init; }
    /// Dizzy, and easy to hit.
    public required AnimatorTriggerInfo EndAnimation { get; init; }
    public float Duration { get; init; } = 5;
    public float Speed { get; init; } = 5;
    /// Degrees a second: it does not turn on the spot.
    public float TurnSpeed { get; init; } = 80;
    public float DamageInterval { get; init; } = 0.6f;
    public float Radius { get; init; } = 1.8f;
    public DamageObject Damage { get; init; } = new();
    public EffectPreset? Effect { get; init; }

    /// <summary>
    /// Counts the target as in reach the whole time: with the defaults, 5 / 0.6 gives about 8.3
    /// times the damage of one hit.
    /// </summary>
    public override float AttackImpact => Damage.Data.Damage * Duration / DamageInterval;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<TransformationToTornadoSkill>(unit, this);
}

/// Spins up and goes after the target as a whirlwind, until it is dizzy.
public sealed class TransformationToTornadoSkill(IUnit unit, TransformationToTornadoSkillModel model, IConfigProviderService configs, IPlayerProvider playerProvider)
    : TargetFromTokenSkill<TransformationToTornadoSkillModel>(unit, model, configs, playerProvider)
{
    private EffectPoolableElement? _wind;

    protected override Routine SkillSequence()
    {
        TurnTo(Target);
        yield return Wait.For(Unit.StartThreatAnimation(Data.BeginAnimation, null));
        Unit.Animator.SetTrigger(Data.SpinAnimation);
        _wind = Unit.Animator.Effects.CreateAndPlayEffect(Data.Effect);
        yield return Wait.For(Spin());
        CalmDown();
        yield return Wait.For(StartTrigger(Data.EndAnimation));
    }

    protected override void FinalizeSkill()
    {
        CalmDown();
        base.FinalizeSkill();
    }

    private Routine Spin()
    {
        // The wait starts at 0, so a target that is already within the radius is hit in the first
        // frame.
        var (way, untilHit) = (UnitBody.Forward.Flat, 0f);
        // Target is read again in each frame. The spin ends early when there is none or it no
        // longer exists.
        for (var time = 0f; time < Data.Duration && Target is { IsExist: true } target; time += Clock.Delta)
        {
            // The turn is limited per frame, so the unit runs in curves: at 80 degrees a second a
            // half turn takes 2.25 seconds, and at 5 metres a second the curve has a radius of
            // about 3.6 metres.
            way = Vector3.TurnTowards(way, (target.Body.Position - UnitBody.Position).Flat.Normalized, Data.TurnSpeed * Clock.Delta);
            var step = way * (Data.Speed * Clock.Delta);
            // Walls turn it round.
            if (NavMeshUtility.HumanoidMap.Cast(UnitBody.Position, UnitBody.Position + way * UnitBody.Radius, Areas.All, out _)) way = -way;
            else UnitBody.Move(step);
            untilHit -= Clock.Delta;
            // The wait also runs down while the target is out of reach, so one that comes close
            // after a long gap is hit at once. Setting it anew below means that missed hits are
            // not made up for.
            if (untilHit <= 0 && Unit.DistanceBetweenCenters(target) < Data.Radius)
            {
                untilHit = Data.DamageInterval;
                Hit(target, Data.Damage);
            }
            yield return Wait.Frame;
        }
    }

    private void CalmDown()
    {
        _wind?.ReturnElement();
        // Cleared so that the second call, from FinalizeSkill, does not return the same element
        // again.
        _wind = null;
        Unit.State.ResetThreat();
    }
}
