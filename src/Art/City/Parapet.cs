namespace Art.City;

/// The low wall around a roof. It is not solid, because it would stop figures that run off the roof or climb onto it. Instead, figures are
/// lifted onto it. Its frame is in the front of the house at the height of the roof, and it lies along x.
public readonly record struct Parapet(Frame Wall, float Length, float Height) : IAlongWall
{
    /// Metres on both sides of the front within which a foot would be inside it, and metres beyond them after which a figure is no longer
    /// lifted.
    const float Inside = 0.5f;
    const float Outside = 0.25f;
    const float Slope = 0.15f;

    /// Metres below the roof within which feet are still lifted, because they are a little lower at the roof's edge.
    const float Below = 0.3f;

    /// Metres by which feet must be lifted to stand on it.
    public float Rise(Vector3 feet)
    {
        var off = feet - Wall.Origin;
        if (off.Y < -Below || off.Y > Height)
            return 0;
        var (along, before) = (Vector3.Dot(off, Wall.X), Vector3.Dot(off, Wall.Z));
        var beside = MathF.Max(MathF.Max(before - Outside, -before - Inside), MathF.Max(-along, along - Length) - Outside);
        return (Height - off.Y) * float.Share(Slope, 0, beside);
    }
}
