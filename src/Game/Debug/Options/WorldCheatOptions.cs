/*
 * Moves the hero to a named place and switches the world between night and day.
 */
namespace Korrin.Cheats;

public sealed class WorldCheatOptions(ITimeModeProvider timeModeProvider, ITeleportPlayerService teleportPlayerService) : ICheatOptions
{
    /// Puts the hero at the chosen place.
    [CheatOption(CheatCategory.World, "Go To Place", 2, Choices = nameof(GetPlaces))]
    public string? Place
    {
        get;
        set
        {
            // There is no check for an equal value, so choosing the same place again teleports
            // again. Null is stored but moves nobody.
            field = value;
            if (value is not null)
                teleportPlayerService.TeleportByDoorAsync(Places.Get(new(value))).Forget();
        }
    }

    /// <summary>
    /// Does nothing while there is no TimeModeSystem.
    /// </summary>
    [CheatOption(CheatCategory.World, "Set Night")]
    public void SetNight() => timeModeProvider.TimeModeSystem?.SetTimeMode(TimeMode.Night);

    [CheatOption(CheatCategory.World, "Set Day", 1)]
    public void SetDay() => timeModeProvider.TimeModeSystem?.SetTimeMode(TimeMode.Day);

    public IReadOnlyList<string> GetPlaces() => [.. Places.Names];
}
