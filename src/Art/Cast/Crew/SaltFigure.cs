using static Art.Cast.Regions;

namespace Art.Cast;

/// A body of crusted salt, or of sand.
public sealed class SaltFigure : Costume
{
    public SaltFigure() => Build = new() { Features = 0, Muscle = 0.6f };

    public Paint Salt { get; init; } = 0xE9EEF2;
    public Paint Shade { get; init; } = 0xB9C9D6;
    public Paint Cracks { get; init; } = 0x7F97AC;

    /// Two lights in a plain head.
    public Paint? Eyes { get; init; }

    /// The number of blocks. With fewer they are larger.
    public int Blocks { get; init; } = 110;
    public Paint? Legs { get; init; }

    public IReadOnlyList<Worn> Wears { get; init; } = [];

    protected override Wardrobe Cut()
    {
        var stone = new SplitStone(Blocks, On(BodyPart.Hand));
        var body = new Pattern(Salt).Add(Everywhere, spot => Paint.Mix(Salt, Shade, stone.Shade(spot) * 0.8f)).Add(stone.Cracks, Cracks);
        if (Legs is { } legs)
            body.Add(On(BodyPart.Leg, BodyPart.Foot), legs);
        Gloves.PaintHands(body, Wears);
        if (Eyes is { } eyes)
            body.Add(
                spot =>
                    spot.Part == BodyPart.Head && spot.At.Z > 0.02f
                        ? new Vector2((MathF.Abs(spot.At.X) - 0.036f) * 0.9f, spot.At.Y - 1.757f).Length() - 0.015f
                        : 1,
                eyes
            );
        var wearer = new Wardrobe(Build, body, new Finish(0.2f, 1, Facets: false), stone.Carve, detail: 1);
        foreach (var piece in Wears)
            piece.Put(wearer);
        return wearer;
    }
}
