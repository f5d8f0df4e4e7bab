namespace Engine.Desktop.Sounds;

/// The echo of a large, hard room. Sounds return from all sides, duller each time.
internal sealed class Echo(int samplesPerSecond)
{
    private const float Back = 0.8f; // the share of the volume that a wall returns
    private const float Dull = 0.45f; // how much a wall dampens high tones, from 0 to 1
    private const float Smear = 0.6f; // how much the echoes blur into each other, from 0 to 1
    private const float Inaudible = 1e-5f;

    /// Milliseconds to the walls, chosen so that the echoes never coincide. The other ear is a little farther.
    private static readonly float[] Ways = [41.3f, 47.9f, 55.1f, 61.7f];
    private const float Aside = 1.9f;
    private const float SmearWay = 7.3f;

    private readonly Ear _left = new(samplesPerSecond, 0);
    private readonly Ear _right = new(samplesPerSecond, Aside);
    private float _rest;

    /// Adds the echo to the output. Left and right samples alternate.
    public void Answer(ReadOnlySpan<float> played, Span<float> to)
    {
        var loudest = 0f;
        for (var i = 0; i + 1 < played.Length; i += 2)
        {
            var sound = (played[i] + played[i + 1]) * 0.25f;
            var left = _left.Hear(sound);
            var right = _right.Hear(sound);
            to[i] += left;
            to[i + 1] += right;
            loudest = Math.Max(loudest, Math.Abs(left) + Math.Abs(sound));
        }
        _rest = loudest;
    }

    /// Whether the echo has faded away.
    public bool IsOver => _rest < Inaudible;

    private sealed class Ear(int samplesPerSecond, float aside)
    {
        private readonly (float[] Line, int At, float Dulled)[] _walls =
        [
            .. Ways.Select(way => (new float[(int)((way + aside) * samplesPerSecond / 1000)], 0, 0f)),
        ];
        private readonly float[] _smear = new float[(int)((SmearWay + aside) * samplesPerSecond / 1000)];
        private int _smearAt;

        public float Hear(float sound)
        {
            var sum = 0f;
            for (var i = 0; i < _walls.Length; i++)
            {
                ref var wall = ref _walls[i];
                var answer = wall.Line[wall.At];
                wall.Dulled += (answer - wall.Dulled) * (1 - Dull);
                wall.Line[wall.At] = sound + wall.Dulled * Back;
                wall.At = wall.At + 1 == wall.Line.Length ? 0 : wall.At + 1;
                sum += answer;
            }
            var late = _smear[_smearAt];
            var now = sum - Smear * late;
            _smear[_smearAt] = now;
            _smearAt = _smearAt + 1 == _smear.Length ? 0 : _smearAt + 1;
            return late + Smear * now;
        }
    }
}
