/*
 * Overrides the internet connection's state and shows the outcome. The cheat service takes the
 * override, while the reading comes from the connection service.
 */
namespace Korrin.Cheats;

public sealed class InternetConnectionCheatOptions(IInternetConnectionService connection, IInternetConnectionCheatService cheats)
    : LiveCheatOptions
{
    public override bool IsEnabled => false;

    [CheatOption(CheatCategory.InternetConnection, "Is No Internet", -3)]
    public bool IsNoInternet => connection.IsNoInternet;

    [CheatOption(CheatCategory.InternetConnection, "Override Internet On", 1)]
    public void OverrideInternetOn() => Change(cheats.OverrideAlwaysOn);

    [CheatOption(CheatCategory.InternetConnection, "Override Internet Off", 2)]
    public void OverrideInternetOff() => Change(cheats.OverrideAlwaysOff);

    [CheatOption(CheatCategory.InternetConnection, "Reset Override", 3)]
    public void ResetOverride() => Change(cheats.ResetOverride);

    /// <summary>
    /// The change has to come first: a reader who responds to the announcement then gets the new
    /// state and not the old one.
    /// </summary>
    private void Change(Action change)
    {
        change();
        Announce(nameof(IsNoInternet));
    }
}
