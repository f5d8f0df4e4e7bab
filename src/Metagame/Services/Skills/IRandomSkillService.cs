namespace Korrin.Common.Metagame.Services;

public interface IRandomSkillService
{
    IReadOnlyList<Skill> GetRandomSkills(int count);
}

public sealed class RandomSkillService(
    IGameStateStorage gameStateStorage,
    ICharacterPrioritizedSkillsModel characterPrioritizedSkillsModel,
    ICharacterSetFactory characterSetFactory
) : IRandomSkillService
{
    public IReadOnlyList<Skill> GetRandomSkills(int count) =>
        characterPrioritizedSkillsModel.GetAvailablePrioritizedSkills(
            characterSetFactory.Create(gameStateStorage.Get().CharacterSet),
            count
        );
}
