namespace Engine.Curves;

/// Eases as functions.
public static class EaseExtensions
{
    private const float Overshoot = 1.70158f; // goes a tenth of the way too far

    /// Converts a linear share from 0 to 1 to the eased one.
    public static float At(this Ease ease, float share) =>
        ease switch
        {
            Ease.QuadIn => Quad(share),
            Ease.QuadOut => Out(Quad, share),
            Ease.QuadInOut => InOut(Quad, share),
            Ease.CubicIn => Cubic(share),
            Ease.CubicOut => Out(Cubic, share),
            Ease.CubicInOut => InOut(Cubic, share),
            Ease.CircleIn => Circle(share),
            Ease.CircleOut => Out(Circle, share),
            Ease.CircleInOut => InOut(Circle, share),
            Ease.BackIn => Back(share),
            Ease.BackOut => Out(Back, share),
            Ease.BackInOut => InOut(Back, share),
            Ease.BounceOut => Bounce(share),
            Ease.ElasticOut => Elastic(share),
            _ => share,
        };

    private static float Out(Func<float, float> ease, float share) => 1 - ease(1 - share);

    private static float InOut(Func<float, float> ease, float share) => share < 0.5f ? ease(share * 2) / 2 : 1 - ease(2 - share * 2) / 2;

    private static float Quad(float t) => t * t;

    private static float Cubic(float t) => t * t * t;

    private static float Circle(float t) => 1 - MathF.Sqrt(Math.Max(0, 1 - t * t));

    private static float Back(float t) => t * t * ((Overshoot + 1) * t - Overshoot);

    private static float Elastic(float t) =>
        t is <= 0 or >= 1 ? t.Clamped01 : MathF.Pow(2, -10 * t) * MathF.Sin((t * 10 - 0.75f) * MathF.Tau / 3) + 1;

    /// A ball that comes to rest: four parabolas, each a quarter as high as the one before.
    private static float Bounce(float t)
    {
        const float Steepness = 7.5625f;
        const float Width = 2.75f;
        var (middle, floor) = t switch
        {
            < 1 / Width => (0f, 0f),
            < 2 / Width => (1.5f, 0.75f),
            < 2.5f / Width => (2.25f, 0.9375f),
            _ => (2.625f, 0.984375f),
        };
        t -= middle / Width;
        return Steepness * t * t + floor;
    }
}
