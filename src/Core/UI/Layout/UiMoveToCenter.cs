namespace DefaultUtils;

/// Keeps its box in the middle of the screen along one axis, but always inside its container.
public sealed class UiMoveToCenter : SceneComponent
{
    private UiBox _box = null!;

    /// Whether the box stays in the middle of the container, wherever the middle of the screen is.
    public bool FixedPosition { get; init; }
    public ResultAxis AxisType { get; init; }
    public required UiBox Container { get; init; }

    protected override void OnCreated() => _box = Get<UiBox>();

    protected override void OnLateFrame()
    {
        var limits = Container.ScreenArea;
        var own = _box.ScreenArea;
        var room = Vector2.Max(limits.Size - own.Size, Vector2.Zero) / 2;
        var wanted = FixedPosition
            ? UIUtils.GetCenterPosition(Container)
            : Vector2.Clamp(UIUtils.ScreenCenter, limits.Center - room, limits.Center + room);
        if (Transform.Parent?.Find<UiBox>() is not { } parent || !parent.TryToLocal(wanted, out var place))
            return;
        var now = Transform.LocalPosition;
        Transform.LocalPosition = AxisType == ResultAxis.X ? now with { X = place.X } : now with { Y = place.Y };
    }

    public enum ResultAxis
    {
        X,
        Y,
    }
}
