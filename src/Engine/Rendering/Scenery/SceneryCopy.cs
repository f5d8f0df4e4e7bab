namespace Engine.Rendering;

/// One of many equal things: its place and heading in radians, its tint and size.
public readonly record struct SceneryCopy(Vector4 Place, Vector4 Tint)
{
    public SceneryCopy(Vector3 at, float yaw = 0, float size = 1, Vector3? tint = null)
        : this(new Vector4(at, yaw), new Vector4(tint ?? Vector3.One, size)) { }
}
