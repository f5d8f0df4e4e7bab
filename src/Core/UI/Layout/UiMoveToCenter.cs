namespace DefaultUtils;

/// Keeps a widget in the middle of the screen as long as that lies within its container, else at the container's nearest end.
public sealed class UiMoveToCenter : SceneComponent
{
    public required UiBox Container { get; init; }
    /// In the middle of the container instead.
    public bool FixedPosition { get; init; }

    protected override void OnLateFrame() => UpdatePosition();

    public void UpdatePosition()
    {
        var own = Get<UiBox>().ScreenArea;
        var container = Container.ScreenArea;
        var reach = MathF.Max((container.Size.X - own.Size.X) / 2, 0);
        var center = FixedPosition ? container.Center.X : Math.Clamp(UIUtils.ScreenCenter.X, container.Center.X - reach, container.Center.X + reach);
        Transform.Position += new Vector3((center - own.Center.X) / (Find<Canvas>(In.Parents)?.Scale ?? 1), 0, 0);
    }
}
