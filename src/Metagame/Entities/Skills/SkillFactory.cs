/*
 * Builds Skill objects from an id or from an existing state. The other methods end in the overload
 * that takes a SkillState, where the id picks the configuration; the Skill then keeps that same
 * state object, so level changes reach the caller's state.
 */
namespace Korrin.Common.Metagame.Entities;

/// Gives each skill the configuration that knows it.
public interface ISkillFactory
{
    Skill CreateNotObtained(SkillId skillId);
    Skill Create(SkillId skillId, int level);
    Skill Create(SkillState skillState);
}

public sealed class SkillFactory(
    ICharacterSkillConfiguration characterSkillConfiguration,
    IGadgetSkillConfiguration gadgetSkillConfiguration
) : ISkillFactory
{
    public Skill CreateNotObtained(SkillId skillId) => Create(skillId, 0);

    public Skill Create(SkillId skillId, int level) => Create(new SkillState { Id = skillId.NotEmpty(), Level = level });

    public Skill Create(SkillState skillState)
    {
        AssertUtils.NotNull(skillState, nameof(skillState));
        var id = skillState.Id.NotEmpty("Id");
        // Character skills are asked first, so they win if both configurations know the id; an id
        // that neither knows throws.
        ISkillConfigurationBase configuration =
            characterSkillConfiguration.IsExists(id) ? characterSkillConfiguration
            : gadgetSkillConfiguration.IsExists(id) ? gadgetSkillConfiguration
            : throw new InvalidOperationException($"The skill with id {id} does not exists in game");
        return new(skillState, configuration);
    }
}
