using R3;

namespace Korrin.World;

/// Something or somebody with whom the player can do something: a few actions in a row, whenever a condition allows it.
public interface IInteractable
{
    event Action<bool>? OnAvailabilityChanged;
    event Action<IUnit?>? OnBeginInteraction;
    event Action<IUnit?>? OnCompleteInteraction;

    /// The place for its button and marks.
    IPointOfInterestPositionProvider PositionProvider { get; }
    Transform Target { get; }
    bool IsSetup { get; }

    /// Whether there is something for whoever comes near.
    bool IsOffered { get; }
    bool IsInteractionAvailable { get; }

    /// Hands actions over to the interactable, which owns them from now on. Reset it first.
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
    /// Runs the step. Idle actions have no influencer.
    Task InvokeAsync(IInteractable interactable, IUnit? influencer, CancellationToken cancellationToken);
}

/// Says when the player can interact, and lets the trigger method know.
public interface IInteractableCondition : IDisposable
{
    event Action<bool>? OnAvailabilityChanged;
    bool IsOffered { get; }
    bool IsReadyForInteraction { get; }
    void Initialize();
}

/// What the player does to begin.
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
