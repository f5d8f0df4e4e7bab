namespace Korrin.Common.Metagame.Services;

public interface IRandomSkillService
{
    /// The skills from which the next random skill is drawn. The list is shown to the player and therefore saved.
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
        heroes.PromisedSkills = [.. skills.Select(skill => skill.Id)];
        gameStateStorage.Save();
        return skills;
    }
}
