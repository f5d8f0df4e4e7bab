namespace Korrin.UI;

/// Scrolls the list on its object to the widget that gets the focus, and to the items that the window wants to show, as soon as new items
/// are laid out.
public sealed class ScrollGuide : SceneComponent
{
    private readonly CoroutineContainer _placing = new();
    private SceneObject? _focus;
    private Tween _run;
    private Tween _follow;
    private bool _wasPressed;

    private ScrollArea Area => Get<ScrollArea>();

    public void Jump(ComponentViewModelBase to) => _placing.Start(Place(() => JumpTo(to)));

    public void Glide(ComponentViewModelBase to) => _placing.Start(Place(() => GlideTo(BoxOf(to))));

    /// Scrolls once along the list. Any press ends it.
    public void Run(ComponentViewModelBase from, ComponentViewModelBase to, MoveScrollConfig config, Action onComplete) =>
        _placing.Start(
            Place(() =>
            {
                JumpTo(from);
                _run = Tween
                    .Slide(Area.Content!, Area.GetScrollPositionTo(BoxOf(to)), config.Duration)
                    .With(config.Ease)
                    .Repeat(config.Loop)
                    .After(config.StartDelay)
                    .InRealTime()
                    .Then(onComplete);
            })
        );

    protected override void OnCreated() => Area.DragBegan += _ => Stop();

    protected override void OnFrame()
    {
        var isPressed = Current.Input.IsAnyDown;
        if (isPressed && !_wasPressed && _run.IsRunning)
            _run.Finish();
        _wasPressed = isPressed;
        if (Ui.Focus == _focus)
            return;
        _focus = Ui.Focus;
        // While the list scrolls by itself, the focus may come to items that only pass below the pointer: those are ignored.
        if (!_run.IsRunning && _focus is { IsAlive: true } && _focus.Transform.IsWithin(Area.Content!.Transform))
            GlideTo(_focus.Get<UiBox>());
    }

    protected override void OnDisabled()
    {
        _placing.Stop();
        Stop();
    }

    private static UiBox BoxOf(ComponentViewModelBase item) => item.SceneObject!.Get<UiBox>();

    private Routine Place(Action place)
    {
        yield return Wait.Frame;
        yield return Wait.Frame;
        Find<Canvas>(In.Parents)?.LayOut(); // no picture may have been drawn since, which would do the layout
        place();
    }

    private void JumpTo(ComponentViewModelBase to)
    {
        Stop();
        Area.StopMoving();
        Area.Content!.Offset = Area.GetScrollPositionTo(BoxOf(to));
    }

    private void GlideTo(UiBox to)
    {
        Stop();
        _follow = Area.ScrollPositionTo(to);
    }

    private void Stop()
    {
        _run.Stop();
        _follow.Stop();
    }
}
