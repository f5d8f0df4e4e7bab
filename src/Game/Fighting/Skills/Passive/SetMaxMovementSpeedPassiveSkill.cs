namespace Korrin.Units.CoreUnit.Skills;

public sealed class SetMaxMovementSpeedPassiveSkillModel : PassiveSkillModel
{
    /// Metres a second, before the unit's own scale.
    public float MaxSpeed { get; init; }

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => new SetMaxMovementSpeedPassiveSkill(this, unit);
}

/// Runs faster.
public sealed class SetMaxMovementSpeedPassiveSkill(SetMaxMovementSpeedPassiveSkillModel model, IUnit unit)
    : AbstractPassiveSkill<SetMaxMovementSpeedPassiveSkillModel>(model, unit)
{
    private (float Run, float Grounded) _before;

    protected override void EnableOnUnit()
    {
        var movement = Unit.Movement;
        _before = (movement.RunSpeed, movement.CachedGroundedSpeed);
        movement.RunSpeed = movement.CachedGroundedSpeed = Model.MaxSpeed * movement.SpeedScale;
    }

    protected override void DisableOnUnit() => (Unit.Movement.RunSpeed, Unit.Movement.CachedGroundedSpeed) = _before;
}
