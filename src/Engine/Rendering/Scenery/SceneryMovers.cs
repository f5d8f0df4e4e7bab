namespace Engine.Rendering;

/// Draws all movers of the scenery, and their light on the ground at night.
public sealed class SceneryMovers : Renderer
{
    private const float FarthestLight = 160; // metres

    /// Metres from the eye within which a mover's light is left out, because it would fill the picture.
    private const float NearestLight = 6;
    private static readonly Bounds Everywhere = new(new(-1e5f), new(1e5f));

    public IReadOnlyList<SceneryMover> All { get; set; } = [];

    /// Spots of light or shade on the ground around each mover, drawn with this renderer's material.
    public IReadOnlyList<(Vector3 Middle, Vector2 Size, Color Color)> Lights { get; set; } = [];

    public override Bounds Bounds => Everywhere;

    internal override void Draw(DrawFrame frame, float share)
    {
        var night = frame.Air.Mood.Night;
        var isLit = night > 0.05f && Lights.Count > 0 && frame.Views.Count > 0;
        var eye = isLit ? frame.Views[^1].Eye : default;
        var first = frame.Flats.Count;
        var moment = Current.Clock.Frame + share;
        foreach (var mover in All)
        {
            var copy = mover.At(moment);
            if (mover.Pose is { } pose)
                frame.Figures.Add((mover.Thing, new(copy, pose), mover.Carrier, mover.Seat));
            else
                frame.Movers.Add((mover.Thing, copy));
            var place = new Vector3(copy.Place.X, copy.Place.Y, copy.Place.Z);
            if (isLit && Vector3.DistanceSquared(place, eye) is > NearestLight * NearestLight and < FarthestLight * FarthestLight)
                AddLights(frame.Flats, place, copy.Place.W, night);
        }
        DrawFlats(frame, first, null, eye + Vector3.UnitY * FarthestLight);
    }

    private void AddLights(FlatList flats, Vector3 place, float heading, float night)
    {
        var (sin, cos) = MathF.SinCos(heading);
        Vector3 aside = new(cos, 0, -sin);
        Vector3 ahead = new(sin, 0, cos);
        foreach (var (middle, size, color) in Lights)
        {
            var four = flats.AddFour();
            for (var i = 0; i < 4; i++)
            {
                var x = i >= 2 ? 0.5f : -0.5f;
                var z = i is 1 or 2 ? 0.5f : -0.5f;
                four[i] = new()
                {
                    Position = place + aside * (middle.X + x * size.X) + ahead * (middle.Z + z * size.Y) + Vector3.UnitY * middle.Y,
                    Uv = new(x + 0.5f, z + 0.5f),
                    Color = new(color.R, color.G, color.B, color.A * night),
                };
            }
        }
    }
}
