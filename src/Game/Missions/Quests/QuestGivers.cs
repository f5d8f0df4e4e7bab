/*
 * Places the characters who offer missions and decides what each of them says. After login
 * QuestGiverController spawns a QuestGiver for each configuration and registers it with the
 * provider. Every progress update, and every override set or cleared, then leads through the
 * controller to QuestGiverInteractionsProvider, which picks the conversation and hands it to the
 * quest giver. The quest giver applies it once no talk is running, and it also handles standing
 * elsewhere during a mission and going home unseen.
 */
namespace Korrin.Missions;

/// A character who gives missions. The id is the name of the place where they stand.
public sealed class QuestGiverId(string? value = "") : StringEntityId<QuestGiverId>(value);

public sealed record QuestGiverConfiguration
{
    public required PositionId SpawnPosition { get; init; }
    public required GameObjectAssetId PrefabId { get; init; }

    /// The chain that the quest giver offers; without one they speak only during missions.
    public MissionChainId? QuestChainId { get; init; }

    /// What the quest giver says while another side mission is running; null shows no button meanwhile.
    public IReadOnlyList<IInteractableActionConfig>? BusyActionConfigs { get; init; }
    /// <summary>
    /// Taken from the place, so two quest givers must not share a spawn position: a search by id
    /// would find only the first.
    /// </summary>
    public QuestGiverId Id => new(SpawnPosition);
}

/// The conversation that offers one mission, or any mission of a chain.
public sealed record QuestGiverInteractionConfig
{
    /// <summary>
    /// If this is set, it alone decides whether the offer fits, and ChainId is ignored.
    /// </summary>
    public MissionId? MissionId { get; init; }
    public MissionChainId? ChainId { get; init; }
    public required DistanceInteractableConditionConfig InteractionConfig { get; init; }
    public IReadOnlyList<IInteractableActionConfig> ActionConfigs { get; init; } = [];
}

public interface IQuestGiverDatabase : IPositionSetProvider
{
    IReadOnlyList<QuestGiverConfiguration> QuestGivers { get; }
    IReadOnlyList<QuestGiverInteractionConfig> Interactions { get; }
    Vector3 QuestIndicatorOffset { get; }
    GameObjectAssetId QuestIndicatorAssetId { get; }
    GameObjectAssetId QuestAcceptedIndicatorAssetId { get; }
    GameObjectAssetId QuestCompleteIndicatorAssetId { get; }
}

public sealed class QuestGiverDatabase : PositionsConfigAsset, IQuestGiverDatabase
{
    public IReadOnlyList<QuestGiverConfiguration> QuestGivers { get; init; } = [];
    public IReadOnlyList<QuestGiverInteractionConfig> Interactions { get; init; } = [];
    /// <summary>
    /// Added to the quest giver's position in world space, so the sign does not turn or tilt with
    /// them.
    /// </summary>
    public Vector3 QuestIndicatorOffset { get; init; } = Vector3.Up * 2.6f;
    public required GameObjectAssetId QuestIndicatorAssetId { get; init; }
    public required GameObjectAssetId QuestAcceptedIndicatorAssetId { get; init; }
    public required GameObjectAssetId QuestCompleteIndicatorAssetId { get; init; }
}

public interface IQuestGiver
{
    event Action<IUnit?>? OnBeginInteraction;
    event Action<IUnit?>? OnCompleteInteraction;
    QuestGiverId Id { get; }
    MissionChainId? MissionChainId { get; }
    Transform Transform { get; }
    void Activate();
    void Disable();

    /// Stands at the place until GoHome is called.
    void StandAt(Place place);

    /// Returns to the usual place as soon as the player is not near.
    void GoHome();
    void SetInteractions(IInteractableConditionConfig condition, IReadOnlyList<IInteractableActionConfig> actions);
    void ResetInteractions();
}

public sealed class QuestGiver(
    QuestGiverConfiguration config,
    QuestGiverInteractionBuilder builder,
    IPointsOfInterestStorage pointsOfInterestStorage,
    IPlayerProvider players
) : IQuestGiver
{
    /// Metres within which a player would see the quest giver leave.
    private const float InCompany = 25;

    /// <summary>
    /// Read when the object is made, so the character must already stand at the usual place by
    /// then.
    /// </summary>
    private readonly Place _home = builder.Transform.Place;
    /// <summary>
    /// Kept apart from _change, so that StandAt can stop the way home without losing a new
    /// conversation that waits for the end of a talk.
    /// </summary>
    private readonly CoroutineContainer _wayHome = new();
    private readonly CoroutineContainer _change = new();
    /// <summary>
    /// Without a chain there is no point of interest, and so no sign overhead.
    /// </summary>
    private readonly QuestGiverPointOfInterest? _pointOfInterest = config.QuestChainId is { } chain
        ? new(new PointOfInterestTransformPositionProvider(builder.Transform), chain)
        : null;

    public event Action<IUnit?>? OnBeginInteraction
    {
        add => builder.Interactable.OnBeginInteraction += value;
        remove => builder.Interactable.OnBeginInteraction -= value;
    }
    public event Action<IUnit?>? OnCompleteInteraction
    {
        add => builder.Interactable.OnCompleteInteraction += value;
        remove => builder.Interactable.OnCompleteInteraction -= value;
    }

    public QuestGiverId Id => config.Id;
    public MissionChainId? MissionChainId => config.QuestChainId;
    public Transform Transform => builder.Transform;

    public void Activate()
    {
        builder.Interactable.OnAvailabilityChanged += ShowAvailability;
        pointsOfInterestStorage.Add(_pointOfInterest);
    }

    /// <summary>
    /// Stops both waiting routines, so that neither moves the quest giver nor changes the talk
    /// afterwards. The scene object may be gone already, hence the test before its event is
    /// touched.
    /// </summary>
    public void Disable()
    {
        _wayHome.Stop();
        _change.Stop();
        if (builder.IsAlive)
            builder.Interactable.OnAvailabilityChanged -= ShowAvailability;
        pointsOfInterestStorage.Remove(_pointOfInterest);
    }

    public void StandAt(Place place)
    {
        // A way home that is still waiting would otherwise pull the quest giver away from the new
        // place as soon as the player left.
        _wayHome.Stop();
        Transform.Place = place;
    }

    public void GoHome() => _wayHome.Start(LeaveUnseen());

    /// <summary>
    /// The change is delayed while a talk is running, so the caller must not expect the new
    /// conversation to be in place on return.
    /// </summary>
    public void SetInteractions(IInteractableConditionConfig condition, IReadOnlyList<IInteractableActionConfig> actions) =>
        _change.Start(AfterTalk(() => builder.Prepare(condition, actions)));

    public void ResetInteractions() => _change.Start(AfterTalk(builder.ResetInteractions));

    /// A running talk is finished first. Otherwise its last action would be lost, which starts the mission that the player has agreed to.
    private Routine AfterTalk(Action change)
    {
        // Checked again every frame; if no talk is running, the loop is skipped and the change is
        // made straight away.
        while (builder.Interactable.IsInUse)
            yield return Wait.Frame;
        change();
    }

    /// A player in a hall below the city will come up again near the quest giver, so the quest giver waits.
    private Routine LeaveUnseen()
    {
        // Either reason keeps the quest giver here: a player 10 metres away, or one 200 metres
        // away inside a room. A player 30 metres away in the open does not. Without a player unit
        // the second test is false.
        while (
            players.IsPlayerNear(Transform.Position, InCompany)
            || players.Unit is { } player && Places.RoomAt(player.Body.Position) is not null
        )
            yield return Wait.Frame;
        // A jump without any walking, which is why nobody may be watching.
        Transform.Place = _home;
    }

    private void ShowAvailability(bool isAvailable) => _pointOfInterest?.IsActive.Value = isAvailable;
}

public interface IQuestGiverProvider
{
    IReadOnlyList<IQuestGiver> QuestGiverSet { get; }
    void Add(IQuestGiver questGiver);
    IQuestGiver Get(QuestGiverId id);
}

public sealed class QuestGiverProvider : IQuestGiverProvider
{
    private readonly List<IQuestGiver> _questGivers = [];

    public IReadOnlyList<IQuestGiver> QuestGiverSet => _questGivers;

    public void Add(IQuestGiver questGiver) => _questGivers.Add(questGiver);

    /// <summary>
    /// The first match in order of adding is returned. An unknown id throws, so callers must wait
    /// until the quest givers have been spawned.
    /// </summary>
    public IQuestGiver Get(QuestGiverId id) =>
        _questGivers.Find(known => known.Id == id) ?? throw new KeyNotFoundException($"Quest giver with id ({id}) not found");
}

/// Decides what each quest giver says now.
public interface IQuestGiverInteractionsProvider
{
    event Action<QuestGiverId>? OnInteractionsChanged;
    void UpdateInteractions(IQuestGiver questGiver);

    /// Replaces a quest giver's interaction until it is cleared.
    void OverrideInteractions(QuestGiverId id, IInteractableConditionConfig condition, IReadOnlyList<IInteractableActionConfig> actions);
    void ClearOverriden(QuestGiverId id);
}

public sealed class QuestGiverInteractionsProvider(
    IQuestChainsProgressService questChainsProgressService,
    SideQuestChainsProgressService sideProgress,
    IQuestGiverDatabase database
) : IQuestGiverInteractionsProvider
{
    private readonly Dictionary<
        string,
        (IInteractableConditionConfig Condition, IReadOnlyList<IInteractableActionConfig> Actions)
    > _overridenInteraction = [];

    public event Action<QuestGiverId>? OnInteractionsChanged;

    /// <summary>
    /// An override comes first, then the offer of the chain, and if neither exists the conversation
    /// is removed. While side chain A is running, the quest giver of A has no offer and is reset,
    /// whereas the one of B gets their busy actions, or is reset too if they have none.
    /// </summary>
    public void UpdateInteractions(IQuestGiver questGiver)
    {
        if (_overridenInteraction.TryGetValue(questGiver.Id!, out var wanted))
            questGiver.SetInteractions(wanted.Condition, wanted.Actions);
        else if (FindOffer(questGiver.MissionChainId) is { } offer && FindActions(offer, questGiver.MissionChainId) is { } actions)
            questGiver.SetInteractions(AfterThanks(offer.InteractionConfig), actions);
        else
            questGiver.ResetInteractions();
    }

    public void OverrideInteractions(
        QuestGiverId id,
        IInteractableConditionConfig condition,
        IReadOnlyList<IInteractableActionConfig> actions
    )
    {
        // One override at a time for each quest giver: ClearOverriden must come before the next
        // one. The entry is stored before the event, because the listener calls
        // UpdateInteractions, which reads it.
        if (!_overridenInteraction.TryAdd(id!, (condition, actions)))
            throw new InvalidOperationException($"Attempt to override interactions of ({id}) questGiver second time!");
        OnInteractionsChanged?.Invoke(id);
    }

    /// <summary>
    /// Clearing an id without an override removes nothing, but still raises the event and so
    /// refreshes the conversation.
    /// </summary>
    public void ClearOverriden(QuestGiverId id)
    {
        _overridenInteraction.Remove(id!);
        OnInteractionsChanged?.Invoke(id);
    }

    /// <summary>
    /// Adds the condition that no thanks are pending and keeps the offer's own condition beside it.
    /// The expression makes a copy, so the offer in the database stays as configured and conditions
    /// do not pile up with each update.
    /// </summary>
    private static DistanceInteractableConditionConfig AfterThanks(DistanceInteractableConditionConfig offer) =>
        offer with
        {
            Condition = new AndConditionConfig
            {
                ConditionSet = offer.Condition is { } own ? [new IsThankedConditionConfig(), own] : [new IsThankedConditionConfig()],
            },
        };

    /// Only one side mission can run at a time: meanwhile the others are not offered.
    private IReadOnlyList<IInteractableActionConfig>? FindActions(QuestGiverInteractionConfig offer, MissionChainId? chain) =>
        sideProgress.AcceptedChain is not { } begun ? offer.ActionConfigs
        : begun != chain ? database.QuestGivers.First(giver => giver.QuestChainId == chain).BusyActionConfigs
        : null;

    /// <summary>
    /// Gives null without a chain, after its last mission, or while its next mission is not
    /// available. The first fitting offer in the list wins, so one for a single mission must stand
    /// before the one for its whole chain, or it is never reached. The chain must exist in a
    /// database, because IsChainComplete throws otherwise.
    /// </summary>
    private QuestGiverInteractionConfig? FindOffer(MissionChainId? chain) =>
        chain is not null
        && !questChainsProgressService.IsChainComplete(chain)
        && questChainsProgressService.TryGetMissionForChain(chain, out var mission)
            ? database.Interactions.FirstOrDefault(offer =>
                offer.MissionId is { } id ? id == mission.MissionConfig.MissionId : offer.ChainId == chain
            )
            : null;
}

/// Creates all quest givers when the player enters the city, and keeps their interactions up to date.
public sealed class QuestGiverController(
    IQuestGiverDatabase questGiverDatabase,
    IQuestGiverProvider questGiverProvider,
    ISignalObservable signals,
    IQuestChainsProgressService questChainsProgressService,
    IQuestGiverInteractionsProvider interactionsProvider,
    IAssetDatabase assetDatabase,
    IGameObjectFactory gameObjectFactory,
    IPointsOfInterestStorage pointsOfInterestStorage,
    IPlayerProvider players
) : IInitialize, IDisposable
{
    /// <summary>
    /// Updates that arrive before the login find no quest givers and do nothing.
    /// </summary>
    public void Initialize()
    {
        signals.Subscribe<LoginCompleteSignal>(LoginComplete);
        questChainsProgressService.OnUpdate += QuestChainUpdated;
        interactionsProvider.OnInteractionsChanged += UpdateInteractions;
    }

    public void Dispose()
    {
        // The handlers are removed first, so that no update can give a conversation to a quest
        // giver who is already disabled.
        signals.Unsubscribe<LoginCompleteSignal>(LoginComplete);
        questChainsProgressService.OnUpdate -= QuestChainUpdated;
        interactionsProvider.OnInteractionsChanged -= UpdateInteractions;
        foreach (var questGiver in questGiverProvider.QuestGiverSet)
            questGiver.Disable();
    }

    private void LoginComplete()
    {
        foreach (var config in questGiverDatabase.QuestGivers)
        {
            // Caught for each configuration separately: one with a missing place or prefab is
            // logged, and the others are still created.
            try
            {
                questGiverProvider.Add(Spawn(config));
            }
            catch (Exception error)
            {
                DevLogs.LogException(error);
            }
        }
        // Gives the new quest givers their first conversation, without waiting for progress to
        // change.
        QuestChainUpdated();
    }

    private QuestGiver Spawn(QuestGiverConfiguration config)
    {
        var at = questGiverDatabase.Get(config.SpawnPosition);
        var made = gameObjectFactory.Instantiate(assetDatabase.GetGameObject(config.PrefabId), at.Position, at.Rotation);
        // Keeps the character when the scene changes; spawning happens only on the login signal.
        made.KeepAcrossScenes();
        made.IsActive = true;
        // Comes after the object has been put in its place, because the constructor takes the
        // present place as home.
        var questGiver = new QuestGiver(config, made.Get<QuestGiverInteractionBuilder>(), pointsOfInterestStorage, players);
        questGiver.Activate();
        return questGiver;
    }

    /// <summary>
    /// Updates all quest givers, not just the one concerned: accepting one side mission also
    /// changes what the others say.
    /// </summary>
    private void QuestChainUpdated()
    {
        foreach (var questGiver in questGiverProvider.QuestGiverSet)
            interactionsProvider.UpdateInteractions(questGiver);
    }

    private void UpdateInteractions(QuestGiverId id)
    {
        // An override may be set before its quest giver exists. Nothing happens then, but the
        // provider keeps it, and the update after the login applies it.
        if (questGiverProvider.QuestGiverSet.FirstOrDefault(known => known.Id == id) is { } questGiver)
            interactionsProvider.UpdateInteractions(questGiver);
    }
}
