namespace Engine.Tweens;

/// Interpolates between two values, and extrapolates for eases that overshoot.
internal static class Mixer<T>
{
    public static Func<T, T, float, T>? Mix { get; } = Find() as Func<T, T, float, T>;

    private static object? Find() =>
        default(T) switch
        {
            float => (float from, float to, float share) => from + (to - from) * share,
            double => (double from, double to, float share) => from + (to - from) * share,
            int => (int from, int to, float share) => (int)MathF.Round(from + (to - from) * share),
            Vector2 => (Vector2 from, Vector2 to, float share) => from + (to - from) * share,
            Vector3 => (Vector3 from, Vector3 to, float share) => from + (to - from) * share,
            Vector4 => (Vector4 from, Vector4 to, float share) => from + (to - from) * share,
            Color => (Color from, Color to, float share) =>
                new Color(
                    from.R + (to.R - from.R) * share,
                    from.G + (to.G - from.G) * share,
                    from.B + (to.B - from.B) * share,
                    from.A + (to.A - from.A) * share
                ),
            Quaternion => (Quaternion from, Quaternion to, float share) => Quaternion.Slerp(from, to, share),
            _ => null,
        };
}
