namespace Korrin.Camera;

/// The same for targets that it never circles: nobody's hand turns it.
public sealed class ThirdPersonFollowCamera : ThirdPersonVirtualCamera
{
    public override Vector2 AxisRotations { get; set; }
    public override Vector2 AxisRotationsInput { get; set; }
}
