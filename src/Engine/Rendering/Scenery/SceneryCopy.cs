namespace Engine.Rendering;

/// One of many equal things: its place and heading in radians, its tint and size.
public readonly record struct SceneryCopy(Vector4 Place, Vector4 Tint)
{
    public SceneryCopy(Vector3 at, float yaw = 0, float size = 1, Vector3? tint = null) : this(new Vector4(at, yaw), new Vector4(tint ?? Vector3.One, size)) { }

    /// Metres that somebody walks ahead, and back again; 0 stands.
    public float Walk { get; init; }
    /// Seconds from one setting out to the next, with a rest between; 0 never rests.
    public float Every { get; init; }
    /// Of the first setting out, in seconds of the clock.
    public float Since { get; init; }
}
