namespace Engine.Cameras;

/// Keeps walls from coming between a target and the camera. What comes near the line of sight draws the camera in softly, before it would hide the target.
public sealed class ClearView
{
    private const float DrawInSeconds = 0.12f;
    /// Degrees off the line of sight at which something is felt, and at which it would not matter any more.
    private static readonly float[] Feelers = [-34, -22, -11, 11, 22, 34];
    private const float Widest = 45;
    /// A wall that is seen from so flat an angle lets the camera slide along.
    private const float Flattest = 0.2f;

    /// Nearer than this it rises and looks over the target instead of standing in it. Metres, and metres up for each that is missing.
    private const float Close = 2.6f, Rise = 0.95f;
    /// Metres ahead of the target that it looks at from up there.
    private const float Ahead = 1.25f;
    /// Degrees of view more for each metre that is missing.
    private const float Widening = 5.5f;
    /// A corner may take the room within an update: the look follows more softly, and the eye keeps out of the target's body meanwhile.
    private const float RiseSeconds = 0.06f, SinkSeconds = 0.3f, Body = 1.3f;
    /// Degrees off the middle of the picture where the target still is, however fast it went.
    private const float Edge = 24;

    /// Degrees a second that the look turns when room is suddenly gone, and off the middle of the picture where the target must be even then.
    private const float TurnSpeed = 600, Rim = 31;

    private Quaternion _turn = Quaternion.Identity;
    private float _share = 1, _speed, _missing, _missingSpeed;

    public Layers Obstacles { get; set; } = Layers.All;
    /// Of the air around the camera, in metres. More than what its near plane needs.
    public float Radius { get; set; } = 0.3f;
    /// To go back out when the way is free.
    public float ReturnSeconds { get; set; } = 0.7f;

    /// How much of the wanted distance there is now.
    public float Share => _share;

    /// Degrees that the view is wider because the camera is so near.
    internal float Wider { get; private set; }

    internal void Reset() => (_share, _speed, _missing, _missingSpeed, _turn) = (1, 0, 0, 0, Quaternion.Identity);

    /// Where the camera can be on its way from the target to where it wants to be.
    internal Place Free(Vector3 target, Place wanted, float delta)
    {
        var arm = wanted.Position - target;
        var length = arm.Length();
        Wider = 0;
        if (length < Radius) return wanted;

        var straight = Math.Min(SweepShare(target, arm, length), RayShare(target, arm, length));
        var soft = straight;
        foreach (var angle in Feelers)
        {
            var free = RayShare(target, arm.Turned(angle), length);
            soft = Math.Min(soft, free + (1 - free) * MathF.Abs(angle) / Widest);
        }
        _share = float.Smooth(_share, soft, ref _speed, soft < _share ? DrawInSeconds : ReturnSeconds / 2, delta);
        // No softness in a wall.
        if (_share > straight || _share < 0) (_share, _speed) = (Math.Clamp(_share, 0, straight), 0);
        var distance = length * _share;
        var missing = Math.Max(Math.Min(Close, length) - distance, 0);
        _missing = float.Smooth(_missing, missing, ref _missingSpeed, missing > _missing ? RiseSeconds : SinkSeconds, delta);
        Wider = _missing * Widening;
        var place = LookOver(target, wanted with { Position = target + arm * _share }, _missing, MathF.Sqrt(Math.Max(Body * Body - distance * distance, 0)));
        return place with { Rotation = Turn(wanted.Rotation, place, target - place.Position, delta) };
    }

    /// Quickly, but never all at once.
    private Quaternion Turn(Quaternion wanted, Place free, Vector3 toTarget, float delta)
    {
        _turn = Quaternion.TurnTowards(_turn, Quaternion.Conjugate(wanted) * free.Rotation, TurnSpeed * delta);
        var look = wanted * _turn;
        var off = Vector3.Angle(look * Vector3.Forward, toTarget);
        if (off <= Rim) return look;
        look = Quaternion.Slerp(look, Quaternion.Look(toTarget), 1 - Rim / off);
        _turn = Quaternion.Conjugate(wanted) * look;
        return look;
    }

    private Place LookOver(Vector3 target, Place near, float missing, float leastHeight)
    {
        var height = Math.Max(missing * Rise, leastHeight);
        if (height < 0.001f) return near;
        var up = Vector3.Up * height;
        height *= Math.Min(SweepShare(near.Position, up, height), RayShare(near.Position, up, height));
        var view = near.Rotation * Vector3.Forward * (Ahead + Close - missing) - Vector3.Up * height;
        var eye = near.Position + Vector3.Up * height;
        var look = Quaternion.Look(view);
        var off = Vector3.Angle(view, target - eye);
        return new(eye, off <= Edge ? look : Quaternion.Slerp(look, Quaternion.Look(target - eye), 1 - Edge / off));
    }

    private float SweepShare(Vector3 target, Vector3 arm, float length) =>
        Current.Physics.Sweep(Shape.Sphere(Radius), new(target, arm), length, Obstacles, out var hit) ? hit.Distance / length : 1;

    /// Also meets the wall that the target leans on, which a wide sweep would begin inside of.
    private float RayShare(Vector3 target, Vector3 arm, float length)
    {
        if (!Current.Physics.Cast(new(target, arm), length + Radius, Obstacles, out var hit)) return 1;
        var steepness = Math.Max(MathF.Abs(Vector3.Dot(hit.Normal, arm)) / length, Flattest);
        return Math.Clamp((hit.Distance - Radius / steepness) / length, 0, 1);
    }
}
