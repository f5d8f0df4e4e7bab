using Newtonsoft.Json;

namespace Korrin.Camera;

/// Follows targets that it never circles: the player can't turn it.
public sealed class ThirdPersonFollowCamera : ThirdPersonVirtualCamera
{
    [JsonIgnore]
    public override Vector2 AxisRotations { get; set; }

    [JsonIgnore]
    public override Vector2 AxisRotationsInput { get; set; }
}
