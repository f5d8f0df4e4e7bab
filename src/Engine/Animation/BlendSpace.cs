namespace Engine.Animation;

/// Works out the weight of each clip for the values of one or two parameters.
internal static class BlendSpace
{
    /// Clips between others give way to them gradually, wherever a designer places them. The weights sum up to 1. A clip whose weight is
    /// below 0 on entry is missing: its neighbours take its place.
    public static void Weigh(ReadOnlySpan<BlendedClip> clips, Vector2 at, Span<float> weights)
    {
        var sum = 0f;
        for (var i = 0; i < clips.Length; i++)
        {
            if (weights[i] < 0)
                continue;
            var weight = 1f;
            for (var j = 0; j < clips.Length && weight > 0; j++)
            {
                var way = clips[j].At - clips[i].At;
                var length = way.LengthSquared();
                if (length > 0 && weights[j] >= 0)
                    weight = Math.Min(weight, 1 - Vector2.Dot(at - clips[i].At, way) / length);
            }
            weights[i] = Math.Max(0, weight);
            sum += weights[i];
        }
        if (sum <= 0)
            weights[0] = sum = 1;
        for (var i = 0; i < clips.Length; i++)
            weights[i] = Math.Max(0, weights[i]) / sum;
    }
}
