using Newtonsoft.Json;

namespace Korrin.Missions;

/// Finds its own place around the player, so that both the player and what is looked at are in the picture.
internal sealed class LockedView : SceneComponent
{
    private const float FromWalls = 0.3f;

    /// With a wall so near in the back it stands in that, a little above the shoulders: walls are drawn from one side alone.
    private const float Narrow = 2.2f;
    private const float Shoulders = 0.5f;

    /// The distance below which it has no say in where behind is.
    private const float TooNear = 2;

    /// The share of the way that it makes up in a second.
    private const float Haste = 5;

    /// Degrees below the middle of the picture where the player may be at most: what is looked at stands high, or far.
    private const float Lowest = 13;

    /// Metres between the two, beyond which the picture does not get wider.
    private const float Widest = 14;

    private static readonly Layers Walls = Layers.Of("stage", "Environment");

    private Transform? _lookAt;
    private Transform? _follow;
    private Transform? _aim;
    private Vector3 _behind;
    private float _turn;
    private IPlayerProvider _playerProvider = null!;

    public required VirtualCamera Lens { get; init; }

    /// The place of the camera: metres from the player, and above.
    public float Distance { get; init; } = 5.2f;
    public float Height { get; init; } = 2.6f;

    /// Degrees around the player; 0: on the far side of what is looked at.
    public float Turn { get; init; }

    /// Looks at the middle between the two from so many metres further away for each metre between them; 0: straight at the thing.
    public float Widening { get; init; }

    /// Whether it goes with the player: whoever locks the view may name a thing or a place instead.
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
        if (FindPlace() is { } place)
            Transform.Position = Vector3.Lerp(Transform.Position, place, (Haste * Clock.Delta).Clamped01);
        Aim();
    }

    private void Settle()
    {
        _behind = Vector3.Zero;
        _turn = Turn;
        if (FindPlace() is { } place)
            Transform.Position = place;
        _aim ??= new SceneObject("Aim", Transform).Transform;
        Lens.LookAt = _follow is null ? _aim : _lookAt;
        Aim();
    }

    private void Aim()
    {
        if (_aim is null || _playerProvider.Unit is not { IsExist: true, Body: var body })
            return;
        if (_lookAt is not { IsAlive: true })
        {
            _aim.Position = body.ColliderCenter;
            return;
        }
        if (Widening > 0)
        {
            _aim.Position = Middle(body);
            return;
        }
        var eye = Transform.Position;
        var there = _lookAt.Position - eye;
        var here = body.ColliderCenter - eye;
        var rise = MathF.Min(Rise(there), Rise(here) + float.DegreesToRadians(Lowest));
        _aim.Position = there.Flat.HasLength
            ? eye + (there.Flat.Normalized * MathF.Cos(rise) + Vector3.Up * MathF.Sin(rise)) * there.Length()
            : _lookAt.Position;

        static float Rise(Vector3 way) => MathF.Atan2(way.Y, way.Flat.Length());
    }

    private Vector3 Middle(IUnitBody body) =>
        body.ColliderCenter + ((_lookAt!.Position - body.ColliderCenter) / 2).ClampMagnitude(0, Widest / 2);

    private Vector3? FindPlace()
    {
        if (_follow is { IsAlive: true })
            return _follow.Position;
        if (_playerProvider.Unit is not { IsExist: true, Body: var body })
            return null;
        var away = _lookAt is { IsAlive: true } ? (body.Position - _lookAt.Position).Flat : Vector3.Zero;
        var isFresh = _behind == Vector3.Zero;
        if (away.Length() > TooNear || isFresh)
            _behind = away.HasLength ? away.Normalized : -body.Forward;
        if (isFresh && Turn != 0 && IsWallNear(body, Arm(body)))
            _turn = -Turn;
        var eye = body.ColliderCenter;
        var arm = Arm(body);
        var length = arm.Length();
        if (!Physics.Cast(new(eye, arm.Normalized), length, Walls, out var wall))
            return eye + arm;
        return wall.Distance < Narrow
            ? eye + arm.Flat.Normalized * Distance + Vector3.Up * Shoulders
            : eye + arm.Normalized * (wall.Distance - FromWalls);
    }

    private static bool IsWallNear(IUnitBody body, Vector3 arm) =>
        Physics.Cast(new(body.ColliderCenter, arm.Normalized), arm.Length(), Walls, out _);

    private Vector3 Arm(IUnitBody body)
    {
        var aside = Quaternion.Angles(0, _turn, 0) * _behind;
        if (Widening <= 0 || _lookAt is not { IsAlive: true })
            return aside * Distance + Vector3.Up * Height;
        var toMiddle = Middle(body) - body.ColliderCenter;
        return toMiddle + aside * (Distance + toMiddle.Length() * 2 * Widening) + Vector3.Up * Height;
    }
}
