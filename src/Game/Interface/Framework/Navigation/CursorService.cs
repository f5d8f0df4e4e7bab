using Korrin.UI;

namespace Korrin.Infrastructure;

/// Lets the mouse turn the camera while one plays.
/// It is free for buttons while its key is held, the game stands still or developers use their panel.
public sealed class CursorService(IViewNavigationTrackingService viewNavigationTrackingService, ICheatPanelService cheatPanel)
    : ITick,
        IDisposable
{
    private readonly InputAction _free = Input.Action("FreePointer");

    public void Tick() =>
        Screen.HidesPointer =
            viewNavigationTrackingService.IsCurrentViewBattleScreen && !_free.IsDown && !cheatPanel.IsVisible && Clock.Scale > 0;

    public void Dispose() => Screen.HidesPointer = false;
}
