/*
 * Offers single parts of a situation as options: setting one builds a Situation with just that
 * part and calls its Arrange, which acts on the running game. The values to choose from come from
 * the public Get methods, which PanelOption finds by the names in the attributes. Hour reads the
 * game's clock, while the other options return what was last chosen here.
 */
using Korrin.Scenarios;

namespace Korrin.Cheats;

/// Each choice takes effect at once.
public sealed class SituationCheatOptions(ICharacterConfiguration characters, ITimeModeProvider timeModeProvider, PetSetConfiguration pets)
    : ICheatOptions
{
    private const string Missions = "Missions/";
    private const int MealsOfAGrownPet = 9;

    [CheatOption(CheatCategory.Character, "Play As", Choices = nameof(GetHeroes))]
    public string? Hero
    {
        get;
        set => Arrange(field = value, hero => new() { Hero = hero });
    }

    /// Sets the clock, which then stands still until something starts it again.
    [CheatOption(CheatCategory.World, "Hour", 3, Choices = nameof(GetHours))]
    public int Hour
    {
        // The fraction is cut off, so 13.75 reads 13; under any other time mode the hour reads 0.
        get => timeModeProvider.TimeModeSystem is ContinuousTimeModeSystem system ? (int)system.CurrentHour : 0;
        set => new Situation { Hour = value }.Arrange();
    }

    /// Begins an encounter, or a job or favour as if it had been accepted.
    [CheatOption(CheatCategory.Encounters, "Begin", -1, Choices = nameof(GetScuffles))]
    public string? Scuffle
    {
        get;
        set => Arrange(field = value, scuffle => new() { Scuffle = scuffle });
    }

    [CheatOption(CheatCategory.WorldPuzzles, "Solve", -1, Choices = nameof(GetPuzzles))]
    public string? Puzzle
    {
        get;
        set => Arrange(field = value, puzzle => new() { Solved = [puzzle] });
    }

    [CheatOption(CheatCategory.Pets, "Give", -1, Choices = nameof(GetPets))]
    public string? Pet
    {
        get;
        // Situation.Give splits this at the plus signs, captures the pet and then cares for it
        // nine times.
        set => Arrange(field = value, pet => new() { Gifts = [$"Pet+{pet}+{MealsOfAGrownPet}"] });
    }

    public IEnumerable<string> GetHeroes() => characters.GetAllCharacters().Select(hero => $"{hero}");

    public IEnumerable<int> GetHours() => Enumerable.Range(0, 24);

    /// <summary>
    /// The folder stays in the name, as in Jobs/Express, because BreakOut puts Encounters/ before a
    /// name without a slash.
    /// </summary>
    public IEnumerable<string> GetScuffles() =>
        from folder in (string[])["Encounters", "Jobs", "Side"]
        from mission in Assets.List(Missions + folder)
        select mission[Missions.Length..];

    /// <summary>
    /// Solved puzzles are left out, so the choices shrink as puzzles are completed.
    /// </summary>
    public IEnumerable<string> GetPuzzles() =>
        Scenes.FindAll<IForceCompletableWorldPuzzleController>().Where(puzzle => !puzzle.IsSolved).Select(puzzle => $"{puzzle.Id}").Order();

    public IEnumerable<string> GetPets() => pets.PetIdSet;

    /// <summary>
    /// The setters store a null like any other value, but it arranges nothing.
    /// </summary>
    private static void Arrange(string? what, Func<string, Situation> situation)
    {
        if (what is not null)
            situation(what).Arrange();
    }
}
