/*
 * Turns a touch into a hold that raises OnPress from OnFrame and OnRelease at its end, while
 * passing the same touch on to the graphic underneath. Press picks that graphic once, and it then
 * receives the drags and a final Up, wherever the pointer moves. Release, leaving the surface,
 * Reset and disabling the component all end in EndHold.
 */
namespace Korrin.UI;

/// A surface that can be held down. Areas below it, such as the one that turns the camera, get the same touch.
public sealed class SkillInputButton : SceneComponent
{
    private const int NoPointer = int.MinValue;
    private readonly List<UiGraphic> _raycastResults = [];
    private bool _pressed;
    private ScenePart? _forwardDragTarget;
    private int _forwardPointerId = NoPointer;
    private Vector2 _at;

    /// The finger may leave the surface without ending the press.
    public bool IgnorePointerExit { get; init; }

    /// Raised in every frame while the surface is held.
    public event Action? OnPress;
    public event Action? OnRelease;

    public void Reset()
    {
        if (!_pressed)
            return;
        // There is no pointer event to pass on here, so an Up is made from the last known
        // position; otherwise the target would stay pressed.
        Forward(new(PointerKind.Up, _forwardPointerId, _at));
        EndHold();
    }

    protected override void OnCreated()
    {
        var area = GetOrAdd<PointerArea>();
        area.Pressed += Press;
        area.Dragged += Drag;
        area.Released += Release;
        area.Exited += pointer =>
        {
            if (!IgnorePointerExit)
                Release(pointer);
        };
    }

    protected override void OnFrame()
    {
        if (_pressed)
            OnPress?.Invoke();
    }

    protected override void OnDisabled() => Reset();

    private void Press(PointerEvent pointer)
    {
        _pressed = true;
        _forwardPointerId = pointer.Pointer;
        _at = pointer.Position;
        _forwardDragTarget = FindBelow(pointer.Position);
        Forward(pointer);
    }

    private void Drag(PointerEvent pointer)
    {
        if (pointer.Pointer != _forwardPointerId)
            return;
        _at = pointer.Position;
        Forward(pointer);
    }

    private void Release(PointerEvent pointer)
    {
        if (!_pressed)
            return;
        // Leaving the surface also comes through here, so the kind is set to Up for the target
        // below. The real release that follows finds _pressed false and is ignored.
        Forward(pointer with { Kind = PointerKind.Up });
        EndHold();
    }

    private void EndHold()
    {
        // The state is cleared before the event, so that a listener that calls Reset finds nothing
        // left to end.
        _pressed = false;
        _forwardDragTarget = null;
        _forwardPointerId = NoPointer;
        OnRelease?.Invoke();
    }

    private ScenePart? FindBelow(Vector2 position)
    {
        _raycastResults.Clear();
        foreach (var graphic in Ui.At(position, _raycastResults))
            if (graphic.Find<SkillInputButton>(In.Parents) is null)
                return graphic;
        return null;
    }

    private void Forward(PointerEvent pointer)
    {
        // The target may have been destroyed during the hold.
        if (_forwardDragTarget is { IsAlive: true } target)
            Ui.Send(target, pointer);
    }
}
