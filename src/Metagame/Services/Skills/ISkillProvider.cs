/*
 * Answers questions about skills from a `SkillSet` that is fetched again on each call. The lists
 * start from the skill ids configured for a hero or gadget and keep those that the player has
 * obtained. The extension joins the list of a hero with those of the equipped gadgets.
 */
namespace Korrin.Common.Metagame.Services;

/// Finds skills, learnt or not.
public interface ISkillProvider
{
    Skill Get(SkillId skillId);
    Skill? Find(SkillId skillId);
    IReadOnlyList<Skill> GetAllObtainedSkills(GadgetId gadgetId);
    IReadOnlyList<Skill> GetAllObtainedSkills(CharacterId characterId);
}

public sealed class SkillProvider(
    ICharacterSkillConfiguration characterSkillConfiguration,
    IGadgetSkillConfiguration gadgetSkillConfiguration,
    ISkillSetProvider skillSetProvider
) : ISkillProvider
{
    /// <summary>
    /// For callers that need a skill even before it is learnt, such as one that reads its price;
    /// `Find` gives null instead.
    /// </summary>
    public Skill Get(SkillId skillId) => skillSetProvider.Get().FindOrCreateNotObtainedSkill(skillId);

    public Skill? Find(SkillId skillId) => skillSetProvider.Get().FindSkill(skillId);

    public IReadOnlyList<Skill> GetAllObtainedSkills(GadgetId gadgetId) => Obtained(gadgetSkillConfiguration.GetAllSkills(gadgetId));

    public IReadOnlyList<Skill> GetAllObtainedSkills(CharacterId characterId) =>
        Obtained(characterSkillConfiguration.GetAllSkills(characterId));

    private List<Skill> Obtained(IEnumerable<SkillId> skills)
    {
        var set = skillSetProvider.Get();
        // Keeps the configured order. Of three configured skills, one obtained, one found but not
        // obtained and one not found, only the first is returned.
        return [.. skills.Select(set.FindSkill).OfType<Skill>().Where(skill => skill.IsObtained)];
    }
}

public static class SkillProviderExtensions
{
    /// The skills that the player has learnt for the hero, and for the gadgets that the hero carries.
    public static IReadOnlyList<Skill> GetLearntSkills(this ISkillProvider skills, Character hero) =>
        [
            .. skills.GetAllObtainedSkills(hero.Id),
            .. hero.GadgetSet.EquippedGadgets.SelectMany(gadget => skills.GetAllObtainedSkills(gadget.Id)),
        ];
}
