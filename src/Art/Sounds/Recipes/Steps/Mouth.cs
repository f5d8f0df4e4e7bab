/*
 * Band-passes three copies of the same input and sums them by weight into the buffer, while the
 * tuning glides through the vowels over its whole length.
 */
namespace Art.Sounds;

/// Makes a sound speak: three frequency bands that move from vowel to vowel.
public sealed class Mouth(string vowels, float length) : IStep
{
    private static readonly float[] Levels = [1, 0.5f, 0.25f];
    private static readonly float[] Sharpness = [6, 9, 11];

    /// <summary>
    /// "a&gt;o" gives two shapes; only the first letter of each part counts, and an empty part
    /// throws.
    /// </summary>
    private readonly float[][] _shapes = [.. vowels.Split('>').Select(vowel => Vowels.Shape(vowel[0]))];

    public void Run(Span<float> samples, Take take)
    {
        var closed = samples.ToArray();
        samples.Clear();
        for (var band = 0; band < Levels.Length; band++)
        {
            var filter = new Filter();
            var open = (float[])closed.Clone();
            for (var i = 0; i < open.Length; i += Rate.Block)
            {
                // A longer throat lowers the bands: a length of 1.2 turns 600 Hz into 500.
                filter.Tune(Frequency(band, i / (float)open.Length) / length, Sharpness[band]);
                filter.Run(open.AsSpan(i, Math.Min(Rate.Block, open.Length - i)), Pass.Band);
            }

            for (var i = 0; i < open.Length; i++)
            {
                samples[i] += open[i] * Levels[band];
            }
        }
    }

    private float Frequency(int band, float passed)
    {
        // With three shapes, 0.75 gives place 1.5, halfway from the second to the third; a single
        // shape stays at index 0.
        var place = passed * (_shapes.Length - 1);
        var from = Math.Min((int)place, _shapes.Length - 1);
        var to = Math.Min(from + 1, _shapes.Length - 1);
        return float.Lerp(_shapes[from][band], _shapes[to][band], place - from);
    }
}
