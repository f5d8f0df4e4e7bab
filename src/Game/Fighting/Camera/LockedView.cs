using Newtonsoft.Json;

namespace Korrin.Missions;

/// Circles the player until the target lies ahead of the player. It turns steadily and always keeps the player in the picture.
internal sealed class LockedView : SceneComponent
{
    /// Metres along the ground below which the target does not change the direction.
    private const float TooNear = 2;

    /// Metres from the player to the main camera beyond which the view starts behind the player instead of at the main camera.
    private const float Far = 25;

    /// Seconds to turn to the wanted yaw, and the greatest missing angle in degrees that counts for the speed: the camera turns by at most
    /// 110 degrees a second.
    private const float TurnSeconds = 0.5f;
    private const float MostMissing = 55;

    /// Seconds to look aside, up or down.
    private const float LookSeconds = 0.35f;

    /// The greatest angle in degrees between the middle of the picture and the player: sideways, and up or down.
    private const float MostAside = 20;
    private const float MostAbove = 13;

    /// Metres between player and target beyond which the camera moves no further away.
    private const float Widest = 14;

    /// Metres that the camera comes down for each metre that the target is above the player. Seen from lower down, both fit between the
    /// bars and the buttons on the screen.
    private const float Stooping = 0.35f;

    /// How fast the camera comes up to an object that it follows, in metres a second for each metre that is left.
    private const float FollowRate = 5;

    private static readonly Layers Walls = Layers.Of("stage", "Environment");

    private Transform? _lookAt;
    private Transform? _follow;
    private Transform? _aim;
    private Transform? _player;

    /// The wanted yaw in degrees; null until the target was far enough away to define it.
    private float? _ahead;
    private float _side;

    /// Degrees that the camera looks sideways and up from the player.
    private Vector2 _look;
    private Vector2 _lookSpeed;
    private float _turnSpeed;
    private float _pitchSpeed;
    private float _distanceSpeed;

    private IPlayerProvider _playerProvider = null!;

    public required VirtualCamera Lens { get; init; }

    /// The place of the camera: metres from the player, and above.
    public float Distance { get; init; } = 5.2f;
    public float Height { get; init; } = 2.6f;

    /// Degrees around the player, to either side. With 0 the camera stands exactly opposite the target.
    public float Turn { get; init; }

    /// Metres that the camera moves away for each metre between player and target; it then looks between the two. With 0 it looks straight
    /// at the target.
    public float Widening { get; init; }

    /// Whether the camera follows the player. The caller that locks the view may give another transform to follow.
    [JsonIgnore]
    public bool FollowsPlayer => _follow is null;

    public void Construct(IPlayerProvider playerProvider) => _playerProvider = playerProvider;

    public void Begin(Transform lookAt, Transform? follow)
    {
        _lookAt = lookAt;
        _follow = follow;
        Settle();
    }

    public void End() => _lookAt = _follow = null;

    /// Switched on without a lock, the camera looks at the player.
    protected override void OnEnabled()
    {
        if (Lens.LookAt is null)
            Settle();
    }

    protected override void OnLateFrame()
    {
        if (_follow is { IsAlive: true })
            Transform.Position = Vector3.Lerp(Transform.Position, _follow.Position, (FollowRate * Clock.Delta).Clamped01);
        else if (FollowsPlayer && _playerProvider.Unit is { IsExist: true, Body: var body })
            GoRound(body); // not if the followed object is gone before the lock ends: the camera then stays
    }

    private void Settle()
    {
        if (_follow is not null)
        {
            Transform.Position = _follow.Position;
            Lens.Follow = null;
            Lens.LookAt = _lookAt;
            return;
        }
        if (_playerProvider.Unit is not { IsExist: true, Body: var body })
            return;
        Lens.Follow = _player ??= new SceneObject("Player", Transform).Transform;
        Lens.LookAt = _aim ??= new SceneObject("Aim", Transform).Transform;
        _ahead = null;
        _look = _lookSpeed = Vector2.Zero;
        _turnSpeed = _pitchSpeed = _distanceSpeed = 0;
        if (CameraUtility.Main is { Transform: var picture } && Vector3.Distance(picture.Position, body.ColliderCenter) < Far)
            BeginWith(picture, body.ColliderCenter);
        else
            BeginBehind(body);
        GoRound(body);
    }

    /// Starts from the present view of the main camera.
    private void BeginWith(Transform picture, Vector3 player)
    {
        var way = player - picture.Position;
        Lens.Distance = way.Length();
        Lens.Yaw.Value = way.Flat.HasLength ? way.Heading : picture.Forward.Heading;
        Lens.Pitch.Value = -Rise(way);
        _look = Held(new(float.AngleBetween(Lens.Yaw.Value, picture.Forward.Heading), Rise(picture.Forward) - Rise(way)));
    }

    private void BeginBehind(IUnitBody body)
    {
        var way = WayToThing(body);
        Lens.Distance = Arm(way).Length();
        Lens.Yaw.Value = way.Flat.HasLength ? way.Heading : body.Forward.Heading;
        Lens.Pitch.Value = Rise(Arm(way));
    }

    private void GoRound(IUnitBody body)
    {
        var way = WayToThing(body);
        if (way.Flat.Length() > TooNear)
        {
            if (_ahead is null)
                _side = ChooseSide(body.ColliderCenter, way);
            _ahead = way.Heading + _side;
        }
        var arm = Arm(way);
        var yaw = Lens.Yaw.Value;
        var missing = Math.Clamp(float.AngleBetween(yaw, _ahead ?? yaw), -MostMissing, MostMissing);
        Lens.Yaw.Value = float.Smooth(yaw, yaw + missing, ref _turnSpeed, TurnSeconds, Clock.Delta);
        Lens.Pitch.Value = float.Smooth(Lens.Pitch.Value, Rise(arm), ref _pitchSpeed, TurnSeconds, Clock.Delta);
        Lens.Distance = float.Smooth(Lens.Distance, arm.Length(), ref _distanceSpeed, TurnSeconds, Clock.Delta);
        Look(body.ColliderCenter);
    }

    private void Look(Vector3 player)
    {
        var eye = player - Quaternion.Angles(Lens.Pitch.Value, Lens.Yaw.Value, 0) * Vector3.Forward * Lens.Distance;
        var wanted = Vector2.Zero;
        if (_lookAt is { IsAlive: true })
        {
            var way = _lookAt.Position - eye;
            wanted = new(float.AngleBetween(Lens.Yaw.Value, way.Heading), Rise(way) + Lens.Pitch.Value);
            wanted = Held(Widening > 0 ? wanted / 2 : wanted);
        }
        _look = new(
            float.Smooth(_look.X, wanted.X, ref _lookSpeed.X, LookSeconds, Clock.Delta),
            float.Smooth(_look.Y, wanted.Y, ref _lookSpeed.Y, LookSeconds, Clock.Delta)
        );
        // Set first: the other two are children of this transform and would move along.
        Transform.Position = eye;
        _player!.Position = player;
        _aim!.Position = eye + Quaternion.Angles(Lens.Pitch.Value - _look.Y, Lens.Yaw.Value + _look.X, 0) * Vector3.Forward * Lens.Distance;
    }

    private Vector3 WayToThing(IUnitBody body) => _lookAt is { IsAlive: true } ? _lookAt.Position - body.ColliderCenter : Vector3.Zero;

    /// From the middle of the player's body to the camera: metres along the ground, and up.
    private Vector3 Arm(Vector3 wayToThing) =>
        new(0, Height - Math.Clamp(wayToThing.Y * Stooping, 0, Height / 2), Distance + MathF.Min(wayToThing.Length(), Widest) * Widening);

    /// The nearer side, unless only that side has a wall.
    private float ChooseSide(Vector3 player, Vector3 way)
    {
        var side = MathF.CopySign(Turn, float.AngleBetween(way.Heading, Lens.Yaw.Value));
        return IsWallOn(side) && !IsWallOn(-side) ? -side : side;

        bool IsWallOn(float side) => Physics.Cast(new(player, -way.Flat.Normalized.Turned(side)), Arm(way).Z, Walls, out _);
    }

    private static Vector2 Held(Vector2 look) => new(Math.Clamp(look.X, -MostAside, MostAside), Math.Clamp(look.Y, -MostAbove, MostAbove));

    /// Degrees above the horizon.
    private static float Rise(Vector3 way) => float.Degrees(MathF.Atan2(way.Y, way.Flat.Length()));
}
