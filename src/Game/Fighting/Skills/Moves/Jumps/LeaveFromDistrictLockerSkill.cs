using Korrin.World;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class LeaveFromDistrictLockerSkillModel : ActiveSkillModel
{
    public AnimatorTriggerInfo JumpBeginAnimation { get; init; } = new();
    public AnimatorTriggerInfo JumpFlyAnimation { get; init; } = new();
    /// Metres a second.
    public float JumpVerticalVelocity { get; init; }
    public float JumpForwardVelocity { get; init; }
    /// Seconds until it flies that fast.
    public float IncreaseVelocityDuration { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<LeaveFromDistrictLockerSkill>(unit, this);
}

/// Turns its back to the nearest curtain of salt and is gone.
public sealed class LeaveFromDistrictLockerSkill(IUnit unit, LeaveFromDistrictLockerSkillModel data, IConfigProviderService configProviderService)
    : AbstractActiveSkill<LeaveFromDistrictLockerSkillModel>(unit, data, configProviderService)
{
    protected override Routine SkillSequence()
    {
        var place = UnitBody.Position;
        if (Scenes.FindAll<DistrictLocker>().Where(locker => locker.SceneObject.IsActiveInScene).MinBy(locker => Vector3.DistanceSquared(locker.Center, place)) is { } nearest
            && (place - nearest.Center).Flat is var away && !away.IsZero()) UnitBody.Forward = away.Normalized;

        Unit.Animator.SetTrigger(Data.JumpBeginAnimation);
        var (from, to) = (UnitBody.Velocity, Vector3.Up * Data.JumpVerticalVelocity + UnitBody.Forward * Data.JumpForwardVelocity);
        var duration = MathF.Max(Data.IncreaseVelocityDuration, Unit.Animator.SetTrigger(Data.JumpFlyAnimation));
        for (var time = 0f; time < duration; time += Clock.Delta)
        {
            UnitBody.Velocity = Vector3.Lerp(from, to, Data.IncreaseVelocityDuration > 0 ? (time / Data.IncreaseVelocityDuration).Clamped01 : 1);
            UnitBody.ApplyVelocity(Clock.Delta);
            yield return Wait.Frame;
        }
    }
}
