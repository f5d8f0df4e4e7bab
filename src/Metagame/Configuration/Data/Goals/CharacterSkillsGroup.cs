namespace Korrin.Common.Metagame.Entities;

/// Skills of one hero that count together.
public sealed record CharacterSkillsGroup
{
    public CharacterId CharacterId { get; set; } = null!;
    public List<SkillId> SkillIds { get; set; } = [];
    public List<ActiveSkillRelation> ActiveSkillRelations { get; set; } = [];
}

/// An active skill with the passive ones that count as it.
public sealed record ActiveSkillRelation
{
    public SkillId ActiveSkillId { get; set; } = null!;
    public List<SkillId> RelationPassiveSkillIds { get; set; } = [];
}
