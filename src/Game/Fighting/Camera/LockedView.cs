namespace Korrin.Missions;

/// Keeps behind the player, on the far side of what is looked at, so that both are in the picture.
internal sealed class LockedView : SceneComponent
{
    /// Metres behind whom it follows, above, and from walls.
    private const float Distance = 5.2f;
    private const float Height = 2.6f;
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

    private static readonly Layers Walls = Layers.Of("stage", "Environment");

    private Transform? _lookAt;
    private Transform? _follow;
    private Transform? _aim;
    private Vector3 _behind;

    public required IPlayerProvider PlayerProvider { get; init; }

    /// Whether it goes with the player: whoever locks the view may name a thing or a place instead.
    public bool FollowsPlayer => _follow is null;

    /// Answers what the camera has to look at.
    public Transform Begin(Transform lookAt, Transform? follow)
    {
        _lookAt = lookAt;
        _follow = follow;
        _behind = Vector3.Zero;
        if (FindPlace() is { } place)
            Transform.Position = place;
        if (follow is not null)
            return lookAt;
        _aim ??= new SceneObject("Aim", Transform).Transform;
        Aim();
        return _aim;
    }

    protected override void OnLateFrame()
    {
        if (FindPlace() is { } place)
            Transform.Position = Vector3.Lerp(Transform.Position, place, (Haste * Clock.Delta).Clamped01);
        Aim();
    }

    private void Aim()
    {
        if (_aim is null || _lookAt is not { IsAlive: true } || PlayerProvider.Unit is not { IsExist: true, Body: var body })
            return;
        var eye = Transform.Position;
        var (there, here) = (_lookAt.Position - eye, body.ColliderCenter - eye);
        var rise = MathF.Min(Rise(there), Rise(here) + float.DegreesToRadians(Lowest));
        _aim.Position = there.Flat.HasLength
            ? eye + (there.Flat.Normalized * MathF.Cos(rise) + Vector3.Up * MathF.Sin(rise)) * there.Length()
            : _lookAt.Position;

        static float Rise(Vector3 way) => MathF.Atan2(way.Y, way.Flat.Length());
    }

    private Vector3? FindPlace()
    {
        if (_follow is { IsAlive: true })
            return _follow.Position;
        if (_lookAt is not { IsAlive: true } || PlayerProvider.Unit is not { IsExist: true, Body: var body })
            return null;
        var away = (body.Position - _lookAt.Position).Flat;
        if (away.Length() > TooNear || _behind == Vector3.Zero)
            _behind = away.HasLength ? away.Normalized : -body.Forward;
        var (eye, arm) = (body.ColliderCenter, _behind * Distance + Vector3.Up * Height);
        var length = arm.Length();
        if (!Physics.Cast(new(eye, arm.Normalized), length, Walls, out var wall))
            return eye + arm;
        return wall.Distance < Narrow
            ? eye + _behind * Distance + Vector3.Up * Shoulders
            : eye + arm.Normalized * (wall.Distance - FromWalls);
    }
}
