using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

/// Metres.
public sealed class JumpEvasionSkillModel : ActiveSkillModel
{
    public required AnimatorTriggerInfo JumpAnimation { get; init; }

    /// The animation is stretched to the length of the flight.
    public required AnimatorTriggerInfo FlyAnimation { get; init; }
    public required AnimatorTriggerInfo LandAnimation { get; init; }

    /// Metres between the place where it lands and its target, or else its own place before.
    public float DistanceFromPlayer { get; init; } = 7;
    public float Height { get; init; } = 2.5f;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<JumpEvasionSkill>(unit, this);
}

/// Evades with a jump.
public sealed class JumpEvasionSkill(
    IUnit unit,
    JumpEvasionSkillModel model,
    IConfigProviderService configs,
    IPlayerProvider playerProvider
) : TargetFromTokenSkill<JumpEvasionSkillModel>(unit, model, configs, playerProvider)
{
    private const int Tries = 8;

    /// Only an attack token gives it a target.
    protected override void OnUse(ButtonState buttonState) => StartSkillSequence();

    protected override Routine SkillSequence()
    {
        Unit.Animator.AdditionalEffectsSystem?.SetEnabled(IAdditionalEffectsSystem.Jetpack, true);
        Unit.State.Attributes.TryApply(Evading);
        yield return Wait.For(StartTrigger(Data.JumpAnimation));
        var from = UnitBody.Position;
        var to = FindPlace();
        UnitBody.Gravity = false;
        yield return Wait.For(
            CoroutineExtention.StartLerp(
                Unit.Animator.SetTrigger(Data.FlyAnimation),
                share => UnitBody.Transform.Position = Vector3.Lerp(from, to, share) + Vector3.Up * (Data.Height * 4 * share * (1 - share))
            )
        );
        UnitBody.Gravity = true;
        yield return Wait.For(StartTrigger(Data.LandAnimation));
    }

    protected override void FinalizeSkill()
    {
        if (Unit.IsExist)
        {
            Unit.Animator.AdditionalEffectsSystem?.SetEnabled(IAdditionalEffectsSystem.Jetpack, false);
            UnitBody.Gravity = true;
            Unit.State.Attributes.TryRemove(Evading);
        }
        base.FinalizeSkill();
    }

    /// A random reachable place on open ground; the unit's own place when none is found, or when the target is far enough from it.
    private Vector3 FindPlace()
    {
        var map = NavMeshUtility.HumanoidMap;
        var center = Target?.Body.Position ?? UnitBody.Position;
        if (Target is not null && Vector3.Distance(center, UnitBody.Position) >= Data.DistanceFromPlayer)
            return UnitBody.Position;
        for (var i = 0; i < Tries; i++)
        {
            var place = center + Vector3.Forward.Turned(RandomServiceProvider.GetDefault().Range(0f, 360)) * Data.DistanceFromPlayer;
            if (
                map.TryFindPoint(place, 1, NavMeshUtility.Walkable, out var ground)
                && !map.Cast(UnitBody.Position, ground, Areas.All, out _)
            )
                return ground;
        }
        return UnitBody.Position;
    }
}
