/*
 * Hides the wearer's head and builds a six-sided lantern on the neck from collar, glass, bars and
 * roof, tied to Bone.Head. Size scales these parts around foot; the cut at 1.665 and foot itself
 * stay fixed.
 */
namespace Art.Cast;

/// A ship's lantern in place of a head.
public sealed record LampHead(Paint Light) : Worn
{
    public Paint Frame { get; init; } = 0xD8A43A;
    public Paint Roof { get; init; } = 0x2E3B52;
    public float Size { get; init; } = 1;
    private const int Panes = 6;

    public override void Put(Wardrobe wearer)
    {
        wearer.Hide(Regions.Above(1.665f).And(Regions.On(BodyPart.Head)));
        var foot = new Vector3(0, 1.640f, 0);
        // At Size 1 the collar reaches from 1.600 to 1.706 and so covers the cut.
        Turn([(0.030f, -0.04f), (0.036f, 0.02f), (0.080f, 0.036f), (0.092f, 0.044f), (0.092f, 0.060f), (0.05f, 0.066f)], Frame);
        // The flame is painted on the glass as an upright oval, 0.050 high and 0.029 wide from its
        // centre. Z plays no part, so it shows in front and behind.
        var flame = new Pattern(Light).Add(
            spot => new Vector2(spot.At.X * 1.7f, spot.At.Y - foot.Y - 0.140f * Size).Length() - 0.050f * Size,
            Paint.Light(0xFFFDF0),
            0.03f
        );
        Turn([(0.084f, 0.055f), (0.104f, 0.150f), (0.094f, 0.225f)], flame);
        for (var i = 0; i < Panes; i++)
        {
            // Spaces the bars 60 degrees apart; their radii are slightly larger than the glass, so
            // they stand out from it.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Panes);
            Vector3 Edge(float radius, float height) => foot + new Vector3(cos * radius, height, sin * radius) * Size;
            wearer.Add(
                Loft.Along([Edge(0.088f, 0.050f), Edge(0.108f, 0.150f), Edge(0.097f, 0.230f)], _ => (0.007f, 0.007f), _ => Bone.Head, 5, 6),
                Frame,
                Finish.Enamel
            );
        }
        // The roof begins at 0.222, just below the top of the glass at 0.225, to leave no gap.
        Turn(
            [
                (0.096f, 0.222f),
                (0.124f, 0.224f),
                (0.126f, 0.234f),
                (0.080f, 0.270f),
                (0.040f, 0.290f),
                (0.034f, 0.300f),
                (0.020f, 0.312f),
                (0, 0.315f),
            ],
            Roof
        );

        void Turn((float Radius, float Height)[] outline, Pattern paint) =>
            wearer.Add(
                Lathe.Turn(
                    foot,
                    Vector3.UnitY,
                    [.. outline.Select(place => (place.Radius * Size, place.Height * Size))],
                    Bone.Head,
                    Panes,
                    detail: 2
                ),
                paint,
                Finish.Enamel
            );
    }
}
