namespace Korrin.Cheats;

public sealed class EncounterCheatOptions(IEncountersCheatService encounters) : ICheatOptions
{
    [CheatOption(CheatCategory.Encounters, "Complete Current Encounter")]
    public void CompleteCurrentEncounter() => encounters.ForceCompleteEncounter();
}
