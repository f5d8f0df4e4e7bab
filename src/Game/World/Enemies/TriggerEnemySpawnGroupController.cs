using R3;

namespace Korrin.World;

/// Creates a group when the player comes near, and the next one only after `RestoreDelay` and when nobody fights the last one. There are no
/// groups during missions of the story, nor near the place where the story continues, because it would interrupt the fight. Quiet places
/// are avoided, too.
public sealed class TriggerEnemySpawnGroupController : AbstractSpawnGroupController
{
    private PlayerDetector _detector = null!;
    private IPointsOfInterestStorage _points = null!;
    private QuietPlaces _quietPlaces = null!;
    private readonly CoroutineContainer _restoreRoutine = new();
    private IDisposable? _storyListener;
    private bool _isInStory;

    public float DetectPlayerRadius { get; init; } = 2;

    /// The least number of seconds from the appearance of one group to that of the next.
    public float RestoreDelay { get; init; } = 180;
    public IReadOnlyList<EnemySpawnGroupPresetId> PresetIdSet { get; init; } = [];

    private bool IsGoalNear =>
        _points
            .GetAll()
            .OfType<MissionPointOfInterest>()
            .Any(goal =>
                goal is { IndicatorType: IndicatorType.ReachPoint, IsBesideStory: false }
                && Vector3.Distance(goal.PositionProvider.PurePosition, Transform.Position) < DetectPlayerRadius
            );

    public void Construct(
        IPlayerProvider playerProvider,
        IGameplayActivityProvider activities,
        IPointsOfInterestStorage points,
        QuietPlaces quietPlaces
    )
    {
        _points = points;
        _quietPlaces = quietPlaces;
        _storyListener = activities.GetIsRunningState(GameplayActivityType.MainQuests).Subscribe(StepAside);
        _detector = new(Transform, DetectPlayerRadius, playerProvider);
        _detector.OnPlayerEnter += PlayerDetected;
    }

    protected override EnemySpawnGroupPresetId ChoosePreset() => RandomUtility.GetRandom(PresetIdSet);

    protected override void OnEnabled() => _detector.Activate();

    protected override void OnDisabled() => _detector.Deactivate();

    protected override void OnGone()
    {
        _storyListener?.Dispose();
        _restoreRoutine.Stop();
        base.OnGone();
    }

    private void StepAside(bool isInStory)
    {
        _isInStory = isInStory;
        if (isInStory)
            Despawn();
    }

    private void PlayerDetected(IUnit player)
    {
        if (_isInStory || IsGoalNear || _quietPlaces.IsQuiet(Transform.Position))
            return;
        _restoreRoutine.Start(AwaitNext());
        SceneObject.IsActive = false;
        SpawnGroup();
    }

    private Routine AwaitNext()
    {
        yield return Wait.Seconds(RestoreDelay);
        yield return Wait.While(IsFighting);
        SceneObject.IsActive = true;
    }

    private bool IsFighting() => SpawnedUnits.Any(foe => foe is { IsExist: true, State: { IsDead: false, HasAgro: true } });
}
