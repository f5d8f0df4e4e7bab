namespace Art.Sounds;

/// The echo of a room: first single nearby walls, then the general reverberation. `Size` 1 is a street corner. `Seconds` is the length of
/// the reverberation. `Dark` is the frequency above which air and brick absorb the sound. `Echoes` are the delays of single walls in
/// milliseconds.
public sealed record SpaceRecipe(float Size, float Seconds, float Dark, float[] Echoes, float EchoLevel = -6)
{
    /// Adds the echo to a tape. With `round`, the echo of its end continues at its start.
    public void Fill(Tape tape, float amount, bool round = false) => new Space(this).Answer(tape, tape, amount, round);

    /// Adds only the echo to another tape.
    public void Answer(Tape sound, Tape target, bool round = false) => new Space(this).Answer(sound, target, 1, round);
}

/// Reverberation from delay lines of different lengths that feed each other.
public sealed class Space
{
    /// The number of delay lines of a small and a large space. With too few, a large space would ring in single tones.
    private const int FewLines = 8;
    private const int ManyLines = 16;
    private const float Large = 1;

    private const float ShortestLine = 11.3f;
    private const float LongestLine = 47.9f;
    private const float LowCut = 140;

    /// The number of samples in a block. It must be below the length of the shortest delay line, so that a whole block can be read before
    /// it is written.
    private const int Block = 64;

    private readonly Line[] _lines;
    private readonly float[] _sum = new float[Block];
    private readonly AllPass[] _smear;
    private readonly SpaceRecipe _recipe;
    private readonly float _air;
    private Filter _cut = new(LowCut, 0.6f);

    public Space(SpaceRecipe recipe)
    {
        _recipe = recipe;
        var count = recipe.Size < Large ? FewLines : ManyLines;
        _lines =
        [
            .. Enumerable
                .Range(0, count)
                .Select(line =>
                {
                    var milliseconds = recipe.Size * ShortestLine * MathF.Pow(LongestLine / ShortestLine, line / (count - 1f));
                    var length = NextPrime(Math.Max(Block, Rate.Samples(milliseconds)));
                    return new Line(length, MathF.Pow(0.001f, length / (recipe.Seconds * Rate.PerSecond)));
                }),
        ];
        _smear = [.. new[] { 1.9f, 3.1f, 4.7f, 7.3f }.Select(ms => new AllPass(NextPrime(Rate.Samples(ms * MathF.Sqrt(recipe.Size)))))];
        _air = 1 - MathF.Exp(-MathF.Tau * recipe.Dark / Rate.PerSecond);
    }

    public void Answer(Tape sound, Tape tape, float amount, bool round)
    {
        var dry = new float[sound.Length];
        foreach (var channel in sound.Channels)
        {
            dry.AsSpan().Add(channel, 1f / sound.Channels.Length);
        }

        _cut.Run(dry, Pass.High);
        Walls(dry, tape, amount, round);
        foreach (var smear in _smear)
        {
            smear.Run(dry);
        }

        var warmUp = round ? Math.Min(dry.Length, Rate.Samples(_recipe.Seconds * 1000)) / Block * Block : 0;
        Span<float> unheard = stackalloc float[Block];
        for (var start = -warmUp; start < dry.Length; start += Block)
        {
            var place = start < 0 ? start + dry.Length : start;
            var count = Math.Min(Block, dry.Length - place);
            var isHeard = start >= 0;
            Answer(
                dry.AsSpan(place, count),
                isHeard ? tape.Channels[0].AsSpan(place, count) : unheard,
                isHeard && tape.IsWide ? tape.Channels[1].AsSpan(place, count) : unheard,
                amount * 0.4f
            );
        }
    }

    private void Answer(ReadOnlySpan<float> dry, Span<float> left, Span<float> right, float amount)
    {
        Array.Clear(_sum);
        for (var i = 0; i < _lines.Length; i++)
        {
            // Each line has its own ear and sign, so that the echo differs between both ears.
            _lines[i].Read(_sum.AsSpan(0, dry.Length), _air, (i & 2) == 0 ? left : right, (i & 4) == 0 ? amount : -amount);
        }

        for (var i = 0; i < _lines.Length; i++)
        {
            _lines[i].Write(dry, (i & 1) == 0 ? 1 : -1, _sum, 2f / _lines.Length);
        }
    }

    private void Walls(float[] dry, Tape tape, float amount, bool round)
    {
        for (var echo = 0; echo < _recipe.Echoes.Length; echo++)
        {
            var level = 2 * amount * Decibel.ToGain(_recipe.EchoLevel) * MathF.Pow(0.8f, echo);
            tape.Mix(dry, Rate.Samples(_recipe.Echoes[echo]), level, echo % 2 == 0 ? -0.5f : 0.5f, round);
        }
    }

    private static int NextPrime(int number)
    {
        while (Enumerable.Range(2, (int)Math.Sqrt(number)).Any(divisor => number % divisor == 0))
        {
            number++;
        }

        return number;
    }

    private sealed class Line(int length, float keep)
    {
        private readonly float[] _loop = new float[length];
        private readonly float[] _out = new float[Block];
        private int _place;
        private float _dull;

        public void Read(Span<float> sum, float air, Span<float> ear, float side)
        {
            var loop = _loop;
            var place = _place;
            var dull = _dull;
            var samples = _out;
            for (var i = 0; i < sum.Length; i++)
            {
                dull = MathF.FusedMultiplyAdd(dull, 1 - air, loop[place] * air);
                samples[i] = dull * keep;
                place = place + 1 == loop.Length ? 0 : place + 1;
            }

            _dull = dull;
            sum.Add(samples.AsSpan(0, sum.Length));
            ear.Add(samples.AsSpan(0, sum.Length), side);
        }

        public void Write(ReadOnlySpan<float> dry, float sign, ReadOnlySpan<float> sum, float share)
        {
            var fresh = _out.AsSpan(0, dry.Length);
            fresh.Add(sum[..dry.Length], -share);
            fresh.Add(dry, sign);
            var beforeEnd = Math.Min(dry.Length, _loop.Length - _place);
            fresh[..beforeEnd].CopyTo(_loop.AsSpan(_place));
            fresh[beforeEnd..].CopyTo(_loop);
            _place = (_place + dry.Length) % _loop.Length;
        }
    }

    private sealed class AllPass(int length)
    {
        private const float Strength = 0.6f;
        private readonly float[] _loop = new float[length];

        public void Run(Span<float> samples)
        {
            var loop = _loop;
            var place = 0;
            for (var i = 0; i < samples.Length; i++)
            {
                var old = loop[place];
                var fresh = samples[i] + Strength * old;
                loop[place] = fresh;
                samples[i] = old - Strength * fresh;
                place = place + 1 == length ? 0 : place + 1;
            }
        }
    }
}
