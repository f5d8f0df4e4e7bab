namespace Art.Cast;

/// A thing on somebody's body, by the name under which skills find it.
public sealed record Carried(string Name, Costume Thing, Bone Bone)
{
    /// The place in metres from the bone of the standard body, at rest.
    public Vector3 At { get; init; }
    public Quaternion Turn { get; init; } = Quaternion.Identity;
}
