namespace DefaultUtils;

/// Puts one box on the border of another, at an angle clockwise from the top.
public sealed class RectTransformJoint : SceneComponent
{
    private float _angle;

    public float DefaultAngle { get; init; }
    public bool RotateConnected { get; init; }
    /// The angle is where the middle of the screen lies, seen from the anchor.
    public bool LookFromCenter { get; init; }
    public UiBox? Anchor { get; set; }
    public UiBox? ConnectedRect { get; set; }

    protected override void OnFrame()
    {
        if (Anchor.IsAlive && ConnectedRect.IsAlive) Init();
    }

    public void Init()
    {
        CalculateAngle();
        Connect();
    }

    public void UpdateAngle(float newAngle) => _angle = DefaultAngle + newAngle;

    public void CalculateAngle()
    {
        if (!LookFromCenter) return;
        var way = UIUtils.ScreenCenter - Anchor!.ScreenArea.Center;
        UpdateAngle(float.Degrees(MathF.Atan2(way.X, way.Y)));
    }

    public void Connect()
    {
        var anchor = Anchor!.Transform;
        var middle = Anchor.Area.Center;
        var border = middle + Anchor.Area.GetPointOnRect(_angle);
        ConnectedRect!.Transform.Position = anchor.ToWorld(new(border, 0));
        if (RotateConnected) ConnectedRect.Transform.Angles = new(0, 0, 360 - _angle);
    }
}
