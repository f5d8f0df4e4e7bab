using Korrin.Units.CoreUnit.Interaction;

namespace Korrin.Missions.Campaign;

/// Lets a character appear, speak, and say a last line when the phase is over.
public sealed record AcceptDialogPhaseConfig : IPhaseConfig
{
    public required UnitPreset DialogueUnit { get; init; }
    public required SpawnPointId UnitPosition { get; init; }
    public required UnitInteractionConfiguration Interaction { get; init; }
    public UnitInteractionConfiguration? ExitPhaseInteraction { get; init; }
}

public sealed class AcceptDialogPhase(
    AcceptDialogPhaseConfig config,
    IUnitFactory unitFactory,
    ISpawnPointsProvider spawnPoints,
    IPlayerProvider playerProvider,
    ICameraLockService cameraLockService,
    IWindowProvider windowProvider,
    IPointOfInterestVisibilityService marks
) : AbstractPhase<AcceptDialogPhaseConfig>(config)
{
    /// Seconds for which the speaker is shown. After that, a player who walks on has the camera back.
    private const float Notice = 2;

    private readonly TalkView _view = new(cameraLockService, windowProvider, marks, crowd: null);
    private readonly CoroutineContainer _watch = new();
    private IUnit? _unit;

    protected override void OnEnter()
    {
        var point = spawnPoints.Get(Config.UnitPosition);
        _unit = unitFactory.SpawnNeutral(Config.DialogueUnit, point.Position, point.Rotation);
        _unit.IsActive = true;
        if (playerProvider.Unit is { Body: var hero })
            _view.Frame(hero, point.Position);
        _watch.Start(FreeWhenWalking());
        Talk(_unit).Forget();
    }

    protected override void OnExit()
    {
        _watch.Stop();
        _view.Free();
        if (_unit is { IsExist: true } unit && State == MissionState.CompleteWithSuccess && Config.ExitPhaseInteraction is { } last)
            unit.LetTalk(last).StartInteraction().Forget();
    }

    /// Destroying the unit also ends its speech.
    protected override Routine OnClear()
    {
        if (_unit is { IsExist: true } unit)
            unit.DestroyUnit();
        _unit = null;
        yield break;
    }

    private async Task Talk(IUnit unit)
    {
        if (await unit.LetTalk(Config.Interaction).StartInteraction())
            Complete();
    }

    private Routine FreeWhenWalking()
    {
        yield return Wait.Seconds(Notice);
        while (!TalkManners.WalksOn)
            yield return Wait.Frame;
        _view.Free();
    }
}

/// Lets an enemy say a line as soon as one of that kind exists.
public sealed record DialogWithEnemyPhaseConfig : IPhaseConfig
{
    public required UnitPreset Unit { get; init; }
    public required UnitInteractionConfiguration Interaction { get; init; }
}

public sealed class DialogWithEnemyPhase(
    DialogWithEnemyPhaseConfig config,
    IActiveEnemyProvider enemies,
    IPlayerProvider playerProvider,
    ICameraLockService cameraLockService,
    IWindowProvider windowProvider,
    IPointOfInterestVisibilityService marks
) : AbstractPhase<DialogWithEnemyPhaseConfig>(config)
{
    private readonly TalkView _view = new(cameraLockService, windowProvider, marks, crowd: null);
    private readonly CancellationTokenSource _end = new();
    private UnitInteractionController? _talk;

    protected override void OnEnter() => Talk().Forget();

    protected override void OnExit()
    {
        _end.Cancel();
        _view.Free();
        if (_talk is { IsAlive: true } talk)
            talk.StopInteraction();
    }

    private async Task Talk()
    {
        IUnit? speaker = null;
        await Wait.Until(() => (speaker = enemies.AliveEnemies.FindSpeaker(Config.Unit)) is not null).With(_end.Token);
        if (playerProvider.Unit is { Body: var hero })
            _view.Frame(hero, speaker!.Body.Position);
        _talk = speaker!.LetTalk(Config.Interaction);
        if (await _talk.StartInteraction())
            Complete();
    }
}

/// An object or character with whom the player has to interact. It is marked until the player is there.
public sealed record InteractUnitPhaseConfig : IPhaseConfig
{
    public required InteractableObjectConfig InteractableObjectConfig { get; init; }

    /// Whether the object appears only when the phase is entered; otherwise it is there from the preparation on.
    public bool DisableOnPrepare { get; init; }

    /// The name of an object in the scene on which the character stands and with which the character moves, such as a place behind a
    /// counter. If it is null, the spawn point is used.
    public string? ObjectActionLookTarget { get; init; }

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
    IPointsOfInterestStorage pointsOfInterest,
    IGameObjectRegistry registry
) : FunctionPhase<InteractUnitPhaseConfig>(config)
{
    private readonly CoroutineContainer _interaction = new();
    private readonly PointMark _mark = new(pointsOfInterest);
    private IInteractableObject? _there;

    /// Somebody who begins to speak by himself needs no player.
    protected override bool RunsByItself => Config.InteractOnEnter;

    protected override Routine OnPrepare()
    {
        if (!Config.DisableOnPrepare)
            _there = Spawn();
        yield break;
    }

    protected override void OnEnter()
    {
        var there = _there ??= Spawn();
        there.SetInteractionState(true);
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
        _there?.SetInteractionState(false); // who stays has said everything
        if (State == MissionState.CompleteWithSuccess)
            interactables.Release(Config.InteractableObjectConfig)?.Add(new LeavesUnseen());
        Leave();
    }

    protected override Routine OnClear()
    {
        Leave();
        yield break;
    }

    private IInteractableObject Spawn()
    {
        var there = interactables.Spawn(Config.InteractableObjectConfig, Config.IndicatorType, false);
        there.SetInteractionState(false);
        if (Config.ObjectActionLookTarget is { } word && registry.FindGameObjects(word).FirstOrDefault() is { Transform: var place })
        {
            there.SetPositionAndRotation(place.Position, place.Rotation);
            if (there is InteractableObject { Transform: var body })
                body.AttachTo(place);
        }
        there.StartIdle().Forget();
        return there;
    }

    private void Leave()
    {
        interactables.Destroy(Config.InteractableObjectConfig);
        _there = null;
    }

    private Routine Interact(IInteractableObject there)
    {
        while (!Config.InteractOnEnter && !playerProvider.IsPlayerNear(there.Position, Config.InteractionDistance))
            yield return Wait.Frame;
        var talk = there.StartInteraction();
        yield return Wait.For(talk);
        if (!talk.IsCompletedSuccessfully || talk.Result)
            Complete();
    }
}

/// Lets a character appear in front of the hero and speak.
public sealed record InteractionPhaseConfig : IPhaseConfig
{
    public required InteractableObjectConfig InteractableObjectConfig { get; init; }

    /// Seconds until the character appears, and the distance in metres from the hero.
    public float SpawnDelay { get; init; }
    public float ObjectOffset { get; init; } = 2;
}

public sealed class InteractionPhase(
    InteractionPhaseConfig config,
    IPlayerProvider playerProvider,
    IInteractableObjectsService interactables
) : FunctionPhase<InteractionPhaseConfig>(config)
{
    /// Metres from the character to others who stand there.
    private const float Apart = 1.2f;

    private readonly CoroutineContainer _interaction = new();
    private IUnit? _listener;

    protected override void OnEnter() => _interaction.Start(Interact());

    protected override void OnExit()
    {
        _interaction.Stop();
        if (_listener is { IsExist: true } listener)
            listener.State.Attributes.TryRemove(UnitAttributesUtility.DisableSkills);
        if (State == MissionState.CompleteWithSuccess)
            interactables.Release(Config.InteractableObjectConfig)?.Add(new LeavesUnseen());
        interactables.Destroy(Config.InteractableObjectConfig);
    }

    private Routine Interact()
    {
        // In front of a hero who is in the air, nobody could stand.
        while (playerProvider.Unit is { State: { IsOnGround: false, Mount: null } })
            yield return Wait.Frame;
        _listener = playerProvider.Unit;
        _listener?.State.Attributes.TryApply(UnitAttributesUtility.DisableSkills);
        yield return Wait.Seconds(Config.SpawnDelay);
        var there = interactables.Spawn(Config.InteractableObjectConfig, IndicatorType.InteractableObject, false);
        if (playerProvider.Unit is { Body: var body })
        {
            if (!FreeGround.TryFind(body.Position, body.Forward, Config.ObjectOffset, out var free, HasRoom))
                free = body.Position + body.Forward * Config.ObjectOffset;
            there.SetPositionAndRotation(free, Quaternion.Look((body.Position - free).Flat));
        }
        var talk = there.StartInteraction();
        yield return Wait.For(talk);
        if (!talk.IsCompletedSuccessfully || talk.Result)
            Complete();
    }

    private static bool HasRoom(Vector3 place) => !TalkManners.BystandersAround(place, Apart).Any();
}

/// Shows a registered character of the scene and plays an animation on it, until the other phases have ended.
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
