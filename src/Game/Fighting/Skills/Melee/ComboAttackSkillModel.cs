namespace Korrin.Units.CoreUnit.Skills;

/// A hero's basic attack.
public sealed class ComboAttackSkillModel : ActiveSkillModel
{
    /// Whether the hero runs to a target that is out of reach, unless the player moves him elsewhere.
    public bool AutoRunToTarget { get; init; }

    /// Metres between the two bodies.
    public float MeleeAttackDistance { get; init; }
    public IReadOnlyList<ComboModel> ComboConfigs { get; init; } = [];
    public IReadOnlyList<DashConfig> DashConfigs { get; init; } = [];

    /// Finds the targets that can be reached by a dash.
    public SearchUnitConfig? DashRunCondition { get; init; }

    /// One of these skills can replace the last blow.
    public IReadOnlyList<ActiveSkillModel> FinisherSkillModels { get; init; } = [];

    /// The share of a blow's damage for units beside the target.
    public float SideDamageScale { get; init; } = 1;

    public override SkillManner Manner => SkillManner.Attack;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) =>
        new ComboAttackSkill(unit, this, container.Get<IConfigProviderService>(), container.Get<IInputManager>());
}
