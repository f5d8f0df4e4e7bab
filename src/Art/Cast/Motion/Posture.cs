namespace Art.Cast;

/// A solved pose: one rotation per bone, relative to its parent. Postures can be blended; key poses cannot.
public sealed class Posture
{
    public Vector3 Hips { get; set; }
    public Quaternion[] Turns { get; } = [.. Enumerable.Repeat(Quaternion.Identity, Bones.Count)];

    /// The place of the right and the left ankle, with the foot's rotation, if it is on the ground.
    public Place?[] Planted { get; } = new Place?[2];
}
