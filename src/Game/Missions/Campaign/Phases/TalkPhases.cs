namespace Korrin.Missions.Campaign;

/// Lets somebody come, say something, and have a last word when it is over.
public sealed record AcceptDialogPhaseConfig : IPhaseConfig
{
    public required UnitPreset DialogueUnit { get; init; }
    public required SpawnPointId UnitPosition { get; init; }
    public IReadOnlyList<LocalizationId> Interaction { get; init; } = [];
    public IReadOnlyList<LocalizationId> ExitPhaseInteraction { get; init; } = [];
}

public sealed class AcceptDialogPhase(
    AcceptDialogPhaseConfig config,
    IUnitFactory unitFactory,
    ISpawnPointsProvider spawnPoints,
    IUiHintService hints
) : AbstractPhase<AcceptDialogPhaseConfig>(config)
{
    private readonly CancellationTokenSource _end = new();
    private IUnit? _unit;

    protected override void OnEnter()
    {
        var point = spawnPoints.Get(Config.UnitPosition);
        _unit = unitFactory.SpawnNeutral(Config.DialogueUnit, point.Position, point.Rotation);
        _unit.IsActive = true;
        Talk(_unit).Forget();
    }

    protected override void OnExit()
    {
        if (_unit is { IsExist: true } unit && State == MissionState.CompleteWithSuccess)
            hints.SayAll(unit, Config.ExitPhaseInteraction, _end.Token).Forget();
    }

    protected override Routine OnClear()
    {
        _end.Cancel();
        if (_unit is { IsExist: true } unit)
            unit.DestroyUnit();
        _unit = null;
        yield break;
    }

    private async Task Talk(IUnit unit)
    {
        await hints.SayAll(unit, Config.Interaction, _end.Token);
        Complete();
    }
}

/// Lets an enemy say something as soon as one of that kind is there.
public sealed record DialogWithEnemyPhaseConfig : IPhaseConfig
{
    public required UnitPreset Unit { get; init; }
    public IReadOnlyList<LocalizationId> Interaction { get; init; } = [];
}

public sealed class DialogWithEnemyPhase(DialogWithEnemyPhaseConfig config, IActiveEnemyProvider enemies, IUiHintService hints)
    : AbstractPhase<DialogWithEnemyPhaseConfig>(config)
{
    private readonly CancellationTokenSource _end = new();

    protected override void OnEnter() => Talk().Forget();

    protected override void OnExit() => _end.Cancel();

    private async Task Talk()
    {
        IUnit? speaker = null;
        await Wait.Until(() => (speaker = enemies.FindSpeaker(Config.Unit)) is not null).With(_end.Token);
        await hints.SayAll(speaker!, Config.Interaction, _end.Token);
        Complete();
    }
}

/// Something to use or somebody to talk to, marked until the player is there.
public sealed record InteractUnitPhaseConfig : IPhaseConfig
{
    public required InteractableObjectConfig InteractableObjectConfig { get; init; }

    /// Metres.
    public float InteractionDistance { get; init; } = 3.5f;
    public bool InteractOnEnter { get; init; }
    public IndicatorType IndicatorType { get; init; } = IndicatorType.InteractableObject;
}

public sealed class InteractUnitPhase(
    InteractUnitPhaseConfig config,
    IInteractableObjectsService interactables,
    ISpawnPointsProvider spawnPoints,
    IPlayerProvider playerProvider,
    IPointsOfInterestStorage pointsOfInterest
) : FunctionPhase<InteractUnitPhaseConfig>(config)
{
    private readonly CoroutineContainer _interaction = new();
    private readonly PointMark _mark = new(pointsOfInterest);

    protected override void OnEnter()
    {
        var there = interactables.Spawn(Config.InteractableObjectConfig, Config.IndicatorType, false);
        there.SetInteractionState(true);
        there.StartIdle().Forget();
        _mark.Show(
            new MissionPointOfInterest(
                new PointOfInterestTransformPositionProvider(
                    spawnPoints.Get(Config.InteractableObjectConfig.SpawnPointId).Transform,
                    Vector3.Up
                ),
                Config.IndicatorType
            )
        );
        _interaction.Start(Interact(there));
    }

    protected override void OnExit()
    {
        _interaction.Stop();
        _mark.Hide();
        interactables.Destroy(Config.InteractableObjectConfig);
    }

    private Routine Interact(IInteractableObject there)
    {
        while (!Config.InteractOnEnter && !playerProvider.IsPlayerNear(there.Position, Config.InteractionDistance))
            yield return Wait.Frame;
        yield return Wait.For(there.StartInteraction());
        Complete();
    }
}

/// Lets somebody appear before the hero, who listens.
public sealed record InteractionPhaseConfig : IPhaseConfig
{
    public required InteractableObjectConfig InteractableObjectConfig { get; init; }

    /// Seconds until they appear, and metres before the hero.
    public float SpawnDelay { get; init; }
    public float ObjectOffset { get; init; } = 2;
}

public sealed class InteractionPhase(
    InteractionPhaseConfig config,
    IPlayerProvider playerProvider,
    IInteractableObjectsService interactables
) : FunctionPhase<InteractionPhaseConfig>(config)
{
    private readonly CoroutineContainer _interaction = new();
    private IUnit? _listener;

    protected override void OnEnter()
    {
        _listener = playerProvider.Unit;
        _listener?.State.Attributes.TryApply(UnitAttributesUtility.DisableSkills);
        _interaction.Start(Interact());
    }

    protected override void OnExit()
    {
        _interaction.Stop();
        if (_listener is { IsExist: true } listener)
            listener.State.Attributes.TryRemove(UnitAttributesUtility.DisableSkills);
        interactables.Destroy(Config.InteractableObjectConfig);
    }

    private Routine Interact()
    {
        yield return Wait.Seconds(Config.SpawnDelay);
        var there = interactables.Spawn(Config.InteractableObjectConfig, IndicatorType.InteractableObject, false);
        if (playerProvider.Unit is { Body: var body })
            there.SetPositionAndRotation(body.Position + body.Forward * Config.ObjectOffset, Quaternion.Look(-body.Forward));
        yield return Wait.For(there.StartInteraction());
        Complete();
    }
}

/// Lets somebody of the scene, known under a word, be seen and do something until others have ended.
public sealed record UnitAnimationPhaseConfig(string GameObjectTag, AnimatorTriggerInfo AnimationInfo) : IPhaseConfig;

public sealed class UnitAnimationPhase(UnitAnimationPhaseConfig config, IGameObjectRegistry registry)
    : AbstractPhase<UnitAnimationPhaseConfig>(config)
{
    public override float ImpactToProgress => 0;

    protected override void OnEnter()
    {
        registry.SetActive(Config.GameObjectTag, true);
        foreach (var shown in registry.FindGameObjects(Config.GameObjectTag))
            shown.Find<Animator>(In.Children)?.Fire(Config.AnimationInfo.ParameterName, Config.AnimationInfo.ParameterValue);
    }

    protected override void OnExit() => registry.SetActive(Config.GameObjectTag, false);
}
