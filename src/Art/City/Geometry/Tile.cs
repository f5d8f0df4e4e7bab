namespace Art.City;

/// One piece of the city at one level: a square of the ground, or a whole thing, by the place of its centre. It is made of parts, of which
/// only those in view are drawn.
public readonly record struct Tile(int X, int Z, float Width)
{
    const float Usual = 100;
    const float Edge = 900; // metres; beyond the edge all is far away and belongs together
    const float Near = 8; // middles in the same square of this size belong to the same whole
    const float Piece = 40;
    const float FarPiece = 1600;

    static readonly Tile Far = new(0, 0, 0);

    public static Tile At(Vector3 p) => Math.Abs(p.X) > Edge || Math.Abs(p.Z) > Edge ? Far : Square(p.X, p.Z, Usual);

    public static Tile Around(Vector2 middle) => Square(middle.X, middle.Y, Near);

    public (int, int) PieceAt(Vector3 p)
    {
        var piece = this == Far ? FarPiece : Piece;
        return ((int)MathF.Round((p.X - (X + 0.5f) * Width) / piece), (int)MathF.Round((p.Z - (Z + 0.5f) * Width) / piece));
    }

    static Tile Square(float x, float z, float width) => new((int)MathF.Floor(x / width), (int)MathF.Floor(z / width), width);
}
