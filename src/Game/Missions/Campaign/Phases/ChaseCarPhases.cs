namespace Korrin.Missions.Campaign;

/// The car that the phases of one chase share. It drives from the first call of Begin on.
public sealed class CarChase
{
    private ChasedCar? _car;

    public ChasedCar Begin(Vector3 near) => _car ??= Scenes.Find<CityTraffic>()!.Chase(near);

    /// Removes the car from the mission and returns it to the traffic.
    public void End()
    {
        if (_car is { IsAlive: true } car)
            car.SceneObject.Destroy();
        _car = null;
    }
}

/// The hints for a player who has the car within reach for the first time. Time slows down meanwhile.
public sealed record ChaseCarTutorial
{
    /// The way onto the roof, for the heroes who have learnt it, and the way to stop the car from outside.
    public required KeyHint Zip { get; init; }
    public required KeyHint Destroy { get; init; }
    public IReadOnlyList<CharacterId> AvailableCharacters { get; init; } = [];

    /// Real seconds in which time slows down, stays slow, and comes back.
    public float TimeFreezeDuration { get; init; } = 0.25f;
    public float ReadingDuration { get; init; } = 2.5f;
    public float TimeUnfreezeDuration { get; init; } = 0.3f;
    public float TimeScale { get; init; } = 0.15f;
}

public abstract record ChaseCarPhaseConfig : IPhaseConfig
{
    public required CarChase Chase { get; init; }

    /// The place near which the car appears.
    public required SpawnPointId Near { get; init; }

    public static IPointOfInterest MarkOf(ChasedCar car) =>
        new MissionPointOfInterest(new PointOfInterestTransformPositionProvider(car.Transform, Vector3.Up * 3), IndicatorType.ChaseEnemy);
}

/// Completes when the hero stands on the roof, in whichever way.
public sealed record ZipToChaseCarPhaseConfig : ChaseCarPhaseConfig
{
    public ChaseCarTutorial? Tutorial { get; init; }
}

public sealed class ZipToChaseCarPhase(
    ZipToChaseCarPhaseConfig config,
    ISpawnPointsProvider spawnPoints,
    IPlayerProvider playerProvider,
    IPointsOfInterestStorage pointsOfInterest,
    ICarChaseMissionConfiguration carChase,
    IWindowProvider windows,
    ITimeScaleService timeScale,
    IHeroesSquadService squad
) : AbstractPhase<ZipToChaseCarPhaseConfig>(config)
{
    /// Seconds for which the hints stay when time goes on.
    private const float Reminder = 4;

    private readonly CoroutineContainer _watch = new();
    private readonly CoroutineContainer _teaching = new();
    private readonly PointMark _mark = new(pointsOfInterest);
    private readonly TutorialPopupViewModel _popup = windows.GetPopup<TutorialPopupViewModel>(asSingle: true);
    private ChasedCar? _car;
    private bool _isSlow;

    protected override void OnEnter()
    {
        var car = _car = Config.Chase.Begin(spawnPoints.Get(Config.Near).Position);
        playerProvider.OnSpawnPlayer += OfferHold;
        if (playerProvider.Unit is { } hero)
            OfferHold(hero);
        _mark.Show(ChaseCarPhaseConfig.MarkOf(car));
        _watch.Start(Watch(car));
        if (Config.Tutorial is { } tutorial)
            _teaching.Start(Teach(car, tutorial));
    }

    protected override void OnExit()
    {
        _watch.Stop();
        if (_teaching.IsPlaying)
            _popup.Lesson.Value = [];
        _teaching.Stop();
        if (_isSlow)
            timeScale.ResetTimeScale();
        _isSlow = false;
        _mark.Hide();
        playerProvider.OnSpawnPlayer -= OfferHold;
        if (_car is { IsAlive: true } car)
            car.WithdrawHold();
    }

    private void OfferHold(IUnit hero)
    {
        if (_car is { IsAlive: true } car)
            car.OfferHold(carChase.GetWebHandleSizeForCharacter(hero.Stats.Preset.Id));
    }

    private Routine Teach(ChasedCar car, ChaseCarTutorial tutorial)
    {
        while (!playerProvider.IsPlayerNear(car.Transform.Position, carChase.MissionCarSearchDistance))
            yield return Wait.Frame;
        var canZip =
            tutorial.AvailableCharacters.Contains(squad.SelectedMember.CharacterId)
            && playerProvider.Unit?.CombatManager.ActiveSkills?.AllSkills.Any(skill => skill is WebZipSkill) == true;
        _popup.Lesson.Value = canZip ? [tutorial.Zip, tutorial.Destroy] : [tutorial.Destroy];
        _isSlow = true;
        timeScale.SetTimeScale(tutorial.TimeFreezeDuration, tutorial.TimeScale);
        yield return Wait.UnslowedSeconds(tutorial.TimeFreezeDuration + tutorial.ReadingDuration);
        timeScale.ResetTimeScale(tutorial.TimeUnfreezeDuration);
        _isSlow = false;
        yield return Wait.Seconds(Reminder);
        _popup.Lesson.Value = [];
    }

    private Routine Watch(ChasedCar car)
    {
        while (playerProvider.Unit is not { } player || !car.IsOnRoof(player.Body.Position))
            yield return Wait.Frame;
        Complete();
    }
}

/// Lets the hero on the roof drive the car until the player has stopped it.
public sealed record StopCarCinematicPhaseConfig : ChaseCarPhaseConfig
{
    public required AnimatorTriggerInfo DriveAnimation { get; init; }
    public required AnimatorTriggerInfo StopAnimation { get; init; }
}

public sealed class StopCarCinematicPhase(
    StopCarCinematicPhaseConfig config,
    ISpawnPointsProvider spawnPoints,
    IPlayerProvider playerProvider,
    IPointsOfInterestStorage pointsOfInterest
) : AbstractPhase<StopCarCinematicPhaseConfig>(config)
{
    private readonly CoroutineContainer _ride = new();
    private readonly PointMark _mark = new(pointsOfInterest);
    private ChasedCar _car = null!;

    protected override void OnEnter()
    {
        _car = Config.Chase.Begin(spawnPoints.Get(Config.Near).Position);
        _ride.Start(Ride());
    }

    protected override void OnExit()
    {
        _ride.Stop();
        _mark.Hide();
        if (_car.IsAlive)
            _car.DropReins();
    }

    private Routine Ride()
    {
        while (!_car.IsReinedIn)
        {
            while (!IsOnRoof())
                yield return Wait.Frame;
            _mark.Hide();
            _car.TakeReins(playerProvider.Unit!, Config.DriveAnimation);
            while (_car.IsDriven && !_car.IsReinedIn)
                yield return Wait.Frame;
            if (_car.IsReinedIn)
                break;
            // A hero who has let go of the reins has to leave the roof before they can be taken again.
            _mark.Show(ChaseCarPhaseConfig.MarkOf(_car));
            while (IsOnRoof())
                yield return Wait.Frame;
        }
        _car.Stop();
        _car.DropReins();
        playerProvider.Unit?.Animator.SetTrigger(Config.StopAnimation);
        Complete();
    }

    private bool IsOnRoof() => playerProvider.Unit is { IsExist: true } player && _car.IsOnRoof(player.Body.Position);
}

/// Completes when the car was hit so hard that it stops.
public sealed record DestroyCarPhaseConfig : ChaseCarPhaseConfig;

public sealed class DestroyCarPhase(DestroyCarPhaseConfig config, ISpawnPointsProvider spawnPoints)
    : AbstractPhase<DestroyCarPhaseConfig>(config)
{
    private readonly CoroutineContainer _watch = new();

    protected override void OnEnter() => _watch.Start(Watch(Config.Chase.Begin(spawnPoints.Get(Config.Near).Position)));

    protected override void OnExit() => _watch.Stop();

    private Routine Watch(ChasedCar car)
    {
        while (!car.IsBroken)
            yield return Wait.Frame;
        car.Stop();
        Complete();
    }
}

/// Returns the car to the traffic, at the latest when the mission is over.
public sealed record ResetRoadsPhaseConfig(CarChase Chase, float Delay) : IPhaseConfig;

public sealed class ResetRoadsPhase(ResetRoadsPhaseConfig config) : FunctionPhase<ResetRoadsPhaseConfig>(config)
{
    private readonly CoroutineContainer _wait = new();

    protected override void OnEnter() => _wait.Start(CoroutineExtention.WaitAndStart(Config.Delay, () => Complete()));

    protected override void OnExit()
    {
        _wait.Stop();
        Config.Chase.End();
    }

    protected override Routine OnClear()
    {
        Config.Chase.End();
        yield break;
    }
}

/// Returns all cars of the mission to the traffic, at the latest when the mission is over.
public sealed record RemoveMissionCarsPhaseConfig : IPhaseConfig;

public sealed class RemoveMissionCarsPhase(RemoveMissionCarsPhaseConfig config) : FunctionPhase<RemoveMissionCarsPhaseConfig>(config)
{
    protected override bool RunsByItself => true;

    protected override void OnEnter()
    {
        Remove();
        Complete();
    }

    protected override Routine OnClear()
    {
        Remove();
        yield break;
    }

    private static void Remove()
    {
        foreach (var car in Scenes.FindAll<ChasedCar>())
            car.SceneObject.Destroy();
    }
}
