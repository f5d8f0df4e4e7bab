/*
 * Wraps the saved outfits in a CharacterSkinSet, together with the factory and configurations it
 * needs. Each Get makes a new wrapper from the current state, so take one when it is needed.
 */
namespace Korrin.Common.Metagame.Services;

public interface ICharacterSkinSetProvider
{
    CharacterSkinSet Get();
}

public sealed class CharacterSkinSetProvider(
    IGameStateStorage gameStateStorage,
    ICharacterSkinFactory characterSkinFactory,
    ICharacterConfiguration characterConfiguration,
    ICharacterSkinConfiguration characterSkinConfiguration
) : ICharacterSkinSetProvider
{
    public CharacterSkinSet Get() =>
        new(gameStateStorage.Get().SkinSet, characterSkinFactory, characterConfiguration, characterSkinConfiguration);
}
