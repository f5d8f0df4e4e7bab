namespace Engine.Maths;

/// A position and a rotation.
public readonly record struct Place(Vector3 Position, Quaternion Rotation)
{
    public static Place Origin => new(Vector3.Zero, Quaternion.Identity);

    public static Place At(Vector3 position) => new(position, Quaternion.Identity);

    /// A place at a position, looking along a direction.
    public static Place Facing(Vector3 position, Vector3 forward) => new(position, Quaternion.Look(forward));
}
