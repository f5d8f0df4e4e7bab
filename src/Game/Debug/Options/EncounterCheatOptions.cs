/*
 * Forwards one command, finishing the current encounter, to the encounters service.
 */
namespace Korrin.Cheats;

public sealed class EncounterCheatOptions(EncountersService encounters) : ICheatOptions
{
    [CheatOption(CheatCategory.Encounters, "Complete Current Encounter")]
    public void CompleteCurrentEncounter() => encounters.ForceCompleteEncounter();
}
