using Engine.Input;
using Korrin.UI.ViewMediators;

namespace Korrin.UI;

/// Gives gamepads a pointer in windows where the player has to point or draw. During play the sticks have other functions.
public sealed class VirtualCursorService(IViewNavigationTrackingService views) : IInitialize, ITick, IDisposable
{
    /// The view that cannot be used without a pointer.
    private const string PointedView = nameof(PotionMakingPopupViewMediator);

    /// Above all windows, and below the cheat panel.
    private const int Order = 19;

    private readonly InputAction _toggle = Input.Action("ToggleCursor");
    private readonly InputAction _reset = Input.Action("ResetCursor");
    private VirtualMouse _virtualMouse = null!;
    private InputKind _kind;

    public void Initialize()
    {
        var cursor = new SceneObject("VirtualCursor") { IsActive = false };
        cursor.KeepAcrossScenes();
        _virtualMouse = cursor.Add(new VirtualMouse());
        cursor.Add(new Canvas { Order = Order });
        var ring = new SceneObject("Ring", cursor.Transform);
        ring.Add(new UiBox { Anchors = Anchor.Fill });
        ring.Add(new PadPointer { CatchesPointers = false });
        views.CurrentViewChanged += Follow;
    }

    public void Dispose() => views.CurrentViewChanged -= Follow;

    public void Tick()
    {
        // A player who changes to the gamepad while such a window is open needs the pointer, too.
        var isNew = _kind != Input.Kind;
        _kind = Input.Kind;
        if (isNew)
            OfferPointer(views.CurrentViewName);
        if (views.CurrentViewName != PointedView)
            return;
        if (_reset.IsPressed)
            ResetPosition();
        else if (_toggle.IsPressed)
            Toggle();
    }

    private void Toggle()
    {
        _virtualMouse.SceneObject.IsActive = !_virtualMouse.SceneObject.IsActive;
        if (_virtualMouse.SceneObject.IsActive)
            ResetPosition();
    }

    private void ResetPosition() => _virtualMouse.MoveTo(Screen.Size / 2);

    private void Follow(string current, string previous)
    {
        if (current != PointedView)
            _virtualMouse.SceneObject.IsActive = false;
        else
            OfferPointer(current);
    }

    private void OfferPointer(string? view)
    {
        if (Input.Kind == InputKind.Pad && view == PointedView && !_virtualMouse.SceneObject.IsActive)
            Toggle();
    }
}
