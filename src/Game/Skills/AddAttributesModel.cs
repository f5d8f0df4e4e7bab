namespace Korrin.Units.CoreUnit.Skills;

/// The unit holds these attributes as long as it has the skill.
public sealed class AddAttributesModel : PassiveSkillModel
{
    public IReadOnlyList<UnitAttribute> Attributes { get; init; } = [];
}
