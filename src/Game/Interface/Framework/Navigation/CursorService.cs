using Korrin.UI;

namespace Korrin.Infrastructure;

/// Locks the mouse during play, so that it turns the camera. The mouse is free for buttons while the key for the pointer is held, while the
/// game is paused, and while the cheat panel is open.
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
