namespace Art.Cast;

/// A solved pose: one turn per bone against its parent. Postures blend; key poses do not.
public sealed class Posture
{
    public Vector3 Hips { get; set; }
    public Quaternion[] Turns { get; } = [.. Enumerable.Repeat(Quaternion.Identity, Bones.Count)];

    /// Where the right and the left ankle stand, and how the foot lies, if it is on the ground.
    public Place?[] Planted { get; } = new Place?[2];
}
