/*
 * Opens the house test screen, and clears the saved result of that test so that it can be taken
 * again.
 */
using Korrin.UI;

namespace Korrin.Cheats;

public sealed class HouseCheatOptions(IPopupProvider popupProvider, IGameStateStorage gameStateStorage) : ICheatOptions
{
    [CheatOption(CheatCategory.Houses, "Show House Test Screen")]
    public void ShowHouseTestScreen() => popupProvider.Show<HouseTestScreenViewModel>(null, asSingle: true);

    [CheatOption(CheatCategory.Houses, "Reset House Selection", 1)]
    public void ResetHouseSelection()
    {
        // Disposed at the end of the method, after both fields are changed, so the selection and
        // the test flag are handled as one change.
        using var saving = new GameStateModificator(gameStateStorage).GetToModify(out var state);
        state.HouseSelection.SelectedHouseId = null;
        state.HouseSelection.IsTestCompleted = false;
    }
}
