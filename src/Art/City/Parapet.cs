namespace Art.City;

/// The low wall round a roof. It is not solid, for it would stop who runs off the roof or climbs up on it: figures stand on it instead.
/// Its frame stands in the front of the house at the height of the roof, and it lies along x.
public readonly record struct Parapet(Frame Wall, float Length, float Height) : IAlongWall
{
    /// Metres to both sides of the front where a foot would be in it, and beyond them until a figure stands as high as its body again.
    const float Inside = 0.5f;
    const float Outside = 0.25f;
    const float Slope = 0.15f;

    /// Metres below the roof: whoever stands on its edge has his feet a little lower.
    const float Below = 0.3f;

    /// How far feet have to rise to be on it.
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
