namespace Korrin.Camera;

/// The three circles around the target that a camera moves on.
public interface IThirdPersonCameraConfig : ICloneable<IThirdPersonCameraConfig>
{
    Orbit TopOrbit { get; set; }
    Orbit MiddleOrbit { get; set; }
    Orbit BottomOrbit { get; set; }
}
