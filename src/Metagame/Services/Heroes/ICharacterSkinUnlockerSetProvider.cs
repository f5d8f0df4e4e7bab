/*
 * Builds a CharacterSkinUnlockerSet around the saved unlocker state on each Get. Nothing is saved
 * here: whoever changes the set asks for the save.
 */
namespace Korrin.Common.Metagame.Services;

public interface ICharacterSkinUnlockerSetProvider
{
    CharacterSkinUnlockerSet Get();
}

public sealed class CharacterSkinUnlockerSetProvider(
    IGameStateStorage gameStateStorage,
    IGoalFactory goalFactory,
    ICharacterSkinConfiguration characterSkinConfiguration
) : ICharacterSkinUnlockerSetProvider
{
    public CharacterSkinUnlockerSet Get() => new(gameStateStorage.Get().CharacterSkinUnlockerSet, goalFactory, characterSkinConfiguration);
}
