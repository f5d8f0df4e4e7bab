namespace Art.City;

/// Open ground between the houses of a block, at the street north or south of it. `Share` is the place of its middle, from west to east.
public sealed record Pocket(int Column, int Row, bool North, float Share, float Width)
{
    const float Yard = 5; // metres between the rows of a block

    Vector2[] Inside => Outline.Grow(Plan.Corners(Column, Row), -StreetBuilder.Sidewalk);

    /// The start and end of the pocket, in metres from the west end of its row.
    public Interval Span(float length) => new(Share * length - Width / 2, Share * length + Width / 2);

    public float Depth => (Vector2.Distance(Inside[0], Inside[1]) - Yard) / 2;

    /// The frame in the middle of the free ground. z faces the street.
    public Frame Ground
    {
        get
        {
            var inside = Inside;
            var wall = Outline.Wall(inside, North ? 1 : 3, StreetBuilder.KerbHeight);
            var length = Outline.Side(inside, North ? 1 : 3);
            var yaw = MathF.Atan2(wall.Z.X, wall.Z.Z);
            return Frame.At(wall.Point((North ? Share : 1 - Share) * length, 0, -Depth / 2), yaw);
        }
    }
}
