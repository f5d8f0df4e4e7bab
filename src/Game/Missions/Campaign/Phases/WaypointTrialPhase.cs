namespace Korrin.Missions.Campaign;

/// A course of rings. It has no time limit of its own; phases beside it may set one.
public sealed record WaypointTrialPhaseConfig : IPhaseConfig
{
    public IReadOnlyList<SpawnPointId> Waypoints { get; init; } = [];
    public required GameObjectAssetId RingAssetId { get; init; }
    public RingCourseLook Look { get; init; } = new();
}

public sealed class WaypointTrialPhase(
    WaypointTrialPhaseConfig config,
    RingCourse course,
    ISpawnPointsProvider spawnPoints,
    IAssetDatabase assets,
    IUiNotificationService notifications,
    IPointsOfInterestStorage points
) : AbstractPhase<WaypointTrialPhaseConfig>(config)
{
    private const string Done = "challenge/Done";
    private const float Cheer = 2.5f; // seconds

    /// The course marks its rings itself. This invisible mark only gives the task its place.
    private readonly PointMark _place = new(points);
    private readonly PointOfInterestDynamicPositionProvider _next = new(default, default);
    private int _passed;

    /// The index of the next ring, which is the number of passed rings.
    protected override IReadOnlyDictionary<string, object> GetPhaseDetails() => new Dictionary<string, object> { ["RingId"] = _passed };

    protected override Routine OnPrepare()
    {
        course.Prepare(
            assets.GetGameObject(Config.RingAssetId),
            Config.Waypoints.Select(point => spawnPoints.Get(point).Transform.Place),
            Config.Look
        );
        yield break;
    }

    protected override void OnEnter()
    {
        course.OnPassed += Tell;
        course.Enter(() => Complete(false));
        LeadOn();
        if (course.Count == 0)
            Complete();
    }

    protected override void OnExit()
    {
        course.OnPassed -= Tell;
        course.Clear();
        _place.Hide();
    }

    /// Also removes the rings when the player has given up before the start.
    protected override Routine OnClear()
    {
        course.Clear();
        yield break;
    }

    private void LeadOn()
    {
        _next.Position = course.Next ?? _next.Position;
        if (!_place.IsShown)
            _place.Show(new MissionPointOfInterest(_next, IndicatorType.ReachPoint, showBeacon: false, showIndicator: false));
    }

    private void Tell(int passed)
    {
        _passed = passed;
        SetProgress((float)passed / course.Count);
        LeadOn();
        if (passed < course.Count)
            return;
        notifications.ShowNotificationAsync(Done, default, Cheer).Forget();
        Complete();
    }
}
