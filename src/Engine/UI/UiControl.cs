namespace Engine.UI;

/// The base of buttons, toggles and sliders: they can be disabled, hovered, pressed and focused.
public abstract class UiControl : SceneComponent, IPointerTarget
{
    private bool _isInteractive = true;
    private bool _isHovered;
    private bool _isHeld;
    private WidgetState _told;

    private protected UiControl() { }

    public bool IsInteractive
    {
        get => _isInteractive;
        set
        {
            _isInteractive = value;
            TellState();
        }
    }

    /// Whether arrow keys and gamepads can focus it. An invisible control should be reachable in another way.
    public bool TakesFocus { get; init; } = true;

    /// Whether it can be used: it and all groups above it are interactive.
    public bool CanBeUsed
    {
        get
        {
            if (!IsInteractive || !IsWorking)
                return false;
            for (var at = Transform; at is not null; at = at.Parent)
                if (at.Find<UiBox>()?.Group is { IsWorking: true, IsInteractive: false })
                    return false;
            return true;
        }
    }

    public WidgetState State =>
        !IsInteractive ? WidgetState.Disabled
        : _isHeld ? WidgetState.Pressed
        : _isHovered || Current.Ui.Focus == SceneObject ? WidgetState.Hovered
        : WidgetState.Ready;

    /// Raised when the state changes, for looks such as lifted, pressed down or greyed out.
    public event Action<WidgetState>? StateChanged;

    internal void TellState()
    {
        if (State == _told)
            return;
        _told = State;
        StateChanged.Tell(_told, this);
    }

    /// Called when it is pressed with a key or pad.
    internal abstract void Activate();

    private protected virtual void Hold(in PointerEvent pointer) { }

    private protected virtual bool Drags => false;

    /// Handles an arrow key itself, as a slider does. Returns false to let the focus move on.
    internal virtual bool StepBy(Vector2 direction) => false;

    bool IPointerTarget.Hears(PointerKind kind) =>
        IsWorking
        && (
            kind is PointerKind.Down or PointerKind.Up or PointerKind.Click or PointerKind.Enter or PointerKind.Exit
            || Drags && kind is PointerKind.DragStart or PointerKind.Drag or PointerKind.DragEnd
        );

    void IPointerTarget.Hear(in PointerEvent pointer)
    {
        switch (pointer.Kind)
        {
            case PointerKind.Enter:
                _isHovered = true;
                break;
            case PointerKind.Exit:
                _isHovered = false;
                break;
            case PointerKind.Down:
                _isHeld = CanBeUsed;
                break;
            case PointerKind.Up:
                _isHeld = false;
                break;
        }
        TellState();
        if (!CanBeUsed)
            return;
        if (pointer.Kind == PointerKind.Click && !Drags)
            Activate();
        if (Drags && pointer.Kind is PointerKind.Down or PointerKind.Drag)
            Hold(pointer);
    }

    internal override void EndWork()
    {
        _isHovered = false;
        _isHeld = false;
        TellState();
    }
}
