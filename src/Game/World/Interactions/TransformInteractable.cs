namespace Korrin.World;

/// An interactable at the place of a transform.
public class TransformInteractable(Transform transform, IPointOfInterestPositionProvider ownPosition) : IInteractable, IDisposable
{
    private IInteractableCondition? _condition;
    private IReadOnlyList<IInteractableAction> _interactionActionSet = [];
    private IReadOnlyList<IInteractableAction> _idleInteractionActionSet = [];
    private IPointOfInterestPositionProvider? _position;
    private CancellationTokenSource? _idle;

    /// The interaction that is running; null if there is none. A reset ends it: its remaining actions are not run, and it does not count as
    /// completed.
    private object? _visit;

    public event Action<bool>? OnAvailabilityChanged;
    public event Action<IUnit?>? OnBeginInteraction;
    public event Action<IUnit?>? OnCompleteInteraction;

    public Transform Target => transform;
    public IPointOfInterestPositionProvider PositionProvider => _position ?? ownPosition;
    public bool IsSetup { get; private set; }
    public bool IsInUse => _visit is not null;
    public bool IsOffered => _condition?.IsOffered == true;
    public bool IsInteractionAvailable => _condition?.IsReadyForInteraction == true;

    public void InitializeActions(
        IInteractableCondition condition,
        IReadOnlyList<IInteractableAction> interactionActionSet,
        IPointOfInterestPositionProvider? positionProvider
    )
    {
        _condition = condition;
        _interactionActionSet = interactionActionSet;
        _position = positionProvider ?? _position;
        condition.OnAvailabilityChanged += TellAvailability;
        IsSetup = true;
        condition.Initialize();
    }

    /// Sets the idle actions, which are repeated until the interaction starts.
    public void SetIdleInteractions(IReadOnlyList<IInteractableAction> actionSet)
    {
        Dispose(_idleInteractionActionSet);
        _idleInteractionActionSet = actionSet;
        StartIdle();
    }

    public void OverridePosition(IPointOfInterestPositionProvider? positionProvider) => _position = positionProvider;

    public async Task InteractAsync(IUnit? influencer, CancellationToken token)
    {
        if (!IsSetup)
            return;
        StopIdleActions();
        var visit = _visit = new();
        try
        {
            OnBeginInteraction?.Invoke(influencer);
            using var taken = new Taken();
            var actions = _interactionActionSet;
            for (var i = 0; i < actions.Count && _visit == visit; i++)
            {
                taken.Note(actions[i]);
                await actions[i].InvokeAsync(this, influencer, token);
            }
            if (_visit != visit)
                return;
            _visit = null;
            OnCompleteInteraction?.Invoke(influencer);
        }
        finally
        {
            // After an error the interaction can be tried again.
            if (_visit == visit)
                _visit = null;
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
        _interactionActionSet = [];
        _idleInteractionActionSet = [];
        _position = null;
        IsSetup = false;
        _visit = null;
        if (_condition is not { } condition)
            return;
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
        foreach (var action in actions)
            action.Dispose();
    }

    private void StartIdle()
    {
        StopIdleActions();
        if (!IsSetup || _visit is not null || _idleInteractionActionSet.Count == 0)
            return;
        _idle = new();
        Idle(_idle.Token).Forget();
    }

    private async Task Idle(CancellationToken token)
    {
        do
        {
            foreach (var action in _idleInteractionActionSet)
            {
                if (token.IsCancellationRequested)
                    return;
                await action.InvokeAsync(this, null, token);
            }
        } while (await Wait.Frame.Unless(token));
    }

    private void TellAvailability(bool isReady) => OnAvailabilityChanged?.Invoke(isReady);
}
