using Engine.Input;
using Korrin.UI.ViewMediators;

namespace Korrin.UI;

/// Gives those who play with a gamepad a pointer, where a window has to be pointed at or drawn on. In play the sticks have other work.
public sealed class VirtualCursorService(IInputManager inputManager, IViewNavigationTrackingService views) : IInitialize, IDisposable
{
    private const string ToggleCursorAction = "ToggleCursor", ResetCursorAction = "ResetCursor";

    /// Nothing can be done in these without a pointer.
    private static readonly string[] PointedViews = ["ShapeTracer", nameof(HyperCasualGraffitiViewMediator), nameof(PotionMakingPopupViewMediator)];

    private VirtualMouse _virtualMouse = null!;

    public void Initialize()
    {
        var cursor = new SceneObject("VirtualCursor") { IsActive = false };
        cursor.KeepAcrossScenes();
        _virtualMouse = cursor.Add(new VirtualMouse());
        inputManager.States.OnSetState += SetInputState;
        views.CurrentViewChanged += Follow;
    }

    public void Dispose()
    {
        inputManager.States.OnSetState -= SetInputState;
        views.CurrentViewChanged -= Follow;
    }

    private void SetInputState(string action, ButtonState state, float duration)
    {
        if (state != ButtonState.Press || views.IsCurrentViewBattleScreen) return;
        if (action == ResetCursorAction) ResetPosition();
        else if (action == ToggleCursorAction) Toggle();
    }

    private void Toggle()
    {
        _virtualMouse.SceneObject.IsActive = !_virtualMouse.SceneObject.IsActive;
        if (_virtualMouse.SceneObject.IsActive) ResetPosition();
    }

    private void ResetPosition() => _virtualMouse.MoveTo(Screen.Size / 2);

    private void Follow(string current, string previous)
    {
        if (views.IsCurrentViewBattleScreen) _virtualMouse.SceneObject.IsActive = false;
        else if (Input.Kind == InputKind.Pad && PointedViews.Contains(current) && !_virtualMouse.SceneObject.IsActive) Toggle();
    }
}
