namespace Engine.Cameras;

/// Keeps walls from coming between a target and the camera. What comes near the line of sight draws the camera in softly, before it would hide the target.
public sealed class ClearView
{
    private const float DrawInSeconds = 0.12f;
    /// Degrees off the line of sight at which something begins to matter, and at which nothing does.
    private static readonly float[] Feelers = [-34, -22, -11, 11, 22, 34];
    private const float Widest = 45;

    private float _share = 1, _speed;

    public Layers Obstacles { get; set; } = Layers.All;
    /// Of the air around the camera, in metres. More than what its near plane needs.
    public float Radius { get; set; } = 0.3f;
    /// To go back out when the way is free.
    public float ReturnSeconds { get; set; } = 0.7f;

    /// How much of the wanted distance there is now.
    public float Share => _share;

    internal void Reset() => (_share, _speed) = (1, 0);

    /// Where the camera can be on its way from the target to where it wants to be.
    internal Vector3 Free(Vector3 target, Vector3 wanted, float delta)
    {
        var arm = wanted - target;
        var length = arm.Length();
        if (length < Radius) return wanted;

        var straight = FreeShare(target, arm, length, Shape.Sphere(Radius));
        var soft = straight;
        foreach (var angle in Feelers)
        {
            var free = FreeShare(target, arm.Turned(angle), length, Shape.Sphere(0));
            soft = Math.Min(soft, free + (1 - free) * MathF.Abs(angle) / Widest);
        }
        _share = float.Smooth(_share, soft, ref _speed, soft < _share ? DrawInSeconds : ReturnSeconds / 2, delta);
        // No softness in a wall.
        if (_share > straight) (_share, _speed) = (straight, Math.Min(_speed, 0));
        return target + arm * _share;
    }

    private float FreeShare(Vector3 target, Vector3 arm, float length, Shape shape) =>
        Current.Physics.Sweep(shape, new(target, arm), length, Obstacles, out var hit) ? Math.Max(hit.Distance, Radius) / length : 1;
}
