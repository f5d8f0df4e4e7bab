namespace Korrin.Missions;

/// Keeps behind the player, on the far side of what is looked at, so that both are in the picture.
internal sealed class LockedView : SceneComponent
{
    /// Metres behind whom it follows, above, and from walls.
    private const float Distance = 5.2f, Height = 2.6f, FromWalls = 0.3f;
    /// So near, it has no say in where behind is.
    private const float TooNear = 2;
    /// The share of the way that it makes up in a second.
    private const float Haste = 5;

    private static readonly Layers Walls = Layers.Of("stage", "Environment");

    private Transform? _lookAt, _follow;
    private Vector3 _behind;

    public required IPlayerProvider PlayerProvider { get; init; }

    public void Begin(Transform lookAt, Transform? follow)
    {
        (_lookAt, _follow, _behind) = (lookAt, follow, Vector3.Zero);
        if (FindPlace() is { } place) Transform.Position = place;
    }

    protected override void OnLateFrame()
    {
        if (FindPlace() is { } place) Transform.Position = Vector3.Lerp(Transform.Position, place, (Haste * Clock.Delta).Clamped01);
    }

    private Vector3? FindPlace()
    {
        if (_follow is { IsAlive: true }) return _follow.Position;
        if (_lookAt is not { IsAlive: true } || PlayerProvider.Unit is not { IsExist: true, Body: var body }) return null;
        var away = (body.Position - _lookAt.Position).Flat;
        if (away.Length() > TooNear || _behind == Vector3.Zero) _behind = away.HasLength ? away.Normalized : -body.Forward;
        var (eye, arm) = (body.ColliderCenter, _behind * Distance + Vector3.Up * Height);
        var length = arm.Length();
        return eye + arm.Normalized * (Physics.Cast(new(eye, arm.Normalized), length, Walls, out var wall) ? MathF.Max(0, wall.Distance - FromWalls) : length);
    }
}
