namespace Korrin.Missions.Campaign;

/// An enemy flees from place to place. A player who comes too near is noticed. The enemy waits for a player who falls behind. A player who
/// loses the enemy has failed.
public sealed record ChaseEnemyPhaseConfig : IPhaseConfig
{
    public required UnitPreset Enemy { get; init; }
    public required SpawnPointId SpawnPoint { get; init; }
    public IReadOnlyList<SpawnPointId> WayPoints { get; init; } = [];

    /// Metres, each larger than the one before.
    public float DetectionRadius { get; init; } = 5;
    public float ChaseStopRadius { get; init; } = 20;
    public float ResetMissionDistance { get; init; } = 40;
    public Color DetectionZoneColor { get; init; } = Color.Hex("#FF4B5CC0");
    public Color ChaseZoneColor { get; init; } = Color.Hex("#52E08C90");
    public Color ChaseStopZoneColor { get; init; } = Color.Hex("#FFB13060");
    public AnimatorTriggerInfo? StartAnimation { get; init; }
    public AnimatorTriggerInfo? DisappearAnimation { get; init; }
    public AnimatorTriggerInfo? AppearAnimation { get; init; }

    /// The effect when the enemy hides and when it appears again.
    public EffectId HideEffect { get; init; } = new("smallHitEffect");
}

public sealed class ChaseEnemyPhase(
    ChaseEnemyPhaseConfig config,
    ISpawnPointsProvider spawnPoints,
    IPlayerProvider playerProvider,
    IUnitFactory unitFactory,
    IWindowProvider windowProvider,
    ICameraLockService cameraLockService,
    IViewportIndicatorsService viewportIndicatorsService,
    EffectsPoolsManger effects
) : AbstractPhase<ChaseEnemyPhaseConfig>(config)
{
    public const string MarkId = "ChaseEnemy";
    private const string Ring = "Effects/Materials/Ring";

    /// The least seconds for which the camera shows the enemy at the beginning.
    private const float FirstLook = 1.2f;
    private const float RingHeight = 0.06f;

    private static readonly UnitAttribute[] Sneaking = [UnitAttributesUtility.ChasingEnemy, UnitAttributesUtility.DisableSkills];

    private readonly CoroutineContainer _chase = new();
    private readonly InputPopupViewModel _input = windowProvider.GetPopup<InputPopupViewModel>(asSingle: true);
    private readonly List<SceneObject> _rings = [];
    private IndicatorViewModel? _mark;
    private IUnit? _runner;
    private bool _isHidden;

    protected override void OnEnter()
    {
        playerProvider.OnSpawnPlayer += Sneak;
        var start = spawnPoints.Get(Config.SpawnPoint);
        var runner = _runner = unitFactory.SpawnNeutral(Config.Enemy, start.Position, start.Rotation);
        runner.IsActive = true;
        runner.State.Attributes.TryApply(UnitAttributesUtility.Invulnerable);
        DrawRing(runner, Config.DetectionRadius, Config.DetectionZoneColor);
        DrawRing(runner, Config.ChaseStopRadius, Config.ChaseZoneColor);
        DrawRing(runner, Config.ResetMissionDistance, Config.ChaseStopZoneColor);
        if (playerProvider.Unit is { } player)
            Sneak(player);
        _input.SetAllButtonsDisabled.Execute();
        _input.HideAllButtons.Execute();
        _input.SetJoystickEnabled.Execute();
        _input.IsAllButtonsRemainHidden = true;
        _chase.Start(Chase(runner));
    }

    protected override void OnExit()
    {
        _chase.Stop();
        playerProvider.OnSpawnPlayer -= Sneak;
        if (playerProvider.Unit is { IsExist: true } player)
        {
            player.State.Attributes.TryRemove(Sneaking);
            Disguise(player, false);
        }
        viewportIndicatorsService.RemoveIndicator(MarkId);
        _rings.ForEach(ring => ring.Destroy());
        _rings.Clear();
        if (_runner is { IsExist: true } runner)
            runner.Movement.StopMove();
        cameraLockService.FreeCamera(true);
        _input.IsAllButtonsRemainHidden = false;
        _input.ShowAllButtons.Execute();
        _input.SetAllButtonsEnabled.Execute();
    }

    /// Removes the enemy. After a success the enemy stays at the last place until the player no longer looks.
    protected override Routine OnClear()
    {
        if (_runner is { IsExist: true } runner)
        {
            if (State == MissionState.CompleteWithSuccess)
                runner.Body.Transform.SceneObject.Add(new LeavesUnseen());
            else
                runner.DestroyUnit();
        }
        _runner = null;
        yield break;
    }

    private static void Sneak(IUnit player)
    {
        player.State.Attributes.TryApply(Sneaking);
        player.State.Attributes.TryRemove(UnitAttributesUtility.AirAttributes);
        Disguise(player, true);
    }

    private static void Disguise(IUnit player, bool isOn) =>
        player.Events.Fire(new CinematicSetStateSignal(isOn, CinematicType.ChaseCarMission));

    private void DrawRing(IUnit runner, float radius, Color color)
    {
        var ring = new SceneObject("Distance", runner.Body.Transform);
        ring.Transform.LocalPosition = Vector3.Up * RingHeight;
        ring.Transform.LocalAngles = new(90, 0, 0);
        ring.Transform.LocalScale = new(radius * 2);
        ring.Add(new Billboard { Materials = [Assets.Load<Material>(Ring)], Color = color });
        _rings.Add(ring);
    }

    private Routine Chase(IUnit runner)
    {
        cameraLockService.LockCamera(runner.Body.Transform, null, CameraType.LockCamera);
        yield return Wait.Seconds(MathF.Max(FirstLook, Act(Config.StartAnimation)));
        cameraLockService.FreeCamera(true);
        _mark = viewportIndicatorsService.AddIndicatorOnTransform(runner.Body.Transform, MarkId, IndicatorType.ChaseEnemy);

        foreach (var place in Config.WayPoints.Select(point => spawnPoints.Get(point).Position))
        {
            var way = new NavMeshMovement(runner);
            while (!runner.IsReachedPoint(place))
            {
                var distance = playerProvider.Unit is { } player
                    ? Vector3.Distance(player.Body.Position, runner.Body.Position)
                    : Config.ChaseStopRadius;
                if (distance > Config.ResetMissionDistance)
                {
                    Complete(false);
                    yield break;
                }
                var isNoticed = distance < Config.DetectionRadius;
                var isBehind = distance > Config.ChaseStopRadius;
                if (isNoticed != _isHidden)
                    yield return Wait.Seconds(isNoticed ? Hide(runner) : Appear(runner));
                if (isNoticed || isBehind)
                    runner.Movement.StopMove();
                else
                    way.Move(place, isRun: true);
                _mark.PlayHighlightAnimation.Value = _mark.PlayIconAnimation.Value = isNoticed;
                yield return Wait.Frame;
            }
        }
        if (playerProvider.Unit is { } follower)
            runner.Movement.LookAtTarget(follower.Body.Position, ignoreState: true);
        Complete();
    }

    private float Hide(IUnit runner)
    {
        _isHidden = true;
        runner.Movement.StopMove();
        var seconds = Act(Config.DisappearAnimation);
        Puff(runner, isSeen: false);
        return seconds;
    }

    private float Appear(IUnit runner)
    {
        _isHidden = false;
        Puff(runner, isSeen: true);
        return Act(Config.AppearAnimation);
    }

    private void Puff(IUnit runner, bool isSeen)
    {
        effects.ShowAt(Config.HideEffect, runner.Body.ColliderCenter);
        runner.Animator.SkinTransform?.SceneObject.IsActive = isSeen;
    }

    private float Act(AnimatorTriggerInfo? animation) => animation is null ? 0 : _runner!.Animator.SetTrigger(animation);
}
