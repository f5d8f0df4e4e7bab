using Korrin.UI;

namespace Korrin.Cheats;

public sealed class HouseCheatOptions(IPopupProvider popupProvider, IGameStateStorage gameStateStorage) : ICheatOptions
{
    [CheatOption(CheatCategory.Houses, "Show House Test Screen")]
    public void ShowHouseTestScreen() => popupProvider.Show<HouseTestScreenViewModel>(null, asSingle: true);

    [CheatOption(CheatCategory.Houses, "Reset House Selection", 1)]
    public void ResetHouseSelection()
    {
        var selection = gameStateStorage.Get().HouseSelection;
        selection.SelectedHouseId = null;
        selection.IsTestCompleted = false;
        gameStateStorage.Save();
    }
}
