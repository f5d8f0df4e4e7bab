namespace DefaultUtils;

/// Holds a box on the border of another, at an angle that is measured clockwise from the top.
public sealed class RectTransformJoint : SceneComponent
{
    private float? _angle;

    public float DefaultAngle { get; init; }
    public bool RotateConnected { get; init; }

    /// Whether the angle is measured from the direction of the screen's middle, in every frame. Then `UpdateAngle` has no effect.
    public bool LookFromCenter { get; init; }
    public required UiBox Anchor { get; init; }
    public required UiBox ConnectedRect { get; init; }

    public void UpdateAngle(float newAngle) => _angle = DefaultAngle + newAngle;

    protected override void OnLateFrame()
    {
        if (!Anchor.IsAlive || !ConnectedRect.IsAlive)
            return;
        CalculateAngle();
        Connect();
    }

    private void CalculateAngle()
    {
        if (!LookFromCenter)
            return;
        var way = (UIUtils.ScreenCenter - UIUtils.GetCenterPosition(Anchor)).Normalized;
        _angle = DefaultAngle + float.Degrees(MathF.Atan2(way.X, way.Y));
    }

    private void Connect()
    {
        var angle = _angle ?? DefaultAngle;
        var area = Anchor.Area;
        var point = area.Center + area.GetPointOnRect(angle);
        ConnectedRect.Transform.Position = Anchor.Transform.ToWorld(new Vector3(point, 0));
        if (RotateConnected)
            ConnectedRect.Transform.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -float.Radians(angle));
    }
}
