namespace Korrin.Visuals;

/// Flies after its place beside its bearer, a little late, and bobs while it waits.
public sealed class Hovering : SceneComponent
{
    /// Metres: an object that falls further behind catches up at once.
    private const float LongestLeash = 2.5f;

    private Vector3 _spot;
    private Vector3 _at;
    private Quaternion _turn;

    /// How closely the object follows: at 5 it makes up two thirds of its way in 0.2 seconds.
    public float Eagerness { get; init; } = 5;

    /// Metres up and down.
    public float Bob { get; init; } = 0.05f;

    /// Metres up at each moment, for motions that are more than a bob.
    public CurveData? Leaps { get; init; }

    protected override void OnCreated() => _spot = Transform.LocalPosition;

    protected override void OnEnabled()
    {
        _at = Transform.Position;
        _turn = Transform.Rotation;
    }

    protected override void OnLateFrame()
    {
        if (Transform.Parent is not { } beside)
            return;
        var height = Leaps?.GetValue((float)Clock.Now) ?? Bob * MathF.Sin((float)(Clock.Now % MathF.Tau) * 2);
        var goal = beside.ToWorld(_spot) + Vector3.Up * height;
        var share = 1 - MathF.Exp(-Eagerness * Clock.Delta);
        _at = Vector3.Lerp(_at, goal, share);
        if (Vector3.Distance(_at, goal) > LongestLeash)
            _at = goal + (_at - goal).Normalized * LongestLeash;
        _turn = Quaternion.Slerp(_turn, beside.Rotation, share);
        Transform.Place = new(_at, _turn);
    }
}
