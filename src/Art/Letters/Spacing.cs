namespace Art.Letters;

/// Places letters so that the white area between each pair is equal. This replaces side bearings and kerning tables. All lengths are in
/// grid units, measured between the strokes' middles.
internal static class Spacing
{
    /// The distance between two upright stems, as in "nn".
    private const float StemGap = 3.4f;

    private const float CapitalStemGap = 3.8f;
    private const float FigureGap = 2.9f;

    /// White area that is farther inside a letter than this does not count.
    private const float DeepestLight = 5.0f;

    private const float NarrowestGap = 2.25f;
    private const float NarrowestSignGap = 2.9f;

    /// How far a letter may overlap its neighbour, as in "AV", and the least distance of punctuation and quotes.
    private const float DeepestOverlap = 1.2f;
    private const float StopDistance = 0.9f;
    private const float QuoteDistance = 1.7f;

    public static float Between(Glyph left, Glyph right)
    {
        if (left.IsFigure && right.IsFigure)
        {
            return FigureGap;
        }

        var isLow = IsLow(left.Profile) || IsLow(right.Profile);
        var gap = isLow ? StemGap : CapitalStemGap;
        var hasLetter = char.IsLetterOrDigit(left.Letter) || char.IsLetterOrDigit(right.Letter);
        var narrowestAllowed = hasLetter ? NarrowestGap : NarrowestSignGap;
        var low = MathF.Max(Closest(left.Letter), Closest(right.Letter));
        var high = gap;
        for (var step = 0; step < 12; step++)
        {
            var middle = (low + high) / 2;
            var light = Light(left.Profile, right.Profile, middle, isLow ? Typeface.XHeight : Font.CapHeight, out var narrowest);
            if (light < gap || narrowest < narrowestAllowed)
            {
                low = middle;
            }
            else
            {
                high = middle;
            }
        }

        return high;
    }

    private static float Closest(char letter) =>
        letter switch
        {
            '.' or ',' or '…' or ':' or ';' => StopDistance,
            _ when char.IsLetterOrDigit(letter) => -DeepestOverlap,
            _ => QuoteDistance,
        };

    private static float Light(Profile left, Profile right, float distance, float height, out float narrowest)
    {
        var from = Profile.BandAt(0);
        var to = Profile.BandAt(height);
        var light = 0f;
        narrowest = float.PositiveInfinity;
        for (var band = 0; band < Profile.Bands; band++)
        {
            var gap = left.MaxX - left.Right[band] + distance + right.Left[band] - right.MinX;
            narrowest = MathF.Min(narrowest, gap);
            if (band >= from && band <= to)
            {
                light += MathF.Min(gap, DeepestLight);
            }
        }

        return light / (to - from + 1);
    }

    /// Whether a letter is low, which means that nothing is between x-height and cap height.
    private static bool IsLow(Profile profile) => float.IsInfinity(profile.Left[Profile.BandAt(8)]);
}
