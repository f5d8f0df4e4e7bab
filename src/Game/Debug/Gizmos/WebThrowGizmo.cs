namespace Korrin.Cheats;

/// Shows how the hero's latest throw was planned: the ring on which the thing swings, where it was, where it leaves the ring and where it
/// should land.
public sealed class WebThrowGizmo : SceneComponent
{
    private const int Segments = 32;
    private const float Height = 1; // metres above the ground
    private const float PointRadius = 0.25f;

    private IPlayerProvider _playerProvider = null!;

    public void Construct(IPlayerProvider playerProvider) => _playerProvider = playerProvider;

    protected override void OnLateFrame()
    {
        if (_playerProvider.Unit is not { IsExist: true } player)
            return;
        var drawer = player.Body.Transform.GetOrAdd<WebThrowDrawer>();
        if (drawer.TargetDirection == Vector3.Zero)
            return;
        var chest = player.Body.Position + Vector3.Up * Height;
        GizmoExtensions.DrawEllipse(Segments, chest, Quaternion.Angles(90, 0, 0), drawer.Radius, drawer.Radius, drawer.BaseColor);
        GizmoExtensions.DrawArrow(chest, drawer.ThrowedObjectDirection, drawer.StartThrowColor, drawer.Radius);
        GizmoExtensions.DrawArrow(chest, drawer.TargetDirection, drawer.EndThrowColor, drawer.Radius);
        GizmoExtensions.DrawSphere(drawer.ThrowPosition + Vector3.Up * Height, PointRadius, drawer.EndThrowColor);
    }
}
