namespace Art.Sounds;

/// Layers that are played together.
public sealed class LayerSet
{
    private readonly string _owner;
    private readonly Layer[] _layers;
    private readonly bool _isWide;

    public LayerSet(string owner, string[] texts, Vocabulary vocabulary, bool isWide)
    {
        _owner = owner;
        _isWide = isWide;
        _layers = [.. texts.Select((text, i) => Named(i, () => new Layer(text, vocabulary)))];
    }

    public int Count => _layers.Length;

    /// Plays all layers, with a take for each layer and ear. A loop lasts `loop` samples and repeats. Otherwise `tail` samples are added at
    /// the end for the room's echo.
    public Tape Play(Func<int, Take> take, int loop = 0, int tail = 0)
    {
        var parts = new List<(float[] Samples, int Start, float Pan)>();
        for (var i = 0; i < _layers.Length; i++)
        {
            var layer = _layers[i];
            float[] sides = layer.IsWide && _isWide ? [-1, 1] : [layer.Pan];
            foreach (var side in sides)
            {
                var played = take(2 * i + (side == 1 ? 1 : 0));
                parts.Add((Named(i, () => layer.Play(played, loop)), layer.Start(played), side));
            }
        }

        var tape = new Tape(_isWide ? 2 : 1, loop > 0 ? loop : parts.Max(part => part.Start + part.Samples.Length) + tail);
        foreach (var part in parts)
        {
            tape.Mix(part.Samples, part.Start, pan: part.Pan, round: loop > 0);
        }

        return tape;
    }

    private T Named<T>(int layer, Func<T> make)
    {
        try
        {
            return make();
        }
        catch (FormatException error)
        {
            throw new FormatException($"{_owner}, layer {layer + 1}: {error.Message}", error);
        }
    }
}
