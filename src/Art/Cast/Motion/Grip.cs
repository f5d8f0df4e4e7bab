namespace Art.Cast;

/// Degrees by which each finger joint is closed, from the thumb to the little finger, and how far the fingers are spread.
public sealed record Grip(float[] Near, float[] Far, float Spread = 0, float ThumbAcross = 0)
{
    public static readonly Grip Relaxed = new([8, 18, 24, 30, 36], [18, 24, 28, 32, 34]);
    public static readonly Grip Flat = new([0, 0, 0, 0, 0], [0, 2, 2, 2, 2]);
    public static readonly Grip Open = new([-12, 4, 4, 6, 8], [0, 12, 14, 14, 14], Spread: 9);
    public static readonly Grip Claw = new([-8, 18, 20, 22, 24], [28, 58, 60, 60, 58], Spread: 9);
    public static readonly Grip Fist = new([28, 82, 84, 86, 88], [52, 108, 108, 108, 106], ThumbAcross: 38);
    public static readonly Grip Rod = new([20, 66, 68, 70, 72], [42, 82, 84, 84, 84], ThumbAcross: 40);
    public static readonly Grip Pointing = new([26, 2, 82, 86, 88], [50, 4, 106, 106, 106], ThumbAcross: 38);
    public static readonly Grip Casting = new([-6, 4, 6, 66, 74], [10, 6, 8, 88, 94], Spread: 4);

    private static readonly Dictionary<string, Grip> All = new()
    {
        [nameof(Relaxed)] = Relaxed,
        [nameof(Flat)] = Flat,
        [nameof(Open)] = Open,
        [nameof(Claw)] = Claw,
        [nameof(Fist)] = Fist,
        [nameof(Rod)] = Rod,
        [nameof(Pointing)] = Pointing,
        [nameof(Casting)] = Casting,
    };

    public static Grip Named(string name) =>
        All.GetValueOrDefault(name) ?? throw new FormatException($"'{name}' is no grip. There are {string.Join(", ", All.Keys)}.");
}
