namespace Korrin.Units;

/// Searches for a path at intervals and walks along it.
public sealed class NavMeshMovement(IUnit unit, UnitsSpacing? spacing = null) : IAIMovement
{
    /// Metres within which a corner counts as reached.
    private const float CornerReach = 0.32f;

    /// Metres to the end of a path that does not lead to the goal. It is generous, because other units may already stand there.
    private const float StrandedReach = 1.5f;

    /// Metres moved since the last update from which the unit must have been thrown or leapt, so that it needs a new path.
    private const float Leap = 2;

    /// The greatest distance in metres between the end of the path and the goal.
    private const float EndReach = 0.5f;

    /// Metres beyond which an enemy walks straight ahead. The search for a path to a hero in another district would cover the whole city.
    private const float FoeReach = 256;

    /// Seconds between two searches for a moving target.
    private const float FollowSeconds = 0.2f;

    /// Seconds until the next search after a failure.
    private const float RetrySeconds = 0.5f;

    /// Seconds between two searches in all other cases.
    private const float MaxTimeToReachPoint = 3;

    private static readonly Areas DefaultMask = Areas.Of("Walkable", "Road");
    private static readonly Areas SpawnMask = Areas.Of("Walkable", "Road", "SpawnZone");

    private readonly NavigationMap _map = NavMeshUtility.HumanoidMap;
    private readonly Route _path = new();
    private Func<bool>? _isSpawn;
    private Vector3 _end;
    private Vector3 _wasAt;
    private double _searchedAt = double.NegativeInfinity;
    private int _corner;

    public ReadOnlySpan<Vector3> Path => _path.Corners;
    public bool IsPathComplete => _path.Status == RouteStatus.Complete;
    public bool IsLost { get; private set; }

    public bool IsStranded => _path.Status == RouteStatus.Partial && IsNear(_path.Corners[^1], unit.Body.Position, StrandedReach);

    private Areas Mask => _isSpawn?.Invoke() == true ? SpawnMask : DefaultMask;

    public void SetIsSpawnState(Func<bool> isSpawn) => _isSpawn = isSpawn;

    public Vector3 ValidatePoint(Vector3 point) => TryFindGround(point, out var ground) ? ground : point;

    public bool IsOpen(Vector3 from, Vector3 to) => !_map.Cast(from, to, Mask, out _);

    public Vector3 GetDirection(Vector3 destinationPoint) => (destinationPoint - unit.Body.Position).Flat.Normalized;

    public void StopMovement() => unit.Movement.StopMove();

    public void Move(Vector3 position, bool isRun) => MoveAndLook(position, position, isRun);

    public void MoveAndLook(Vector3 position, Vector3 lookTarget, bool isRun)
    {
        if (unit.Body is not { IsExist: true } body)
            return;
        var way = (GetNextAgentPosition(position) - body.Position).FromAbove;
        var direction = spacing?.GiveWay(unit, way) ?? way.Normalized;
        var look = lookTarget == position && direction != Vector2.Zero ? direction : (lookTarget - body.Position).FromAbove;
        unit.Movement.MoveAndLook(direction, look, isRun);
    }

    public Vector3 GetNextAgentPosition(Vector3 targetPosition)
    {
        var position = unit.Body.Position;
        if (NeedsSearch(targetPosition) || !IsNear(_wasAt, position, Leap))
            Search(targetPosition);
        _wasAt = position;
        // A unit that is not on the known ground, for example on a car or a stall, walks straight ahead and gets down.
        if (IsLost)
            return targetPosition;
        var corners = _path.Corners;
        while (_corner < corners.Length - 1 && IsNear(corners[_corner], position, CornerReach))
            _corner++;
        return _corner < corners.Length ? corners[_corner] : position;
    }

    private bool NeedsSearch(Vector3 target) =>
        (Clock.Now - _searchedAt) switch
        {
            >= MaxTimeToReachPoint => true,
            >= RetrySeconds when _path.Status == RouteStatus.None => true,
            >= FollowSeconds => !IsNear(_end, target, EndReach),
            _ => false,
        };

    private void Search(Vector3 target)
    {
        _searchedAt = Clock.Now;
        _end = target;
        _corner = 1;
        var start = Vector3.Zero;
        IsLost =
            unit.Team == UnitTeam.Enemy && !IsNear(unit.Body.Position, target, FoeReach) || !TryFindGround(unit.Body.Position, out start);
        if (IsLost)
            _path.Clear();
        else
            _map.FindRoute(start, ValidatePoint(target), Mask, _path);
    }

    private bool TryFindGround(Vector3 point, out Vector3 ground) => _map.TryFindPoint(point, _map.WalkerHeight * 2, Mask, out ground);

    private static bool IsNear(Vector3 one, Vector3 other, float reach) => (one - other).Flat.LengthSquared() <= reach * reach;
}
