/*
 * Turns a row of Moments into samples. For each sample, Pulse gives the voiced flow, noise is
 * added as breath, and the five Rooms shape the sum one after another; hiss joins after them. The
 * oscillation and the rooms keep their state from sample to sample and from one Speak to the next,
 * so an utterance needs a new Throat to start from rest.
 */
namespace Art.Sounds;

/// The state of a throat for two milliseconds: pitch and loudness, the share of breath, and its shape.
public record struct Moment
{
    /// <summary>
    /// Both constants divide by the same 500; if only one changes, Voice counts a different time
    /// than the samples last.
    /// </summary>
    public const int Samples = Rate.PerSecond / 500;
    public const float Seconds = 1f / 500;

    public float Pitch;
    public float Tone;
    public float Air;
    /// <summary>
    /// Noise that goes around the rooms, whereas Air goes through them.
    /// </summary>
    public float Hiss;
    public Shape Shape;
}

/// The throat's four resonances, in hertz.
public record struct Shape(float First, float Second, float Third, float Fourth)
{
    public static Shape Of(char vowel)
    {
        var tones = Vowels.Shape(vowel);
        return new Shape(tones[0], tones[1], tones[2], tones[3]);
    }

    public static Shape Between(Shape a, Shape b, float part) =>
        new(
            float.Lerp(a.First, b.First, part),
            float.Lerp(a.Second, b.Second, part),
            float.Lerp(a.Third, b.Third, part),
            float.Lerp(a.Fourth, b.Fourth, part)
        );
}

/// A throat: air pulses, and five resonances that they excite. The last one never changes.
public sealed class Throat(float size, float breath, float rough, Dice dice)
{
    /// The share of each oscillation during which the vocal cords are open.
    private const float Open = 0.62f;
    private const float HissHeight = 4600;

    private const float LastRoom = 4500;

    /// Lips radiate high tones better than low ones.
    private const float LipHeight = 1300;
    private const float LipGain = 2.2f;

    private readonly Room[] _rooms = [new(75), new(105), new(150), new(240), new(330)];
    private Filter _lips = new(HissHeight / MathF.Sqrt(size), 0.9f);
    private float _turn;
    private float _swing = 1;
    private bool _isOdd;

    public float[] Speak(ReadOnlySpan<Moment> moments)
    {
        var samples = new float[moments.Length * Moment.Samples];
        var outside = 1 - MathF.Exp(-MathF.Tau * LipHeight / Rate.PerSecond);
        var inside = 0f;
        _rooms[4].Tune(LastRoom / size);
        for (var i = 0; i < moments.Length; i++)
        {
            var now = moments[i];
            // The last moment is its own successor, so its levels stay constant.
            var next = moments[Math.Min(i + 1, moments.Length - 1)];
            _rooms[0].Tune(now.Shape.First / size);
            _rooms[1].Tune(now.Shape.Second / size);
            _rooms[2].Tune(now.Shape.Third / size);
            _rooms[3].Tune(now.Shape.Fourth / size);
            for (var s = 0; s < Moment.Samples; s++)
            {
                var part = s / (float)Moment.Samples;
                var sample = Pulse(now.Pitch) * float.Lerp(now.Tone, next.Tone, part);
                var air = dice.Swing();
                sample += air * float.Lerp(now.Air, next.Air, part) * (_turn < Open ? 1 : 0.3f);
                foreach (var room in _rooms)
                {
                    sample = room.Pass(sample);
                }

                // Here inside follows the low tones, so the difference is the high part: low tones
                // pass unchanged, high ones grow at most 3.2 times.
                inside += outside * (sample - inside);
                sample += LipGain * (sample - inside);
                samples[i * Moment.Samples + s] = sample + _lips.Band(air) * float.Lerp(now.Hiss, next.Hiss, part);
            }
        }

        return samples;
    }

    /// The air flow. It rises softly and stops suddenly, which makes a voice bright.
    private float Pulse(float pitch)
    {
        _turn += pitch * _swing / Rate.PerSecond;
        if (_turn >= 1)
        {
            // Keeping the remainder instead of starting at 0 stops the pitch from drifting.
            _turn -= 1;
            _isOdd = !_isOdd;
            _swing = 1 + dice.Swing() * (0.006f + 0.03f * rough);
        }

        if (_turn > Open)
        {
            return 0;
        }

        var opened = _turn / Open;
        // Rises to 1/3 at a third of the opening, crosses 0 at two thirds and reaches -1 before it
        // jumps to 0. The two parts cancel out, so the pulse adds no constant offset.
        var flow = 2 * opened - 3 * opened * opened;
        return flow * (_isOdd ? 1 - 0.5f * rough : 1) * (1 - 0.3f * breath);
    }

    private sealed class Room(float width)
    {
        private readonly float _shrink = MathF.Exp(-MathF.PI * width / Rate.PerSecond);
        private float _gain;
        private float _first;
        private float _last;
        private float _beforeLast;

        public void Tune(float frequency)
        {
            // The limit of 0.45 keeps the resonances of small throats below half the sample rate.
            _first = 2 * _shrink * MathF.Cos(MathF.Tau * MathF.Min(frequency, 0.45f * Rate.PerSecond) / Rate.PerSecond);
            // Makes the gain 1 at 0 hertz: a constant input settles at its own value, whatever the
            // tuning.
            _gain = 1 - _first + _shrink * _shrink;
        }

        public float Pass(float sample)
        {
            var result = _gain * sample + _first * _last - _shrink * _shrink * _beforeLast;
            _beforeLast = _last;
            _last = result;
            return result;
        }
    }
}
