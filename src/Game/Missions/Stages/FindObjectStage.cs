namespace Korrin.Missions;

/// A guide leads the player to something hidden and waits when the player falls behind. Distances are metres.
public sealed record FindObjectStageConfig : AbstractMissionStageConfig
{
    /// Places on the way. Between them the guide uses the navigation.
    public IReadOnlyList<PositionId> Way { get; init; } = [];
    public required PositionId StartPoint { get; init; }
    public required PositionId TargetPoint { get; init; }

    /// Metres within which the player has to come to start.
    public float AcceptDistance { get; init; } = 5;

    /// Metres beyond which the player has to start again.
    public float FailDistance { get; init; } = 70;
    public float DistanceToStopMove { get; init; } = 14;

    /// How near both have to be to the hidden thing, and for how many seconds.
    public float DistanceToComplete { get; init; } = 5;
    public float WaitOnTargetDuration { get; init; } = 0.6f;
    public float FollowObjectSpeed { get; init; } = 9;
    public required GameObjectAssetId FollowedObjectId { get; init; }
    public required GameObjectAssetId HidedObjectId { get; init; }

    /// Whether the guide has a mark from the beginning. A secret has one only while the player follows it.
    public bool ShowIndicator { get; init; }
    public override PositionId? EndsAt => TargetPoint;
    public override string StageName => "Follow target which reveal object.";
}

public sealed class FindObjectStage(FindObjectStageConfig config, BaseMissionStageServicesContainer services, IRewardSpawner rewardSpawner)
    : AbstractMissionStage<FindObjectStageConfig>(config, services)
{
    /// Metres by which the ground may rise or fall from one step to the next.
    private const float Step = 1.5f;

    /// Metres between the player and the middle of the hidden thing.
    private const float Elbow = 1.4f;

    private readonly CoroutineContainer _hunt = new();
    private readonly List<Vector3> _way = [];
    private FollowObjectController? _guide;
    private HiddenObjectController? _hidden;
    private int _next;

    protected override IEnumerable<IFailMissionStageListenerConfig> DefaultFailConfigs => [];

    private float PlayerDistance =>
        Player is { } player ? Vector3.Distance(player.Body.Position, _guide!.Transform.Position) : float.MaxValue;

    protected override Task OnPrepareAsync(CancellationToken cancellationToken)
    {
        _guide = SpawnObject(Config.FollowedObjectId, Positions.Get(Config.StartPoint)).Get<FollowObjectController>();
        _hidden = SpawnObject(Config.HidedObjectId, Positions.Get(Config.TargetPoint), isActive: false).Get<HiddenObjectController>();
        return Task.CompletedTask;
    }

    protected override void OnEnter() => _hunt.Start(Hunt());

    protected override void OnExit(MissionStageProgressResponse response)
    {
        _hunt.Stop();
        if (_guide is { IsAlive: true } guide)
            Services.GameObjectFactory.Destroy(guide.SceneObject);
        _guide = null;
    }

    protected override Task OnDestroyAsync(MissionClearReason clearReason, CancellationToken cancellationToken)
    {
        OnExit(default);
        // The found object stays until the player no longer sees it.
        if (_hidden is { IsAlive: true } hidden)
        {
            if (clearReason == MissionClearReason.Complete)
                hidden.SceneObject.Add(new LeavesUnseen());
            else
                Services.GameObjectFactory.Destroy(hidden.SceneObject);
        }
        _hidden = null;
        return Task.CompletedTask;
    }

    private Routine Hunt()
    {
        while (true)
        {
            ComeBack();
            while (PlayerDistance > Config.AcceptDistance)
                yield return Wait.Frame;
            if (_way.Count == 0)
                FindWay();
            ShowMark();
            var waited = 0f;
            while (PlayerDistance < Config.FailDistance && waited < Config.WaitOnTargetDuration)
            {
                var isFollowed = PlayerDistance <= Config.DistanceToStopMove;
                if (isFollowed)
                    Walk();
                _guide!.SetMoving(isFollowed && _next < _way.Count);
                waited = isFollowed && IsFound() ? waited + Clock.Delta : 0;
                yield return Wait.Frame;
            }
            if (waited >= Config.WaitOnTargetDuration)
                break;
            DevLogs.Log("Riddle: Reset find object riddle");
        }
        Mark.Hide();
        MakeRoom();
        // The player may quit before the thing has risen.
        rewardSpawner.SpawnDefaultRewardAtPosition(
            _hidden!.Transform.Position,
            Once(Config.TargetPoint),
            delay: _guide!.HideDuration + _hidden.RevealDuration
        );
        DeedDone();
        yield return Wait.For(_guide.HideAnimation());
        MakeRoom();
        yield return Wait.For(_hidden.RevealAnimation());
        IsStageComplete = true;
    }

    /// A player who caught up with the guide stands on the very spot where the hidden thing rises.
    private void MakeRoom()
    {
        if (Player is not { } player)
            return;
        var hidden = _hidden!.Transform;
        var aside = (hidden.Position - player.Body.Position).Flat;
        if (aside.Length() < Elbow)
            hidden.Position = OnGround(
                hidden.Position + (aside.HasLength ? aside.Normalized : player.Body.Forward.Flat) * (Elbow - aside.Length())
            );
    }

    private void ComeBack()
    {
        _next = 0;
        _guide!.Transform.Apply(Positions.Get(Config.StartPoint));
        _guide.SetMoving(false);
        _hidden!.Hide();
        if (Config.ShowIndicator)
            ShowMark();
        else
            Mark.Hide();
    }

    private void ShowMark() =>
        Mark.Show(
            true,
            () =>
                new MissionPointOfInterest(
                    new PointOfInterestTransformPositionProvider(_guide!.Transform, Vector3.Up),
                    IndicatorType.ReachPoint
                )
        );

    private bool IsFound() => Player is { } player && IsNear(_guide!.Transform.Position) && IsNear(player.Body.Position);

    private bool IsNear(Vector3 place) => Vector3.DistanceSquared(place, _hidden!.Transform.Position) <= Config.DistanceToComplete.Sqr();

    private void Walk()
    {
        if (_next >= _way.Count)
            return;
        var guide = _guide!.Transform;
        var next = _way[_next] with { Y = guide.Position.Y };
        var ahead = next - guide.Position;
        if (!ahead.IsZero())
            guide.Rotation = Quaternion.Slerp(guide.Rotation, Quaternion.Look(ahead), (Clock.Delta * 10).Clamped01);
        guide.Position = OnGround(Vector3.MoveTowards(guide.Position, next, Config.FollowObjectSpeed * Clock.Delta));
        if (ahead.Length() < 0.05f)
            _next++;
    }

    /// The point on the ground: between two corners of the route there may be steps and dunes.
    private static Vector3 OnGround(Vector3 place) => Ground.At(place, Step, Step * 2);

    /// Finds the route only when the player is there: from far away the navigation data of the whole way would have to be built at once.
    private void FindWay()
    {
        var from = Positions.Get(Config.StartPoint).Position;
        var route = new Route();
        foreach (var place in Config.Way.Append(Config.TargetPoint))
        {
            var to = Positions.Get(place).Position;
            if (Navigation.FindRoute(from, to, Areas.All, route) == RouteStatus.None)
                _way.Add(to);
            else
                for (var i = 1; i < route.Corners.Length; i++)
                    _way.Add(route.Corners[i]);
            from = to;
        }
    }
}

/// The guide, who disappears when the thing is found.
public sealed class FollowObjectController : SceneComponent
{
    public required Transform ViewRoot { get; init; }

    /// The animator's parameter for walking.
    public string WalkParameter { get; init; } = "MoveForward";
    public Curve HideCurve { get; init; } = new(new(0, 0), new(1, 1));
    public float HideDuration { get; init; } = 1;
    public Vector3 HidePosition { get; init; } = Vector3.Down;

    /// Plays the guide's walking or waiting animation.
    public void SetMoving(bool isMoving) => Find<Animator>(In.Children)?.Set(WalkParameter, isMoving ? 1f : 0f);

    public Routine HideAnimation()
    {
        SetMoving(false);
        var from = ViewRoot.LocalPosition;
        yield return Wait.For(
            CoroutineExtention.StartLerp(
                HideDuration,
                share => ViewRoot.LocalPosition = Vector3.Lerp(from, HidePosition, HideCurve.At(share))
            )
        );
        ViewRoot.SceneObject.IsActive = false;
    }
}

/// The hidden thing, which rises from the ground when it is found.
public sealed class HiddenObjectController : SceneComponent
{
    public required Transform View { get; init; }
    public Vector3 StartPosition { get; init; } = Vector3.Down;
    public Vector3 FinishPosition { get; init; }
    public float RevealDuration { get; init; } = 0.8f;
    public Curve RevealCurve { get; init; } = new(new(0, 0), new(1, 1));
    public DesignerActions RevealActions { get; init; } = new();

    public void Hide() => SceneObject.IsActive = false;

    public Routine RevealAnimation()
    {
        View.LocalPosition = StartPosition;
        SceneObject.IsActive = true;
        yield return Wait.For(
            CoroutineExtention.StartLerp(
                RevealDuration,
                share => View.LocalPosition = Vector3.Lerp(StartPosition, FinishPosition, RevealCurve.At(share))
            )
        );
        View.LocalPosition = FinishPosition;
        RevealActions.Run();
    }
}
