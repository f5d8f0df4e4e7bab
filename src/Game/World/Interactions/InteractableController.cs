/*
 * Lets a scene object take part in interactions by handing calls and events to an inner
 * TransformInteractable. That object is made on first use, from the target and offset known by
 * then, and is kept afterwards. The controller adds two things of its own: it starts no
 * interaction while it is off, and it resets the inner object when it goes.
 */
namespace Korrin.World;

/// Makes its object interactable. A builder on the same object adds the actions.
public sealed class InteractableController : SceneComponent, IInteractable
{
    private TransformInteractable? _interactable;

    /// The target of the interaction; null for the object itself.
    public Transform? TargetOverride { get; init; }
    public Vector3 TargetOffset { get; init; } = new(0, 2, 0);

    /// <summary>
    /// Handlers are stored on the inner object, so subscribing before InitializeActions is possible
    /// and creates it.
    /// </summary>
    public event Action<bool>? OnAvailabilityChanged
    {
        add => Own.OnAvailabilityChanged += value;
        remove => Own.OnAvailabilityChanged -= value;
    }
    public event Action<IUnit?>? OnBeginInteraction
    {
        add => Own.OnBeginInteraction += value;
        remove => Own.OnBeginInteraction -= value;
    }
    public event Action<IUnit?>? OnCompleteInteraction
    {
        add => Own.OnCompleteInteraction += value;
        remove => Own.OnCompleteInteraction -= value;
    }

    public Transform Target => TargetOverride ?? Transform;
    public IPointOfInterestPositionProvider PositionProvider => Own.PositionProvider;
    public bool IsSetup => Own.IsSetup;
    public bool IsInUse => Own.IsInUse;
    public bool IsOffered => Own.IsOffered;
    public bool IsInteractionAvailable => Own.IsInteractionAvailable;

    private TransformInteractable Own => _interactable ??= new(Target, new PointOfInterestTransformPositionProvider(Target, TargetOffset));

    public void InitializeActions(
        IInteractableCondition condition,
        IReadOnlyList<IInteractableAction> interactionActionSet,
        IPointOfInterestPositionProvider? positionProvider
    ) => Own.InitializeActions(condition, interactionActionSet, positionProvider);

    public void SetIdleInteractions(IReadOnlyList<IInteractableAction> actionSet) => Own.SetIdleInteractions(actionSet);

    public void StopIdleActions() => Own.StopIdleActions();

    public void OverridePosition(IPointOfInterestPositionProvider? positionProvider) => Own.OverridePosition(positionProvider);

    public void Reset() => Own.Reset();

    /// <summary>
    /// While the component is off, callers get a completed task and no error, so completion does
    /// not prove that anything has run.
    /// </summary>
    public Task InteractAsync(IUnit? influencer, CancellationToken token) =>
        IsOn ? Own.InteractAsync(influencer, token) : Task.CompletedTask;

    /// <summary>
    /// Uses the field rather than Own, which would create an interactable just to reset it.
    /// </summary>
    protected override void OnGone() => _interactable?.Reset();
}
