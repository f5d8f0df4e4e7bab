namespace Art.Cast;

/// A solved pose: one turn per bone against its parent. Postures blend; key poses do not.
public sealed class Posture
{
    public Vector3 Hips { get; set; }
    public Quaternion[] Turns { get; } = [.. Enumerable.Repeat(Quaternion.Identity, Bones.Count)];

    /// Where the right and the left ankle stand, if that foot is on the ground.
    public Vector3?[] Planted { get; } = new Vector3?[2];
}
