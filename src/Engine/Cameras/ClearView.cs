namespace Engine.Cameras;

/// Keeps a target in sight. Houses are drawn from outside alone, so with a wall in its back the camera stands in it and looks out as if it were not there.
/// Floors and ceilings hold the camera off, and what is thick and in the way draws it in. What is slim is left to thin out in the picture.
public sealed class ClearView
{
    /// Metres on the line of sight.
    private const float Slim = 1.6f;
    /// Metres behind a surface from where it is not seen.
    private const float Behind = 0.15f;
    /// The upward part of its normal; what is steeper is a wall.
    private const float Level = 0.5f;
    /// So many things may stand one behind the other.
    private const int MostInTheWay = 3;
    private const float DrawInSeconds = 0.12f, LiftSeconds = 0.1f;
    /// Degrees off the middle of the picture where the target still is, wherever the camera had to go.
    private const float Edge = 24;

    private float _share = 1, _shareSpeed, _lift, _liftSpeed;

    public Layers Obstacles { get; set; } = Layers.All;
    /// Of the air between the camera and floors, in metres. More than what its near plane needs.
    public float Radius { get; set; } = 0.3f;
    /// To go back out when the way is free.
    public float ReturnSeconds { get; set; } = 0.7f;

    /// How much of the wanted distance there is now.
    public float Share => _share;

    internal void Reset() => (_share, _shareSpeed, _lift, _liftSpeed) = (1, 0, 0, 0);

    /// Where the camera can be on its way from the target to where it wants to be.
    internal Place Free(Vector3 target, Place wanted, float delta)
    {
        if (Vector3.Distance(target, wanted.Position) < Radius) return wanted;
        var lift = LiftAt(target, wanted.Position);
        _lift = float.Smooth(_lift, lift, ref _liftSpeed, LiftSeconds, delta);
        // No softness in the ground.
        if (lift - _lift > Radius - Behind) (_lift, _liftSpeed) = (lift - Radius + Behind, 0);
        var eye = wanted.Position + Vector3.Up * _lift;
        var share = ShareInSight(target, eye);
        _share = float.Smooth(_share, share, ref _shareSpeed, share < _share ? DrawInSeconds : ReturnSeconds / 2, delta);
        eye = Vector3.Blend(target, eye, _share);
        // Drawn in it may come below the top of something low, such as a counter.
        if (LiftAt(target, eye) is var rest && MathF.Abs(rest) > Radius) eye += Vector3.Up * rest;
        return new(eye, Turned(wanted.Rotation, target - eye));
    }

    /// Metres up, or down, to have air above floors and below ceilings.
    private float LiftAt(Vector3 target, Vector3 eye)
    {
        var rise = eye.Y - target.Y;
        var way = Vector3.Up * MathF.CopySign(1, rise);
        if (!Current.Physics.Cast(new(eye with { Y = target.Y }, way), MathF.Abs(rise) + Radius, Obstacles, out var hit) || MathF.Abs(hit.Normal.Y) < Level) return 0;
        return way.Y * (hit.Distance - Radius - MathF.Abs(rise));
    }

    private float ShareInSight(Vector3 target, Vector3 eye)
    {
        var (way, length) = ((target - eye).Normalized, Vector3.Distance(eye, target));
        var gone = 0f;
        for (var i = 0; i < MostInTheWay && Current.Physics.Cast(new(eye + way * gone, way), length - gone, Obstacles, out var front); i++)
        {
            var back = Current.Physics.Cast(new(target, -way), length - gone, Obstacles, out var hit) ? hit.Distance : 0;
            if (length - gone - front.Distance - back < Slim) break;
            gone += front.Distance + Behind;
        }
        return MathF.Max(0, 1 - gone / length);
    }

    private static Quaternion Turned(Quaternion wanted, Vector3 toTarget)
    {
        var off = Vector3.Angle(wanted * Vector3.Forward, toTarget);
        return off <= Edge ? wanted : Quaternion.Slerp(wanted, Quaternion.Look(toTarget), 1 - Edge / off);
    }
}
