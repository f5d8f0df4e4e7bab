namespace Korrin.Common.Metagame.Services;

public interface IRandomSkillService
{
    /// The skills from which the next random skill is drawn. The list is shown to the player and therefore saved, before those from earlier
    /// lists: a page of the logbook may still wait for them.
    IReadOnlyList<Skill> GetRandomSkills(int count);
}

public sealed class RandomSkillService(
    IGameStateStorage gameStateStorage,
    ICharacterPrioritizedSkillsModel characterPrioritizedSkillsModel,
    ICharacterSetFactory characterSetFactory
) : IRandomSkillService
{
    public IReadOnlyList<Skill> GetRandomSkills(int count)
    {
        var heroes = gameStateStorage.Get().CharacterSet;
        var skills = characterPrioritizedSkillsModel.GetAvailablePrioritizedSkills(characterSetFactory.Create(heroes), count);
        heroes.PromisedSkills = [.. skills.Select(skill => skill.Id).Union(heroes.PromisedSkills)];
        gameStateStorage.Save();
        return skills;
    }
}
