using Korrin.UI;

namespace Korrin.Infrastructure;

/// The mouse turns the camera while one plays, and is free for buttons while its key is held or the game stands still.
public sealed class CursorService(IViewNavigationTrackingService viewNavigationTrackingService) : ITick, IDisposable
{
    private readonly InputAction _free = Input.Action("FreePointer");

    public void Tick() => Screen.HidesPointer = viewNavigationTrackingService.IsCurrentViewBattleScreen && !_free.IsDown && Clock.Scale > 0;
    public void Dispose() => Screen.HidesPointer = false;
}
