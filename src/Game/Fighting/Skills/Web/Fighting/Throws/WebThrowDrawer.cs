using Newtonsoft.Json;

namespace Korrin.Units.CoreUnit.Skills;

/// The geometry of the latest throw, on the body of whoever throws, for those who want to see it. Nothing in the game reads it.
public sealed class WebThrowDrawer : SceneComponent
{
    /// Metres from the hero to what swings.
    [JsonIgnore]
    public float Radius { get; set; } = 3;
    public Color BaseColor { get; init; } = new(0, 1, 0);
    public Color StartThrowColor { get; init; } = new(0, 0, 1);
    public Color EndThrowColor { get; init; } = new(1, 0, 0);

    /// Where the thread lets go.
    [JsonIgnore]
    public Vector3 ThrowPosition { get; set; }

    /// Level, from the hero: to where it shall land, and to what swings when that was settled.
    [JsonIgnore]
    public Vector3 TargetDirection { get; set; }

    [JsonIgnore]
    public Vector3 ThrowedObjectDirection { get; set; }

    /// Degrees from there to the throw, and of the throw itself.
    [JsonIgnore]
    public float RotateAngle { get; set; }

    [JsonIgnore]
    public float RotateToThrowAngle { get; set; }
}
