namespace Korrin.Camera;

/// Sees its target from the side. The side is fixed when the camera is switched on.
public sealed class Camera2D : ThirdPersonVirtualCamera
{
    private const float Side = -90;

    public float DurationToSwitchOn { get; init; } = 0.5f;

    protected override void OnEnabled() => Rotate(AxisRotations);

    public void Rotate(Vector2 from)
    {
        EnabledInput = false;
        RotateCameraInProfile(from);
    }

    public void RotateCameraInProfile(Vector2 from)
    {
        if (UnitTarget.IsAlive)
            RotateToAngle(DurationToSwitchOn, new(from.X, AxisRotations.Y), new(UnitTarget.Forward.Heading + Side, AxisRotations.Y));
    }
}
