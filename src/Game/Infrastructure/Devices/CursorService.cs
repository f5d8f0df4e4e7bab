using Korrin.UI;

namespace Korrin.Infrastructure;

/// The mouse turns the camera while one plays, and is free for the buttons on the screen while its key is held.
public sealed class CursorService(IViewNavigationTrackingService viewNavigationTrackingService) : ITick, IDisposable
{
    private readonly InputAction _free = Input.Action("FreePointer");

    public void Tick() => Screen.HidesPointer = viewNavigationTrackingService.IsCurrentViewBattleScreen && !_free.IsDown;
    public void Dispose() => Screen.HidesPointer = false;
}
