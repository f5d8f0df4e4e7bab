namespace Art.Cast;

/// A thing on a figure's body. Skills find it by its name.
public sealed record Carried(string Name, Costume Thing, Bone Bone)
{
    /// The place in metres relative to the bone of the standard body, at rest.
    public Vector3 At { get; init; }
    public Quaternion Turn { get; init; } = Quaternion.Identity;
}
