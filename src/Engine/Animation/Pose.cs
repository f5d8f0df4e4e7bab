using System.Runtime.InteropServices;

namespace Engine.Animation;

/// The places of a skeleton's bones relative to their parents, in the skeleton's order.
public sealed class Pose(int bones)
{
    private readonly Quaternion[] _turns = new Quaternion[bones];
    private readonly Vector3[] _positions = new Vector3[bones];

    public Span<Quaternion> Turns => _turns;
    public Span<Vector3> Positions => _positions;

    internal void Take(Pose other)
    {
        other._turns.CopyTo(_turns, 0);
        other._positions.CopyTo(_positions, 0);
    }

    /// Blends a share of the other pose into this one.
    internal void Blend(Pose other, float share)
    {
        for (var i = 0; i < _turns.Length; i++)
            _turns[i] = Mix(_turns[i], other._turns[i], share);
        var mine = MemoryMarshal.Cast<Vector3, float>(_positions.AsSpan());
        var its = MemoryMarshal.Cast<Vector3, float>(other._positions.AsSpan());
        for (var i = 0; i < mine.Length; i++)
            mine[i] += (its[i] - mine[i]) * share;
    }

    /// Blends a share of the other pose into some bones of this one.
    internal void Blend(Pose other, float share, ReadOnlySpan<int> some)
    {
        foreach (var i in some)
        {
            _turns[i] = Mix(_turns[i], other._turns[i], share);
            _positions[i] = Vector3.Lerp(_positions[i], other._positions[i], share);
        }
    }

    /// Adds a share of the difference between two poses.
    internal void Add(Pose pose, Pose beyond, float share, ReadOnlySpan<int> some)
    {
        foreach (var i in some)
        {
            var turn = Quaternion.Conjugate(beyond._turns[i]) * pose._turns[i];
            _turns[i] = Quaternion.Normalize(_turns[i] * Mix(Quaternion.Identity, turn, share));
            _positions[i] += (pose._positions[i] - beyond._positions[i]) * share;
        }
    }

    /// Mixes two rotations. For those that clips blend this is close to a slerp, at a fraction of its cost.
    private static Quaternion Mix(Quaternion from, Quaternion to, float share)
    {
        var a = from.AsVector4();
        var b = to.AsVector4();
        if (Vector4.Dot(a, b) < 0)
            b = -b;
        a += (b - a) * share;
        return (a / a.Length()).AsQuaternion();
    }
}
