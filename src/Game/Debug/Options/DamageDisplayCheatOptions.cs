/*
 * Passes one switch through to the combat message service, which holds the value itself.
 */
namespace Korrin.Cheats;

public sealed class DamageDisplayCheatOptions(ICombatMessageService combatMessages) : ICheatOptions
{
    [CheatOption(CheatCategory.DamageDisplay, "Enable Damage Display")]
    public bool IsDamageDisplayed
    {
        get => combatMessages.IsEnabled;
        set => combatMessages.IsEnabled = value;
    }
}
