namespace Korrin.World;

/// The interaction of anything that has a place.
public class TransformInteractable(Transform transform, IPointOfInterestPositionProvider ownPosition) : IInteractable, IDisposable
{
    private IInteractableCondition? _condition;
    private IReadOnlyList<IInteractableAction> _interactionActionSet = [], _idleInteractionActionSet = [];
    private IPointOfInterestPositionProvider? _position;
    private CancellationTokenSource? _idle;
    private bool _isInteractionInProgress;

    public event Action<bool>? OnAvailabilityChanged;
    public event Action<IUnit?>? OnBeginInteraction;
    public event Action<IUnit?>? OnCompleteInteraction;

    public Transform Target => transform;
    public IPointOfInterestPositionProvider PositionProvider => _position ?? ownPosition;
    public bool IsSetup { get; private set; }
    public bool IsInteractionAvailable => _condition?.IsReadyForInteraction == true;

    public void InitializeActions(IInteractableCondition condition, IReadOnlyList<IInteractableAction> interactionActionSet, IPointOfInterestPositionProvider? positionProvider)
    {
        (_condition, _interactionActionSet, _position) = (condition, interactionActionSet, positionProvider ?? _position);
        condition.OnAvailabilityChanged += TellAvailability;
        IsSetup = true;
        condition.Initialize();
    }

    /// What it does by itself, again and again, until somebody interacts.
    public void SetIdleInteractions(IReadOnlyList<IInteractableAction> actionSet)
    {
        Dispose(_idleInteractionActionSet);
        _idleInteractionActionSet = actionSet;
        StartIdle();
    }

    public void OverridePosition(IPointOfInterestPositionProvider? positionProvider) => _position = positionProvider;

    public async Task InteractAsync(IUnit? influencer, CancellationToken token)
    {
        if (!IsSetup) return;
        StopIdleActions();
        _isInteractionInProgress = true;
        try
        {
            OnBeginInteraction?.Invoke(influencer);
            // The actions may reset what they belong to, and somebody else may: then the rest is for the next time.
            var actions = _interactionActionSet;
            for (var i = 0; i < actions.Count && actions == _interactionActionSet; i++) await actions[i].InvokeAsync(this, influencer, token);
            _isInteractionInProgress = false;
            OnCompleteInteraction?.Invoke(influencer);
        }
        finally
        {
            // One that has failed can be tried again.
            _isInteractionInProgress = false;
            StartIdle();
        }
    }

    public void StopIdleActions()
    {
        _idle?.Cancel();
        _idle = null;
    }

    public void Reset()
    {
        StopIdleActions();
        Dispose(_interactionActionSet);
        Dispose(_idleInteractionActionSet);
        (_interactionActionSet, _idleInteractionActionSet) = ([], []);
        _position = null;
        IsSetup = _isInteractionInProgress = false;
        if (_condition is not { } condition) return;
        _condition = null;
        condition.OnAvailabilityChanged -= TellAvailability;
        condition.Dispose();
    }

    public void Dispose()
    {
        Reset();
        GC.SuppressFinalize(this);
    }

    private static void Dispose(IReadOnlyList<IInteractableAction> actions)
    {
        foreach (var action in actions) action.Dispose();
    }

    private void StartIdle()
    {
        StopIdleActions();
        if (!IsSetup || _isInteractionInProgress || _idleInteractionActionSet.Count == 0) return;
        _idle = new();
        Idle(_idle.Token).Forget();
    }

    private async Task Idle(CancellationToken token)
    {
        do
        {
            foreach (var action in _idleInteractionActionSet)
            {
                if (token.IsCancellationRequested) return;
                await action.InvokeAsync(this, null, token);
            }
        }
        while (await Wait.Frame.Unless(token));
    }

    private void TellAvailability(bool isReady) => OnAvailabilityChanged?.Invoke(isReady);
}

/// Somebody to interact with.
public sealed class UnitInteractableContainer(IUnit unit)
    : TransformInteractable(unit.Body.Transform, new PointOfInterestTransformPositionProvider(unit.Body.Transform, Vector3.Up * unit.Body.Height))
{
    public IUnit Unit => unit;
}
