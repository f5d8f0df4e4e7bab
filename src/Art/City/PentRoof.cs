namespace Art.City;

/// A strip of tiles along a wall, a ledge or a balcony. It would end every run up that wall if it were solid: figures swing round it instead.
/// Tiles carry whoever comes from above. Its frame stands in the wall at the height of the eaves, and it lies along x. Up to its rail it
/// stands out as far as below.
public readonly record struct PentRoof(Frame Wall, float Length, float Reach, float Rise, float Rail = 0) : IAlongWall
{
    /// Metres below the eaves and beyond the ends within which a figure swings out.
    const float Below = 1.4f;
    const float Beyond = 1;

    /// The least metres over which a figure comes back.
    const float Return = 0.3f;

    /// How far an upright body has to be from where it is, to be neither in the tiles nor in the eaves.
    public Vector3 WayOut(Vector3 middle, float height, float radius)
    {
        var off = middle - Wall.Origin;
        if (off.Y < -Below - height / 2 || off.Y > Rise + height / 2)
            return Vector3.Zero;
        var (along, before) = (Vector3.Dot(off, Wall.X), Vector3.Dot(off, Wall.Z));
        // Whoever has tiles below him stands on them.
        var top = Rail > 0 ? Rise : Rise * TileRoof.Hollow(1 - before / Reach);
        var share =
            MathF.Min(float.Share(-Below, 0, off.Y + height / 2), float.Share(top, MathF.Min(Rail, top - Return), off.Y - height / 2))
            * float.Share(Beyond + radius, radius, MathF.Max(-along, along - Length));
        return before < 0 ? Vector3.Zero : Wall.Z * (MathF.Max(Reach + radius - before, 0) * share);
    }
}
