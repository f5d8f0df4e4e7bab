namespace Korrin.UI;

/// Moves the list beside it: to what keyboard or gamepad has come to, and wherever its window wants it.
public sealed class ScrollGuide : SceneComponent
{
    private SceneObject? _focus;
    private Tween _run, _follow;
    private bool _wasHeld;

    private ScrollArea Area => Get<ScrollArea>();

    public void Jump(UiBox to)
    {
        Stop();
        Area.StopMoving();
        Area.Content!.Offset = Area.GetScrollPositionTo(to);
    }

    /// Whoever presses something meanwhile has seen enough.
    public void Run(UiBox from, UiBox to, MoveScrollConfig config)
    {
        Jump(from);
        _wasHeld = true;
        _run = Tween.Slide(Area.Content!, Area.GetScrollPositionTo(to), config.Duration).With(config.Ease).Repeat(config.Loop).After(config.StartDelay).InRealTime();
    }

    protected override void OnCreated() => Area.DragBegan += _ => Stop();

    protected override void OnFrame()
    {
        var isHeld = Input.IsAnyDown || Input.Scroll != Vector2.Zero;
        if (isHeld && !_wasHeld) _run.Finish();
        _wasHeld = isHeld;
        if (_run.IsRunning || Ui.Focus == _focus) return;
        _focus = Ui.Focus;
        if (_focus is not { IsAlive: true } || !_focus.Transform.IsWithin(Area.Content!.Transform)) return;
        _follow.Stop();
        _follow = Area.ScrollPositionTo(_focus.Get<UiBox>());
    }

    protected override void OnDisabled() => Stop();

    private void Stop()
    {
        _run.Stop();
        _follow.Stop();
    }
}
