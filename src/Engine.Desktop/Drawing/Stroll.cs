namespace Engine.Desktop.Drawing;

/// Where somebody is who walks to and fro. Headings are sine and cosine times the size, as the shader wants them.
internal static class Stroll
{
    private const float Slowest = 1.05f, Faster = 0.45f; // metres a second
    private const float TurnSeconds = 0.9f, TurnSteps = 0.5f; // metres that the feet go meanwhile
    // Across a road: seconds on the way at most, and the kerbs at both ends.
    private const float LongestCrossing = 18, KerbHeight = 0.15f, KerbWidth = 0.7f;

    /// In place of the whole way the answer holds the metres that are behind the feet.
    public static SceneryCopy At(in SceneryCopy start, float time)
    {
        var luck = MathF.Abs(start.Place.X * 0.731f + start.Place.Z * 0.417f) % 1;
        var waits = start.Every > 0;
        var speed = Slowest + luck * Faster;
        if (waits) speed = Math.Max(speed, start.Walk / LongestCrossing);
        var way = start.Walk / speed;
        var half = waits ? start.Every : way + TurnSeconds;
        var moment = (time + (waits ? 2 * half - start.Since : luck * 97)) % (2 * half);
        var isBack = moment >= half;
        if (isBack) moment -= half;

        var turn = Math.Clamp((moment - way) / TurnSeconds, 0, 1);
        var gone = Math.Min(moment, way) * speed;
        var (sin, cos) = MathF.SinCos(MathF.PI * (turn * turn * (3 - 2 * turn) + (isBack ? 1 : 0)));
        var (place, tint) = (start.Place, start.Tint);
        var ahead = (isBack ? start.Walk - gone : gone) / MathF.Sqrt(place.W * place.W + tint.W * tint.W);
        var lift = waits ? KerbHeight * Math.Clamp(2 - Math.Min(gone, start.Walk - gone) / KerbWidth, 0, 1) : 0;
        return new(
            new(place.X + place.W * ahead, place.Y + lift, place.Z + tint.W * ahead, place.W * cos + tint.W * sin),
            tint with { W = tint.W * cos - place.W * sin }) { Walk = waits && turn >= 1 ? 0 : 0.01f + gone + turn * TurnSteps };
    }
}
