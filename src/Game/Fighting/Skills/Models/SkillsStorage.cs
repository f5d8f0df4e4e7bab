/*
 * Offers active and passive skill models through two separate interfaces, so a reader can depend
 * on one kind alone. Lists that are not set are empty.
 */
namespace Korrin.Units.CoreUnit.Skills;

public interface IActiveSkillsStorage
{
    IReadOnlyList<ActiveSkillModel> ActiveSkills { get; }
}

public interface IPassiveSkillsStorage
{
    IReadOnlyList<PassiveSkillModel> PassiveSkills { get; }
}

/// What one level of a learnt skill gives.
public sealed record SkillsStorage : IActiveSkillsStorage, IPassiveSkillsStorage
{
    public IReadOnlyList<ActiveSkillModel> ActiveSkills { get; init; } = [];
    public IReadOnlyList<PassiveSkillModel> PassiveSkills { get; init; } = [];
}
