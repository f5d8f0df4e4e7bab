/*
 * Grows a pair of crystals for each of Places, one on each side of the body. They gather in one
 * Cage, which is added to the wearer once at the end.
 */
namespace Art.Cast;

/// Salt crystals on the body.
public sealed record Crystals(Paint Color) : Worn
{
    public float Size { get; init; } = 0.12f;

    /// Places near the skin of the standard body. They are mirrored to the other side.
    public IReadOnlyList<Vector3> Places { get; init; } =
    [
        new(0.20f, 1.54f, -0.02f),
        new(0.14f, 1.56f, -0.06f),
        new(0.27f, 1.48f, -0.02f),
        new(0.12f, 1.47f, -0.13f),
        new(0.06f, 1.38f, -0.14f),
        new(0.35f, 1.40f, 0.0f),
        new(0.16f, 1.34f, -0.11f),
    ];

    public override void Put(Wardrobe wearer)
    {
        var cage = new Cage();
        var number = 0;
        foreach (var place in Places)
        foreach (var side in new[] { Side.Right, Side.Left })
        {
            // Snaps the place to the skin, so Places need only be roughly right.
            var touch = wearer.Skin.Nearest(place.On(side));
            // Each crystal has another direction.
            var (sin, cos) = MathF.SinCos(++number * 2.4f);
            // The added vector is at most about half as long as a unit normal, so the crystal
            // leans but still points outwards. number also counts the sides, so mirrored crystals
            // differ.
            var way = Vector3.Normalize(touch.Normal + new Vector3(sin, 0.5f, cos) * 0.45f);
            var length = Size * (0.65f + 0.6f * MathF.Abs(MathF.Sin(number * 1.7f)));
            // Starts 0.02 below the skin to hide the base, and takes the weights of the touched
            // point so that the crystal follows it.
            Loft.AddTo(
                cage,
                [touch.Standard - way * 0.02f, touch.Standard + way * length * 0.72f, touch.Standard + way * length],
                at => at > 0.95f ? (0.002f, 0.002f) : (length * 0.20f * (1.1f - at * 0.5f), length * 0.20f * (1.1f - at * 0.5f)),
                _ => touch.Weights,
                4,
                6
            );
        }
        wearer.Add(
            cage,
            new Pattern(Color).Add(
                spot => MathF.Sin(spot.At.X * 60 + spot.At.Y * 40) * 0.01f,
                new Paint(Vector3.Lerp(Color.Color, Vector3.One, 0.5f), Color.Glow)
            ),
            new Finish(0.9f, 0.7f, Facets: true)
        );
    }
}
