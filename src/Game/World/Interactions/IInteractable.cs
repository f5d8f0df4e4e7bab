using R3;

namespace Korrin.World;

/// An object or character with whom the player can interact: actions that run one after the other, while a condition allows them.
public interface IInteractable
{
    event Action<bool>? OnAvailabilityChanged;
    event Action<IUnit?>? OnBeginInteraction;

    /// Raised after the last action. An interaction that fails, or that is reset before, ends without it.
    event Action<IUnit?>? OnCompleteInteraction;

    /// The position of its button and marks.
    IPointOfInterestPositionProvider PositionProvider { get; }
    Transform Target { get; }
    bool IsSetup { get; }

    /// Whether there is an interaction for a player who comes near.
    bool IsOffered { get; }
    bool IsInteractionAvailable { get; }

    /// Sets the actions. The interactable owns them from now on. Call Reset first.
    void InitializeActions(
        IInteractableCondition condition,
        IReadOnlyList<IInteractableAction> interactionActionSet,
        IPointOfInterestPositionProvider? positionProvider = null
    );
    void OverridePosition(IPointOfInterestPositionProvider? positionProvider);
    void Reset();
    Task InteractAsync(IUnit? influencer, CancellationToken token);
}

/// One step of an interaction.
public interface IInteractableAction : IDisposable
{
    /// Runs the step. For idle actions the influencer is null. A step in which the player fails cancels its task: the next steps are not
    /// run, and the player can try again.
    Task InvokeAsync(IInteractable interactable, IUnit? influencer, CancellationToken cancellationToken);
}

/// Decides when the player can interact, and notifies the trigger method.
public interface IInteractableCondition : IDisposable
{
    event Action<bool>? OnAvailabilityChanged;
    bool IsOffered { get; }
    bool IsReadyForInteraction { get; }
    void Initialize();
}

/// How the player starts the interaction.
public interface IInteractableTriggerMethod
{
    ReadOnlyReactiveProperty<bool> IsInteractionInProgress { get; }
    void SetIsReady(bool isReady);
}

public interface IInteractableActionConfig;

public interface IInteractableConditionConfig;

public interface IInteractableTriggerMethodConfig;

public interface IInteractableActionFactory
{
    IInteractableAction Build(IInteractableActionConfig cfg, IInteractable target);
}

public interface IInteractableConditionFactory
{
    IInteractableCondition Build(IInteractableConditionConfig config, IInteractable interactable);
}

public interface IInteractableTriggerMethodFactory
{
    IInteractableTriggerMethod Build(IInteractableTriggerMethodConfig cfg, IInteractable interactable);
}
