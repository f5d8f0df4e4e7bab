namespace Art.Cast;

/// A hovering board. Its deck is at the height of the origin.
public sealed class HoverBoard : Costume
{
    public Paint Deck { get; init; } = 0xB7E52B;
    public Paint Dark { get; init; } = 0x232745;
    public Paint Accent { get; init; } = 0xFF4F8B;
    public Paint Light { get; init; } = 0xF5F3EE;
    public Paint Screen { get; init; } = Paint.Light(0x6FF3FF, 0.95f);

    public override bool HasBody => false;

    protected override Wardrobe Cut()
    {
        var board = Wardrobe.ForThing();
        var origin = Joints.Standard[Bone.Hips];
        var top = new Pattern(Dark)
            .Add(spot => MathF.Abs(spot.At.X - origin.X) - 0.05f, Deck)
            .Add(spot => spot.At.Y - origin.Y + 0.026f, Accent);
        board.Add(
            Loft.Along(
                [
                    origin + new Vector3(0, 0.035f, -0.50f),
                    origin + new Vector3(0, -0.018f, -0.30f),
                    origin + new Vector3(0, -0.018f, 0.28f),
                    origin + new Vector3(0, 0.045f, 0.52f),
                ],
                place => (0.135f * MathF.Pow(MathF.Max(0.02f, MathF.Sin(place * MathF.PI)), 0.32f), 0.017f),
                _ => Bone.Hips,
                22,
                12,
                Vector3.UnitY,
                flat: true
            ),
            top,
            Finish.Enamel
        );
        foreach (var z in new[] { -0.27f, 0.27f })
            board.Add(
                Lathe.Turn(origin + new Vector3(0, -0.058f, z), Vector3.UnitY, Lathe.Tyre(0.075f, 0.020f, 0.022f), Bone.Hips, 24),
                new Pattern(Light).Add(spot => spot.At.Y - origin.Y + 0.060f, Screen),
                Finish.Enamel
            );
        return board;
    }
}
