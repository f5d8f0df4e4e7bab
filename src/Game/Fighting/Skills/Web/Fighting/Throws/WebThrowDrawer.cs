using Newtonsoft.Json;

namespace Korrin.Units.CoreUnit.Skills;

/// Stores the geometry of the latest throw for debugging. The game itself does not read it.
public sealed class WebThrowDrawer : SceneComponent
{
    /// Metres from the hero to the swinging object.
    [JsonIgnore]
    public float Radius { get; set; } = 3;
    public Color BaseColor { get; init; } = new(0, 1, 0);
    public Color StartThrowColor { get; init; } = new(0, 0, 1);
    public Color EndThrowColor { get; init; } = new(1, 0, 0);

    /// The point where the thread is released.
    [JsonIgnore]
    public Vector3 ThrowPosition { get; set; }

    /// Horizontal directions from the hero: to the landing point, and to the swinging object at the time of the calculation.
    [JsonIgnore]
    public Vector3 TargetDirection { get; set; }

    [JsonIgnore]
    public Vector3 ThrowedObjectDirection { get; set; }

    /// Degrees from that direction to the start of the throw, and degrees of the throw itself.
    [JsonIgnore]
    public float RotateAngle { get; set; }

    [JsonIgnore]
    public float RotateToThrowAngle { get; set; }
}
