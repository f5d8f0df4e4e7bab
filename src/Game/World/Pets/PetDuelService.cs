/*
 * Runs one pet duel at a time in an arena scene that is loaded on top of the city. PetDuelNpc
 * starts it; StartDuelAsync checks both sides, awaits Play and then Leave, which undoes what Play
 * has changed even if Play threw. During a duel the fields hold the controller and the task that
 * waits for the player, and NotifyContinue and AbortDuel act through them. The arena supplies the
 * two anchors and keeps the crowd away while it exists.
 */
using Korrin.UI.Pets;

namespace Korrin.World;

public sealed record PetDuelConfig
{
    public required SceneId ArenaSceneName { get; init; }
    public PetDuelOpponentConfig OpponentConfig { get; init; } = new();
    /// <summary>
    /// Seconds that the fighters stay on view once the duel is decided; zero or less skips the
    /// wait.
    /// </summary>
    public float OutcomeDelay { get; init; } = 1.5f;
}

public sealed record PetDuelOpponentConfig
{
    public PetId OpponentPetId { get; init; } = new();
    public PetGrowthStage OpponentStage { get; init; } = PetGrowthStage.Adult;
    /// <summary>
    /// Seconds between the opponent's skills; PetDuelBrain raises anything below 0.1 to 0.1.
    /// </summary>
    public float EnemyCastInterval { get; init; } = 2;
}

/// Where the two pets stand. It belongs on the root object of the arena's scene.
public sealed class PetDuelArenaController : SceneComponent
{
    private ICityCrowdService? _crowd;
    private string _room = "";

    public required Transform PlayerAnchor { get; init; }
    public required Transform EnemyAnchor { get; init; }

    /// Metres to each side that pedestrians keep free during a duel.
    public float Room { get; init; } = 7;

    public void Construct(ICityCrowdService? crowd = null) => _crowd = crowd;

    /// <summary>
    /// The default of 7 reaches from 7 m on one side of the root to 7 m on the other, so 14 m
    /// across. The returned key is kept because OnGone needs it to free the area again.
    /// </summary>
    protected override void OnStarted() =>
        _room = _crowd?.AddBlockSpawnAreas(new(Transform.Position - new Vector3(Room), Transform.Position + new Vector3(Room))) ?? "";

    protected override void OnGone() => _crowd?.TryRemoveBlockSpawnAreas(_room);
}

/// Duels between pets, one at a time.
public interface IPetDuelService
{
    bool IsActive { get; }
    event Action<PetDuelSession>? DuelStarted;
    event Action<PetDuelOutcome>? DuelFinished;

    /// True if one of the player's pets can fight.
    bool IsReady { get; }

    /// The task ends when the player is back in the city.
    Task StartDuelAsync(PetDuelConfig config);

    /// Called when the player has seen the result.
    void NotifyContinue();
    void AbortDuel();
}

public sealed class PetDuelService(
    IPetUnitFactory petUnitFactory,
    IPetCollectionService petCollection,
    ISceneLoadService sceneLoadService,
    IGameplayActivityStorage activities,
    IFadePopupService fadePopup,
    IUINavigator navigator,
    IPlayerProvider playerProvider,
    ICombatMessageService combatMessages
) : IPetDuelService
{
    private const float FadeDuration = 0.3f;

    private PetDuelController? _current;
    /// <summary>
    /// Exists only from the end of the fight until Leave; at other times NotifyContinue does
    /// nothing.
    /// </summary>
    private TaskCompletionSource? _continueTcs;

    public event Action<PetDuelSession>? DuelStarted;
    public event Action<PetDuelOutcome>? DuelFinished;

    public bool IsActive { get; private set; }
    public bool IsReady => petCollection.ActiveCompanion is { } pet && petUnitFactory.CanSpawn(pet.PetId, pet.GrowthStage);

    public async Task StartDuelAsync(PetDuelConfig config)
    {
        // Nothing is awaited between this check and setting IsActive, so a second call on the same
        // thread can't slip in between.
        if (IsActive)
            return;
        var pet = petCollection.ActiveCompanion;
        var opponent = new PetDuelCombatant(config.OpponentConfig.OpponentPetId, config.OpponentConfig.OpponentStage);
        // True only if there is an active companion, which is why pet can't be null further down.
        var isPlayerReady = IsReady;
        var isOpponentReady = petUnitFactory.CanSpawn(opponent.PetId, opponent.Stage);
        if (!isPlayerReady || !isOpponentReady)
        {
            Log.Warning(
                $"[PetDuel] Cannot start: player={(isPlayerReady ? "ok" : "not ready")}, "
                    + $"enemy={(isOpponentReady ? "ok" : "not configured")}"
            );
            return;
        }
        IsActive = true;
        // Remembered here so that Leave switches on the very camera that Play switches off.
        var camera = Graphics.MainCamera;
        activities.SetState(GameplayActivityType.MiniGame, true);
        try
        {
            await Play(config, pet!, opponent, camera);
        }
        catch (Exception error)
        {
            // The error is logged and not passed on, because Leave still has to run.
            DevLogs.LogException(error);
        }
        await Leave(config.ArenaSceneName, camera);
    }

    /// <summary>
    /// TrySetResult accepts repeated calls, so pressing twice or aborting afterwards does no harm.
    /// </summary>
    public void NotifyContinue() => _continueTcs?.TrySetResult();

    public void AbortDuel()
    {
        // Cancelling ends the fight or the lingering; the call below ends the wait for the player.
        // Together they cover each phase after the controller has been created.
        _current?.Abort();
        NotifyContinue();
    }

    private async Task Play(PetDuelConfig config, PetModel pet, PetDuelCombatant opponent, SceneCamera? camera)
    {
        // Held under this object as the key, so Leave has to release it with the same one.
        playerProvider.Unit?.Input.Hold(this);
        await fadePopup.ShowAsync();
        // The registration below ends together with Play, so the unloading in Leave doesn't count
        // as an abort.
        var arena = await sceneLoadService.LoadAdditiveAndGetComponentAsync<PetDuelArenaController>(config.ArenaSceneName.ToString()!);
        // A restart of the story removes the arena.
        using var end = arena.Gone.Register(AbortDuel);
        // The picture is still faded out here, so the change of camera isn't seen.
        camera?.IsOn = false;
        _current = new(petUnitFactory);
        Analytics.PetDuelStarted();
        // Id and stage are noted before the fight, so the analytics report the stage that fought,
        // whatever the result does to the pet.
        var combatant = new PetDuelCombatant(pet.PetId, pet.GrowthStage);
        var session = _current.Begin(combatant, opponent, arena.PlayerAnchor, arena.EnemyAnchor);
        navigator.Show<PetDuelScreenViewModel>();
        DuelStarted?.Invoke(session);
        await fadePopup.HideAsync(FadeDuration);
        combatMessages.IsEnabled = true;
        var outcome = await _current.RunAsync(config.OpponentConfig.EnemyCastInterval);
        // The result is saved before the lingering. A player who leaves during that time keeps his
        // win or loss, though listeners are told Aborted.
        if (outcome != PetDuelOutcome.Aborted)
            petCollection.RegisterDuelResult(pet.InstanceId, outcome == PetDuelOutcome.PlayerWon);
        if (outcome != PetDuelOutcome.Aborted && !await _current.LingerAsync(config.OutcomeDelay))
            outcome = PetDuelOutcome.Aborted;
        // Created before the event, so a listener that calls NotifyContinue straight away isn't
        // missed.
        _continueTcs = new();
        DuelFinished?.Invoke(outcome);
        Analytics.PetDuelFinished(outcome, combatant.PetId, combatant.Stage, opponent.PetId, opponent.Stage);
        // An aborted duel has no result to confirm, so it goes straight on to Leave.
        if (outcome != PetDuelOutcome.Aborted)
            await _continueTcs.Task;
    }

    /// Brings the player back to the city as before, even after an error.
    private async Task Leave(SceneId arena, SceneCamera? camera)
    {
        combatMessages.IsEnabled = false;
        await fadePopup.ShowAsync();
        // The fighters are removed behind the fade and before their scene. If Play failed early,
        // there is no controller yet.
        _current?.Cleanup();
        _current = null;
        _continueTcs = null;
        camera?.IsOn = true;
        // Has its own catch, since a failed unloading would otherwise leave the input held and
        // IsActive true for good.
        try
        {
            await sceneLoadService.UnloadAsync(arena.ToString()!);
        }
        catch (Exception error)
        {
            DevLogs.LogException(error);
        }
        activities.SetState(GameplayActivityType.MiniGame, false);
        playerProvider.Unit?.Input.Release(this);
        // Reset only after the unloading, so no new duel can begin while the old arena is still
        // being removed.
        IsActive = false;
        navigator.Show<BattleScreenViewModel>();
        await fadePopup.HideAsync(FadeDuration);
    }
}

/// A person whose pet can be challenged to a duel.
public sealed class PetDuelNpc : SceneComponent
{
    private static readonly LocalizationId NeedsPet = new("pet/NeedsPet");

    private IPetDuelService _duelService = null!;
    private IUiHintService _hints = null!;
    private IInteractableActionFactory _actionFactory = null!;
    private IInteractableConditionFactory _conditionFactory = null!;

    public required PetDuelConfig Config { get; init; }
    public float InteractionRadius { get; init; } = 2;
    public LocalizationId InteractButtonLabel { get; init; } = new("pet/Match");

    public void Construct(
        IPetDuelService duelService,
        IInteractableActionFactory actionFactory,
        IInteractableConditionFactory conditionFactory,
        IUiHintService hints
    )
    {
        _hints = hints;
        _duelService = duelService;
        _actionFactory = actionFactory;
        _conditionFactory = conditionFactory;
    }

    protected override void OnStarted()
    {
        var controller = Get<InteractableController>();
        var condition = new DistanceInteractableConditionConfig
        {
            DetectPlayerRadius = InteractionRadius,
            InteractableMethodConfig = new LabelButtonInteractableTriggerMethodConfig { LabelId = InteractButtonLabel },
        };
        // The duel hangs on the last action, whose callback ignores its argument and calls
        // StartDuel.
        controller.InitializeActions(
            _conditionFactory.Build(condition, controller),
            [
                _actionFactory.Build(new TurnToInfluencerActionConfig(), controller),
                _actionFactory.Build(new AwaitFreeHandsActionConfig(), controller),
                _actionFactory.Build(new InvokeCallbackActionConfig(_ => StartDuel()), controller),
            ],
            null
        );
    }

    /// <summary>
    /// IsReady covers only the player's side. If the opponent can't be created, StartDuelAsync logs
    /// a warning and returns, and no hint is shown. Nobody awaits either task here.
    /// </summary>
    private void StartDuel() =>
        (_duelService.IsReady ? _duelService.StartDuelAsync(Config) : _hints.SayAsync(Transform, NeedsPet)).Forget();
}
