/*
 * Unlocks and locks characters and their skills through the cheat service. The list from the
 * configuration feeds both the choices and the bulk actions, while ownership is looked up in the
 * saved state.
 */
namespace Korrin.Cheats;

public sealed class CharacterCheatOptions(
    IGameStateStorage gameStateStorage,
    ICheatService cheatService,
    ICharacterConfiguration characterConfiguration
) : ICheatOptions
{
    public bool IsEnabled => false;

    [CheatOption(CheatCategory.Character, "Select Character", 2, Choices = nameof(GetCharacters))]
    public CharacterId SelectCharacter
    {
        // The first character is picked on the first read, not at creation, and this needs a list
        // that is not empty.
        get => field ??= GetCharacters()[0];
        set;
    }

    /// <summary>
    /// Looked up on each call, so it follows both the current choice and the latest unlock or lock.
    /// </summary>
    private bool IsOwned => gameStateStorage.Get().CharacterSet.Characters.Exists(hero => hero.Id == SelectCharacter);

    [CheatOption(CheatCategory.Character, "Unlock All", 1)]
    public void UnlockAllCharacters() => cheatService.ApplyContent(GetCharacters().Select(hero => new CharacterContent(hero, 1)));

    [CheatOption(CheatCategory.Character, "Unlock Character", 3)]
    public void UnlockCharacter()
    {
        if (!IsOwned)
            cheatService.ApplyContent(new CharacterContent(SelectCharacter, 1));
    }

    [CheatOption(CheatCategory.Character, "Lock Character", 4)]
    public void LockCharacter()
    {
        if (IsOwned)
            cheatService.LockCharacter(SelectCharacter);
    }

    [CheatOption(CheatCategory.Character, "Unlock All Characters and All Skills", 5)]
    public void UnlockCharactersAndSkills()
    {
        // Characters are granted first, so that the skills are unlocked for heroes already given.
        UnlockAllCharacters();
        foreach (var hero in GetCharacters())
            cheatService.UnlockAllCharacterSkills(hero);
    }

    public IReadOnlyList<CharacterId> GetCharacters() => characterConfiguration.GetAllCharacters();
}
