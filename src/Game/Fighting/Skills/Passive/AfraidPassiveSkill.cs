namespace Korrin.Units.CoreUnit.Skills;

public sealed class AfraidModel : PassiveSkillModel
{
    /// Seconds until the unit runs away, so that the attack that has scared it can end first.
    public float Delay { get; init; }

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => new AfraidPassiveSkill(this, unit);
}

/// An enemy runs away until this ends, and then fights on.
public sealed class AfraidPassiveSkill(AfraidModel model, IUnit unit) : AbstractPassiveSkill<AfraidModel>(model, unit)
{
    protected override void EnableOnUnit() => SetAfraid(Model.Delay <= 0);

    protected override void DisableOnUnit() => SetAfraid(false);

    protected override void OnTick(float step)
    {
        if (IsActive)
            SetAfraid(Lifetime >= Model.Delay);
    }

    private void SetAfraid(bool isAfraid)
    {
        if (Unit.EnemyController?.Data is { } mind)
            mind.IsAfraid = isAfraid;
    }
}

public sealed class ScareOthersModel : PassiveSkillModel
{
    public required AfraidModel Fear { get; init; }

    /// Metres from the unit.
    public float Distance { get; init; } = 12;

    /// The greatest number of allies that can be scared. A larger gang keeps fighting.
    public int Most { get; init; } = 1;

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => new ScareOthersPassiveSkill(this, unit);
}

/// Scares the last allies near the unit when the unit gets this skill.
public sealed class ScareOthersPassiveSkill(ScareOthersModel model, IUnit unit) : AbstractPassiveSkill<ScareOthersModel>(model, unit)
{
    protected override void EnableOnUnit()
    {
        var others = Unit.CombatManager.Allies.Where(ally => ally != Unit && ally.State.Health.CurrentValue > 0 && IsNear(ally)).ToList();
        if (others.Count > Model.Most)
            return;
        foreach (var other in others)
            if (!other.HasAttribute(UnitAttributesUtility.Boss))
                other.CombatManager.PassiveSkills?.Add(Model.Fear);
    }

    protected override void DisableOnUnit() { }

    private bool IsNear(IUnit ally) => Vector3.Distance(ally.Body.Position, Unit.Body.Position) < Model.Distance;
}
