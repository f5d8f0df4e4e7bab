namespace Art.Cast;

/// A small flame behind a little round window in the breast.
public sealed record PilotLight(Paint Flame) : Worn
{
    public Paint Rim { get; init; } = 0xD8A43A;

    public override void Put(Wardrobe wearer)
    {
        var touch = wearer.Skin.Nearest(new(0, 1.355f, 0.16f));
        var centre = touch.Standard + touch.Normal * 0.030f;
        wearer.Add(Lathe.Turn(centre, touch.Normal, Lathe.Tyre(0.062f, 0.016f, 0.013f), Bone.UpperChest, 28), Rim, Finish.Enamel);
        wearer.Add(
            Lathe.Turn(centre, touch.Normal, [(0.058f, -0.01f), (0.054f, 0.002f), (0, 0.008f)], Bone.UpperChest, 28, detail: 2),
            new Pattern(0x10182E).Add(
                spot =>
                {
                    var x = spot.At.X;
                    var y = spot.At.Y - centre.Y + 0.010f;
                    return MathF.Sqrt(x * x * (1.6f + MathF.Max(0, y) * 60) + y * y * (y > 0 ? 0.45f : 1.6f)) - 0.022f;
                },
                Flame
            ),
            Finish.Enamel
        );
    }
}
