/*
 * Keeps one zip target up to date along the camera's aim. SearchPointForZipping rescores the
 * current handle, sweeps a capsule for others and lets ChooseHandle take the lowest score. If that
 * yields nothing, HasLockedPoint decides whether the earlier target stays. The result is spread
 * over HasZipPoint, IsEnemyZipPoint and CurrentZipPoint; the last two may be outdated while
 * HasZipPoint is false.
 */
namespace Korrin.World;

/// Zips go to the handle that is least off the aim. The one that was chosen stays until another is clearly better.
public sealed partial class WebPositionProvider
{
    private const float WidestAngle = 90;

    /// Larger than the number of hits along any ray, because the nearest hit may be reported last.
    private readonly Hit[] _zipCastHits = new Hit[64];
    private WebHandle? _currentWebHandle;

    public bool HasZipPoint { get; private set; }
    public bool IsEnemyZipPoint { get; private set; }
    public (Vector3 Point, Transform? Followed, WebHandle? Handle) CurrentZipPoint { get; private set; }

    /// <summary>
    /// Handle and point remain, but without the flag the old handle also loses its bonus in
    /// ChooseHandle.
    /// </summary>
    public void ClearCurrentZipPoint() => HasZipPoint = false;

    public void SearchPointForZipping(IUnitBody player)
    {
        // Without a camera the previous result stays as it is.
        if (cameraManager.MainCamera?.Transform is not { } camera)
            return;
        var toPlayer = player.Position - camera.Position;
        // The aim starts beside the player, not at the camera, so handles between the two are left
        // out. With the player 5 ahead of the camera and a MinCastDistance of 1, it starts 6 ahead
        // of the camera.
        var aim = new Ray(
            camera.Position + camera.Forward * (Vector3.Dot(camera.Forward, toPlayer) + config.MinCastDistance),
            camera.Forward
        );
        // This has to come first: it drops the flag for a handle that no longer lives, and the
        // steps below use the current handle on the strength of that flag.
        var currentScore = UpdateCurrentPoint(aim);

        var count = FindHandles(aim, camera, player.IsGrounded ? config.GroundedAimScale : 1);
        if (count == 0)
        {
            HasZipPoint = !IsMissionCarGone(aim) && HasLockedPoint(player, currentScore);
            return;
        }

        var (handle, point) = ChooseHandle(aim, _zipCastHits.AsSpan(0, count), player);
        if (handle is null)
        {
            HasZipPoint = HasLockedPoint(player, currentScore);
            return;
        }
        _currentWebHandle = handle;
        // Only fixed handles give a transform to follow; for others the point is a spot on the
        // collider.
        CurrentZipPoint = (point, handle.IsFixed ? handle.Transform : null, handle);
        HasZipPoint = true;
        IsEnemyZipPoint = handle.IsEnemy;
    }

    /// Updates the current point and returns its distance off the aim.
    private float UpdateCurrentPoint(Ray aim)
    {
        if (!_currentWebHandle.IsAlive)
            HasZipPoint = false;
        if (!HasZipPoint)
            return float.MaxValue;
        // A fixed handle may move, so its position is read anew. Other handles keep the point that
        // was chosen on them.
        if (_currentWebHandle!.IsFixed)
            CurrentZipPoint = CurrentZipPoint with { Point = _currentWebHandle.Position };
        return ScoreOf(CurrentZipPoint.Point, aim) + _currentWebHandle.ExtraCompensation;
    }

    private int FindHandles(Ray aim, Transform camera, float width)
    {
        var radius = config.CastSphereRadius * width;
        // The height includes both round ends. A radius of 0.5, a height of 1 and a width of 2
        // give a radius of 1 and a total height of 4.
        var height = config.CastCapsuleHeight * width + 2 * radius;
        var middle = aim.Origin + camera.Up * config.CastCapsuleVerticalOffset * width;
        // The sweep covers the longer of two ranges, so IsAvailable has to reject distant handles
        // that are not mission cars. The hits stay in the shared buffer until the next sweep.
        return Physics.Sweep(
            Shape.Capsule(radius, height),
            new(middle, aim.Direction),
            MathF.Max(config.MaxCastDistance, carChaseConfiguration.MissionCarSearchDistance),
            new(config.CastLayerMask, HitsTriggers: true),
            _zipCastHits,
            camera.Rotation
        );
    }

    private (WebHandle? Handle, Vector3 Point) ChooseHandle(Ray aim, ReadOnlySpan<Hit> hits, IUnitBody player)
    {
        (WebHandle? Handle, Vector3 Point, float Score) best = (null, Vector3.Zero, float.MaxValue);
        foreach (var hit in hits)
        {
            if (hit.Collider!.Find<WebHandle>() is not { } handle || !IsAvailable(handle, hit.Distance))
                continue;
            // A hit at distance 0 is measured from half the cast radius ahead, so that the probe
            // still lies in front of the origin.
            var point = handle.IsFixed
                ? handle.Position
                : handle.Collider!.ClosestPoint(
                    aim.Origin + aim.Direction * (hit.Distance == 0 ? config.CastSphereRadius / 2 : hit.Distance)
                );
            // Handles too close along the aim are ignored, except enemies.
            if (!handle.IsEnemy && Vector3.Dot(point - aim.Origin, aim.Direction) <= config.IgnoreZipPointsDistance)
                continue;

            // From the ground, points beside the aim count only above the head. Otherwise a car would win while the player looks up at a
            // roof.
            var aside = ScoreOf(point, aim);
            if (player.IsGrounded && aside > config.CastSphereRadius && point.Y < HeadOf(player).Y)
                continue;

            // Lower is better. A fixed handle 2 off the aim, with an extra of 0.5 and a fixed
            // bonus of 1, scores 1.5. If it is the current one and the tolerance is 0.5, it scores
            // 1, and a rival has to get below that.
            var score = aside + handle.ExtraCompensation - (handle.IsFixed ? config.FixedPointCompensation : 0);
            if (HasZipPoint && handle == _currentWebHandle)
                score -= config.Tolerance;
            // The ray for a free path is cast only for a handle that would win. Points at 90
            // degrees or more score float.MaxValue, which ordinary bonuses are too small to
            // change, so they cannot win.
            if (score < best.Score && CanZipToPoint(point, player))
                best = (handle, point, score);
        }
        return (best.Handle, best.Point);
    }

    /// <summary>
    /// Without a unit configuration all handle types are allowed.
    /// </summary>
    private bool IsAvailable(WebHandle handle, float distance) =>
        handle.IsAvailableForZipping
        && !(handle.IsEnemy && handle.Find<IUnit>(In.Parents) is { State.IsDead: true })
        && (distance <= config.MaxCastDistance || handle.Type == WebHandleType.MissionCar)
        && (_unitConfig is null || _unitConfig.AvailableHandleTypes.Contains(handle.Type));

    private bool IsMissionCarGone(Ray aim) =>
        HasZipPoint
        && _currentWebHandle is { IsFixed: true, Type: WebHandleType.MissionCar } car
        && Vector3.Distance(aim.Origin, car.Position) + car.Radius > carChaseConfiguration.MissionCarSearchDistance + config.LockedDistance;

    /// <summary>
    /// The earlier target stays only while it is near enough to the aim and the way to it is free.
    /// Without a target the score is float.MaxValue.
    /// </summary>
    private bool HasLockedPoint(IUnitBody player, float currentScore)
    {
        if (!HasZipPoint || currentScore > config.LockedDistance || !CanZipToPoint(CurrentZipPoint.Point, player))
            return false;
        IsEnemyZipPoint = _currentWebHandle!.IsEnemy;
        return true;
    }

    private bool CanZipToPoint(Vector3 point, IUnitBody player)
    {
        var head = HeadOf(player);
        return !Physics.Cast(new(head, point - head), Vector3.Distance(head, point), config.EnvironmentLayerMask, out _);
    }

    /// Metres off the aim.
    private static float ScoreOf(Vector3 point, Ray aim)
    {
        var way = point - aim.Origin;
        var angle = Vector3.Angle(way, aim.Direction);
        // The tangent punishes wide angles more than the true distance from the line would: a
        // point 10 away scores 10 at 45 degrees and about 17.3 at 60. From 90 degrees on the
        // tangent is of no use, hence the maximum.
        return angle < WidestAngle ? way.Length() * MathF.Tan(float.Radians(angle)) : float.MaxValue;
    }
}
