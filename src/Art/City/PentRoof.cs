namespace Art.City;

/// A strip of tiles along a wall, a ledge or a balcony. If it were solid, it would stop figures that run up the wall. Instead, figures are
/// moved around it. Figures that come from above can stand on the tiles. Its frame is in the wall at the height of the eaves, and it lies
/// along x. With a rail, it keeps its full depth up to the rail's height.
public readonly record struct PentRoof(Frame Wall, float Length, float Reach, float Rise, float Rail = 0) : IAlongWall
{
    /// Metres below the eaves and beyond the ends within which a figure begins to be moved out.
    const float Below = 1.4f;
    const float Beyond = 1;

    /// The least distance in metres over which a figure returns to the wall.
    const float ReturnHeight = 0.3f;

    /// The vector by which an upright body must be moved, so that it is neither in the tiles nor in the eaves.
    public Vector3 WayOut(Vector3 middle, float height, float radius)
    {
        var off = middle - Wall.Origin;
        if (off.Y < -Below - height / 2 || off.Y > Rise + height / 2)
            return Vector3.Zero;
        var (along, before) = (Vector3.Dot(off, Wall.X), Vector3.Dot(off, Wall.Z));
        // A figure above the tiles stands on them.
        var top = Rail > 0 ? Rise : Rise * TileRoof.Hollow(1 - before / Reach);
        var share =
            MathF.Min(float.Share(-Below, 0, off.Y + height / 2), float.Share(top, MathF.Min(Rail, top - ReturnHeight), off.Y - height / 2))
            * float.Share(Beyond + radius, radius, MathF.Max(-along, along - Length));
        return before < 0 ? Vector3.Zero : Wall.Z * (MathF.Max(Reach + radius - before, 0) * share);
    }
}
