using Korrin.UI;

namespace Korrin.Cheats;

/// A row of lamps that shows the game's idea of what the player is doing.
public sealed class PlayerStatusIndicatorCheatOptions(IPopupProvider popupProvider) : ICheatOptions
{
    private PlayerStatusViewModel? _popup;

    public bool IsEnabled => false;

    [CheatOption(CheatCategory.PlayerStatusIndicator, "Enable")]
    public void Enable() => _popup = popupProvider.Show<PlayerStatusViewModel>(null, asSingle: true);

    [CheatOption(CheatCategory.PlayerStatusIndicator, "Disable", 1)]
    public void Disable() => _popup?.Hide.Execute(null);
}
