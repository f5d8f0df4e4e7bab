namespace Korrin.Common.Metagame.Entities;

public interface ICharacterFactory
{
    Character CreateNotObtained(CharacterId characterId);

    /// Makes a new hero, who brings skills and an outfit.
    Character Create(CharacterId characterId, int level);
    Character Create(CharacterState characterState);
}

public sealed class CharacterFactory(
    IGadgetFactory gadgetFactory,
    ICharacterConfiguration characterConfiguration,
    ICharacterSkinSetProvider characterSkinSetProvider,
    ISkillSetProvider skillSetProvider
) : ICharacterFactory
{
    public Character CreateNotObtained(CharacterId characterId) => Create(characterId, 0);

    public Character Create(CharacterId characterId, int level)
    {
        var hero = Create(new CharacterState { Id = characterId.NotEmpty(), Level = level });
        var skills = skillSetProvider.Get();
        foreach (var skill in characterConfiguration.GetDefaultSkills(characterId))
            skills.AddSkill(skill, 1);
        hero.SelectSkin(characterConfiguration.GetDefaultSkin(characterId));
        characterSkinSetProvider.Get().AddSkin(hero.CurrentSkin!);
        return hero;
    }

    public Character Create(CharacterState characterState)
    {
        AssertUtils.NotNull(characterState, nameof(characterState));
        if (!characterConfiguration.IsExists(characterState.Id.NotEmpty("Id")))
            throw new InvalidOperationException($"The character with id {characterState.Id} does not exists in game");
        return new(characterState, characterConfiguration, gadgetFactory);
    }
}
