namespace Engine.Animation;

/// A movement of the root, in its own space, between two times.
public sealed record RootTravel
{
    public Vector3 By { get; init; }

    /// Metres that the body rises on the way: half of the time up, half of it down.
    public float Hop { get; init; }

    /// How far the body turns, in degrees, clockwise seen from above.
    public float Turn { get; init; }

    /// A parameter that multiplies both the way and the turn, such as a side from -1 to 1.
    public string? Times { get; init; }
    public float From { get; init; }

    /// The end of the movement; the end of the entry by default.
    public float? Until { get; init; }
    public Ease Ease { get; init; } = Ease.QuadOut;

    internal Place At(float time, float length, float times)
    {
        var passed =
            From >= (Until ?? length)
                ? time >= From
                    ? 1
                    : 0
                : float.Share(From, Until ?? length, time);
        var share = Ease.At(passed) * times;
        return new(
            By * share + Vector3.Up * (Hop * 4 * passed * (1 - passed)),
            Turn == 0 ? Quaternion.Identity : Quaternion.About(Vector3.Up, Turn * share)
        );
    }
}
