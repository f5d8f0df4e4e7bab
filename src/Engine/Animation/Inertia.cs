using System.Runtime.InteropServices;

namespace Engine.Animation;

/// Blends a body into a new pose. The difference to the old pose, and its speed, fade away like a damped spring. So only the new clip is
/// sampled, and a change may interrupt another at any time.
internal sealed class Inertia(int bones)
{
    /// The difference is nearly gone when time × pull reaches this value.
    private const float Settled = 5.4f;

    /// Radians a second. The limit keeps a punch that is cut short from swinging out wildly.
    private const float FastestTurn = 10;

    private readonly Vector3[] _turns = new Vector3[bones];
    private readonly Vector3[] _turnSpeeds = new Vector3[bones];
    private readonly Vector3[] _moves = new Vector3[bones];
    private float _time;
    private float _seconds;

    public void Stop() => _seconds = 0;

    public void Begin(Pose shown, Pose before, Pose next, float seconds, float delta)
    {
        _time = 0;
        _seconds = seconds;
        for (var i = 0; i < _turns.Length; i++)
        {
            var turn = shown.Turns[i];
            _turns[i] = Log(turn * Quaternion.Conjugate(next.Turns[i]));
            _turnSpeeds[i] = delta <= 0 ? default : (Log(turn * Quaternion.Conjugate(before.Turns[i])) / delta).AtMost(FastestTurn);
            _moves[i] = shown.Positions[i] - next.Positions[i];
        }
    }

    public void Apply(Pose pose, float delta)
    {
        if (_seconds <= 0)
            return;
        _time += delta;
        if (_time > _seconds * 1.5f)
        {
            _seconds = 0;
            return;
        }

        var pull = Settled / _seconds;
        var left = MathF.Exp(-pull * _time);
        var share = (1 + pull * _time) * left;
        var swing = _time * left;
        var turns = pose.Turns;
        for (var i = 0; i < turns.Length; i++)
        {
            var turn = _turns[i] * share + _turnSpeeds[i] * swing;
            if (turn.LengthSquared() > 1e-8f)
                turns[i] = Exp(turn) * turns[i];
        }
        var moves = MemoryMarshal.Cast<Vector3, float>(_moves);
        var positions = MemoryMarshal.Cast<Vector3, float>(pose.Positions);
        for (var i = 0; i < moves.Length; i++)
            positions[i] += moves[i] * share;
    }

    /// A rotation as axis × radians, the short way round.
    private static Vector3 Log(Quaternion turn)
    {
        if (turn.W < 0)
            turn = -turn;
        var axis = new Vector3(turn.X, turn.Y, turn.Z);
        var sin = axis.Length();
        return sin < 1e-6f ? axis * 2 : axis * (2 * MathF.Atan2(sin, turn.W) / sin);
    }

    private static Quaternion Exp(Vector3 turn)
    {
        var angle = turn.Length();
        var (sin, cos) = MathF.SinCos(angle / 2);
        return new(turn * (sin / angle), cos);
    }
}
