namespace Korrin.Units.CoreUnit.Skills;

public sealed class SetMaxMovementSpeedPassiveSkillModel : PassiveSkillModel
{
    /// Metres a second, before the unit's own scale; or what is done to its usual speed, such as half of it.
    public float MaxSpeed { get; init; }
    public MathOperator Operator { get; init; }

    /// How many times faster it flies meanwhile.
    public float FlightSpeedScale { get; init; } = 1;

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => new SetMaxMovementSpeedPassiveSkill(this, unit);
}

/// Runs faster, or slower. Of several the latest counts.
public sealed class SetMaxMovementSpeedPassiveSkill(SetMaxMovementSpeedPassiveSkillModel model, IUnit unit)
    : AbstractPassiveSkill<SetMaxMovementSpeedPassiveSkillModel>(model, unit)
{
    /// As fast as the unit is without any of them.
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
