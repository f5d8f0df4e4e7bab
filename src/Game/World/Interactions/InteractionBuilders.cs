/*
 * Turns configured conditions and actions into live ones and places them in the
 * InteractableController of the same object. Construct has to supply the factories before a
 * builder calls Setup, the common path that clears the controller and fills it anew. The builders
 * differ in when they call it: on being enabled, when a quest giver is prepared, or at the start
 * and again after the player has gone too far away.
 */
namespace Korrin.World;

/// Fills the interactable on its object with actions from the configuration.
public abstract class AbstractInteractionBuilder : SceneComponent
{
    private IInteractableActionFactory _actionFactory = null!;
    private IInteractableConditionFactory _conditionFactory = null!;

    public InteractableController Interactable => Get<InteractableController>();

    public void Construct(IInteractableActionFactory actionFactory, IInteractableConditionFactory conditionFactory)
    {
        _actionFactory = actionFactory;
        _conditionFactory = conditionFactory;
    }

    /// <summary>
    /// Resets first, so that a further call replaces the earlier set. Each call builds new actions;
    /// idle ones are added only if the object has an IdleLoopInteractionSet.
    /// </summary>
    protected void Setup(IInteractableConditionConfig conditionConfig, IReadOnlyList<IInteractableActionConfig> actionConfigSet)
    {
        Interactable.Reset();
        Interactable.InitializeActions(_conditionFactory.Build(conditionConfig, Interactable), BuildActions(actionConfigSet), null);
        if (Find<IdleLoopInteractionSet>() is { } idle)
            Interactable.SetIdleInteractions(BuildActions(idle.IdleActionConfigSet));
    }

    protected IReadOnlyList<IInteractableAction> BuildActions(IReadOnlyList<IInteractableActionConfig> actionConfigSet) =>
        [.. actionConfigSet.Select(config => _actionFactory.Build(config, Interactable))];
}

/// The actions of an interactable while no player uses it.
public sealed class IdleLoopInteractionSet : SceneComponent
{
    public IReadOnlyList<IInteractableActionConfig> IdleActionConfigSet { get; init; } = [];
}

/// The standard interaction, available as long as the object is active.
public sealed class ObjectInteractionBuilder : AbstractInteractionBuilder
{
    public required IInteractableConditionConfig InteractionCondition { get; init; }
    public IReadOnlyList<IInteractableActionConfig> Actions { get; init; } = [];

    protected override void OnEnabled() => Setup(InteractionCondition, Actions);

    protected override void OnDisabled() => Interactable.Reset();
}

/// A door that opens by itself, away from the hero, and closes afterwards.
public sealed class InteractiveDoorInteractionBuilder : AbstractInteractionBuilder
{
    /// Metres.
    public float DetectRadius { get; init; } = 2.2f;
    public required MoveTransformController DoorMoveTransform { get; init; }
    public SoundKey? Sound { get; init; }

    /// <summary>
    /// The instant trigger is not a button, so the condition gets no sign and no height limit, and
    /// does not wait for the end of a fight. The same radius, 2.2 by default, serves to detect the
    /// player and for the wait before the door closes.
    /// </summary>
    protected override void OnEnabled() =>
        Setup(
            new DistanceInteractableConditionConfig
            {
                DetectPlayerRadius = DetectRadius,
                InteractableMethodConfig = new InstantInteractableTriggerMethodConfig(),
            },
            [
                new InvokeCallbackActionConfig(_ => GlobalAudioPlayer.PlaySFXAtPosition(Sound, Transform.Position)),
                new OpenDoorActionConfig(DoorMoveTransform),
                new WaitUntilInfluencerInsideActionConfig(Transform, DetectRadius),
                new OpenDoorActionConfig(DoorMoveTransform, Close: true),
            ]
        );

    protected override void OnDisabled() => Interactable.Reset();
}

/// The present lines and actions of a quest giver.
public sealed class QuestGiverInteractionBuilder : AbstractInteractionBuilder
{
    /// <summary>
    /// Enabling and disabling do nothing here: the caller fills and clears the interactable. A
    /// second call replaces the first set.
    /// </summary>
    public void Prepare(IInteractableConditionConfig interactableConditionConfig, IReadOnlyList<IInteractableActionConfig> actions) =>
        Setup(interactableConditionConfig, actions);

    public void ResetInteractions() => Interactable.Reset();
}

/// An interaction that is cancelled and reset when the player moves too far away.
public sealed class DistanceActivatedInteractionBuilder : AbstractInteractionBuilder
{
    private readonly CoroutineContainer _watch = new();
    private IPlayerProvider _playerProvider = null!;
    /// <summary>
    /// Built once and reused for each reset, unlike Actions, which Setup builds anew; they are
    /// therefore disposed only in OnGone.
    /// </summary>
    private IReadOnlyList<IInteractableAction> _resetActions = [];

    public required IInteractableConditionConfig InteractionCondition { get; init; }
    public IReadOnlyList<IInteractableActionConfig> Actions { get; init; } = [];
    public float ResetDistance { get; init; } = 20;
    public IReadOnlyList<IInteractableActionConfig> ResetActions { get; init; } = [];

    /// <summary>
    /// An overload, not a replacement: the factories still come through the inherited Construct.
    /// </summary>
    public void Construct(IPlayerProvider playerProvider) => _playerProvider = playerProvider;

    protected override void OnStarted()
    {
        _resetActions = BuildActions(ResetActions);
        Setup(InteractionCondition, Actions);
        // The handlers are added here and not beside the Setup in Watch, which would add them
        // again after each reset.
        Interactable.OnBeginInteraction += Begin;
        Interactable.OnCompleteInteraction += Complete;
    }

    protected override void OnGone()
    {
        _watch.Stop();
        foreach (var action in _resetActions)
            action.Dispose();
    }

    private void Begin(IUnit? influencer) => _watch.Start(Watch());

    private void Complete(IUnit? influencer) => _watch.Stop();

    /// <summary>
    /// Checks once a second, so a reset can come about a second after the player has passed
    /// ResetDistance. The reset actions run one at a time, without an influencer and with a token
    /// that is never cancelled, and the interaction is set up again only after the last one.
    /// </summary>
    private Routine Watch()
    {
        while (!_playerProvider.IsPlayerFar(Interactable.Target.Position, ResetDistance))
            yield return Wait.Seconds(1);
        Interactable.Reset();
        yield return Wait.Frame;
        foreach (var action in _resetActions)
            yield return Wait.For(action.InvokeAsync(Interactable, null, default));
        Setup(InteractionCondition, Actions);
    }
}
