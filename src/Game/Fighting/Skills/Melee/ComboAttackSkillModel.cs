namespace Korrin.Units.CoreUnit.Skills;

/// A hero's fists.
public sealed class ComboAttackSkillModel : ActiveSkillModel
{
    /// Runs to who is out of reach, unless the player goes elsewhere.
    public bool AutoRunToTarget { get; init; }

    /// Metres between the two bodies.
    public float MeleeAttackDistance { get; init; }
    public IReadOnlyList<ComboModel> ComboConfigs { get; init; } = [];
    public IReadOnlyList<DashConfig> DashConfigs { get; init; } = [];

    /// Who can be reached by a dash.
    public SearchUnitConfig? DashRunCondition { get; init; }

    /// One of them may take the place of the last blow.
    public IReadOnlyList<ActiveSkillModel> FinisherSkillModels { get; init; } = [];

    /// What those beside the target get of a blow.
    public float SideDamageScale { get; init; } = 1;

    public override SkillManner Manner => SkillManner.Attack;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) =>
        new ComboAttackSkill(unit, this, container.Get<IConfigProviderService>(), container.Get<IInputManager>());
}
