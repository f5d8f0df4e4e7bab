/*
 * Unlocks and locks skins through the cheat service, either the chosen one or all of them. The
 * choices come from the configuration of the hero who is selected in the saved game when the list
 * is asked for.
 */
namespace Korrin.Cheats;

public sealed class CharacterSkinsCheatOptions(
    IGameStateStorage gameStateStorage,
    ICheatService cheatService,
    ICharacterConfiguration characterConfiguration
) : ICheatOptions
{
    public bool IsEnabled => false;

    [CheatOption(CheatCategory.CharacterSkins, "Select Skin", 0, Choices = nameof(GetSelectedCharacterSkins))]
    public CharacterSkinId? CharacterSkinId { get; set; }

    [CheatOption(CheatCategory.CharacterSkins, "Unlock", 1)]
    public void UnlockCharacterSkin()
    {
        // Null means that nothing is chosen, and then the button does nothing.
        if (CharacterSkinId is { } skin)
            cheatService.UnlockCharacterSkin(skin);
    }

    [CheatOption(CheatCategory.CharacterSkins, "Lock", 2)]
    public void LockCharacterSkin()
    {
        if (CharacterSkinId is { } skin)
            cheatService.LockCharacterSkin(skin);
    }

    /// <summary>
    /// Neither the chosen skin nor the selected hero is passed on.
    /// </summary>
    [CheatOption(CheatCategory.CharacterSkins, "Unlock All", 3)]
    public void UnlockAllCharacterSkins() => cheatService.UnlockAllCharacterSkins();

    [CheatOption(CheatCategory.CharacterSkins, "Lock All", 4)]
    public void LockAllCharacterSkins() => cheatService.LockAllCharacterSkins();

    /// <summary>
    /// Skins are reduced to their ids, because the selection above holds an id.
    /// </summary>
    public IReadOnlyList<CharacterSkinId> GetSelectedCharacterSkins() =>
        [.. characterConfiguration.GetAllSkins(gameStateStorage.Get().CharacterSet.SelectedCharacter!).Select(skin => skin.Id)];
}
