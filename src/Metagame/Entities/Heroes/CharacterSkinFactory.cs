namespace Korrin.Common.Metagame.Entities;

public interface ICharacterSkinFactory
{
    CharacterSkin Create(CharacterSkinId characterSkinId);
    CharacterSkin Create(CharacterSkinState characterSkinState);
}

public sealed class CharacterSkinFactory(ICharacterSkinConfiguration characterSkinConfiguration) : ICharacterSkinFactory
{
    public CharacterSkin Create(CharacterSkinId characterSkinId) => Create(new CharacterSkinState { Id = characterSkinId.NotEmpty() });

    public CharacterSkin Create(CharacterSkinState characterSkinState)
    {
        AssertUtils.NotNull(characterSkinState, nameof(characterSkinState));
        return new(characterSkinState, characterSkinConfiguration);
    }
}
