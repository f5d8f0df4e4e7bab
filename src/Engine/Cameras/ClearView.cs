namespace Engine.Cameras;

/// Keeps a target in sight. Houses are drawn from outside alone, so with a wall in its back the camera stands in it and looks out as if it
/// were not there. Over the edge of a low quay it looks down. Floors and ceilings hold it off, and what is thick and in the way draws it
/// in. What is slim is left to thin out in the picture.
public sealed class ClearView
{
    /// Things that take less than this many metres of the line of sight are left to thin out.
    private const float Slim = 1.6f;

    /// Metres behind a surface from where it is not seen.
    private const float Behind = 0.15f;

    /// The upward part of a floor's normal; a steeper surface is a wall.
    private const float Level = 0.5f;

    /// Only this many things may stand one behind the other.
    private const int MostInTheWay = 3;
    private const float DrawInSeconds = 0.12f;
    private const float LiftSeconds = 0.1f;

    /// Degrees off the middle of the picture where the target still is, wherever the camera had to go.
    private const float Edge = 24;

    /// Metres from the target: its knees below, and above it the tops that one still looks over.
    private const float Knees = 0.9f;
    private const float LowTop = 0.6f;
    private const float MostRise = 1.8f;
    private const float RiseSeconds = 0.3f;

    private float _share = 1;
    private float _shareSpeed;
    private float _lift;
    private float _liftSpeed;
    private float _rise;
    private float _riseSpeed;

    public Layers Obstacles { get; set; } = Layers.All;

    /// The layers that people stand on. Where the ground is low the camera rises above its edge instead of looking out of it.
    public Layers Ground { get; set; } = Layers.All;

    /// Metres of air between the camera and floors. This is more than its near plane needs.
    public float Radius { get; set; } = 0.3f;

    /// Seconds to go back out when the way is free.
    public float ReturnSeconds { get; set; } = 0.7f;

    /// How much of the wanted distance there is now.
    public float Share => _share;

    internal void Reset()
    {
        _share = 1;
        _shareSpeed = 0;
        _lift = 0;
        _liftSpeed = 0;
        _rise = 0;
        _riseSpeed = 0;
    }

    /// Where the camera can be on its way from the target to where it wants to be.
    internal Place Free(Vector3 target, Place wanted, float delta)
    {
        if (Vector3.Distance(target, wanted.Position) < Radius)
            return wanted;
        _rise = float.Smooth(_rise, RiseOverEdge(target, wanted.Position), ref _riseSpeed, RiseSeconds, delta);
        var risen = wanted.Position + Vector3.Up * _rise;
        wanted = new(risen, Quaternion.Between(target - wanted.Position, target - risen) * wanted.Rotation);
        var lift = LiftAt(target, wanted.Position);
        _lift = float.Smooth(_lift, lift, ref _liftSpeed, LiftSeconds, delta);
        // Smoothing must not leave the camera in the ground.
        if (lift - _lift > Radius - Behind)
        {
            _lift = lift - Radius + Behind;
            _liftSpeed = 0;
        }
        var eye = wanted.Position + Vector3.Up * _lift;
        var share = ShareInSight(target, eye);
        _share = float.Smooth(_share, share, ref _shareSpeed, share < _share ? DrawInSeconds : ReturnSeconds / 2, delta);
        eye = Vector3.Blend(target, eye, _share);
        // A camera that was drawn in may come below the top of something low, such as a counter.
        if (LiftAt(target, eye) is var rest && MathF.Abs(rest) > Radius)
            eye += Vector3.Up * rest;
        return new(eye, Turned(wanted.Rotation, target - eye));
    }

    /// Metres that the camera has to rise to be above a quay or a terrace
    /// at whose foot the target stands, and to see its knees over the edge.
    private float RiseOverEdge(Vector3 target, Vector3 eye)
    {
        var knees = target.Y - Knees;
        var above = MathF.Max(eye.Y, target.Y + LowTop);
        if (
            !Current.Physics.Cast(new(eye with { Y = above }, Vector3.Down), above - knees, Ground, out var top)
            || top.Normal.Y < Level
            || top.Point.Y > target.Y + LowTop
        )
            return 0;
        var way = (eye - target).Flat;
        if (!Current.Physics.Cast(new(target with { Y = top.Point.Y - Behind }, way), way.Length(), Ground, out var face))
            return 0;
        var height = (top.Point.Y - knees) * way.Length() / MathF.Max(face.Distance, Behind);
        return Math.Clamp(MathF.Max(knees + height, top.Point.Y + Radius) - eye.Y, 0, MostRise);
    }

    /// Metres that the camera has to go up, or down, to have air above floors and below ceilings.
    private float LiftAt(Vector3 target, Vector3 eye)
    {
        var rise = eye.Y - target.Y;
        var way = Vector3.Up * MathF.CopySign(1, rise);
        if (
            !Current.Physics.Cast(new(eye with { Y = target.Y }, way), MathF.Abs(rise) + Radius, Obstacles, out var hit)
            || MathF.Abs(hit.Normal.Y) < Level
        )
            return 0;
        return way.Y * (hit.Distance - Radius - MathF.Abs(rise));
    }

    private float ShareInSight(Vector3 target, Vector3 eye)
    {
        var way = (target - eye).Normalized;
        var length = Vector3.Distance(eye, target);
        var gone = 0f;
        for (var i = 0; i < MostInTheWay && Current.Physics.Cast(new(eye + way * gone, way), length - gone, Obstacles, out var front); i++)
        {
            var back = Current.Physics.Cast(new(target, -way), length - gone, Obstacles, out var hit) ? hit.Distance : 0;
            if (length - gone - front.Distance - back < Slim)
                break;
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
