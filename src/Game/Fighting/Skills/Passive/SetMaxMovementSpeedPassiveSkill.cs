namespace Korrin.Units.CoreUnit.Skills;

public sealed class SetMaxMovementSpeedPassiveSkillModel : PassiveSkillModel
{
    /// Metres a second before the unit's own scale, or the operand for its usual speed, for example a factor of 0.5.
    public float MaxSpeed { get; init; }
    public MathOperator Operator { get; init; }

    /// The factor for the flight speed meanwhile.
    public float FlightSpeedScale { get; init; } = 1;

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => new SetMaxMovementSpeedPassiveSkill(this, unit);
}

/// Changes the run speed. Of several such skills the latest counts.
public sealed class SetMaxMovementSpeedPassiveSkill(SetMaxMovementSpeedPassiveSkillModel model, IUnit unit)
    : AbstractPassiveSkill<SetMaxMovementSpeedPassiveSkillModel>(model, unit)
{
    /// The unit's run speed without any of these skills.
    private float _cachedRunSpeed;

    private float Speed =>
        MathUtility.Operation(_cachedRunSpeed / Unit.Movement.SpeedScale, Model.MaxSpeed, Model.Operator) * Unit.Movement.SpeedScale;
    private IEnumerable<SetMaxMovementSpeedPassiveSkill> OthersAtWork =>
        Unit.CombatManager.PassiveSkills?.Skills.OfType<SetMaxMovementSpeedPassiveSkill>().Where(other => other != this && other.IsActive)
        ?? [];

    protected override void EnableOnUnit()
    {
        _cachedRunSpeed = OthersAtWork.FirstOrDefault()?._cachedRunSpeed ?? Unit.Movement.RunSpeed;
        Unit.Movement.RunSpeed = Unit.Movement.CachedGroundedSpeed = Speed;
        Unit.Movement.FlightSpeedScale = Model.FlightSpeedScale;
    }

    protected override void DisableOnUnit()
    {
        var latest = OthersAtWork.MinBy(other => other.Lifetime);
        Unit.Movement.RunSpeed = latest?.Speed ?? _cachedRunSpeed;
        Unit.Movement.FlightSpeedScale = latest?.Model.FlightSpeedScale ?? 1;
    }
}
