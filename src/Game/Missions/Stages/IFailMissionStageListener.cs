namespace Korrin.Missions;

/// Detects one way to fail a stage.
public interface IFailMissionStageListener
{
    event Action? OnFailStateChanged;
    bool IsFailed { get; }

    /// Whether the player can be offered to continue.
    bool IsPossibleContinue { get; }
    IEnumerable<FailMissionStageReason> GetFailReasons();
    Task<bool> OnStageContinueResponseAsync(CancellationToken cancellationToken);
    void StartCheckFailStatus();
    void StopCheckFailStatus();
}

public interface IFailMissionStageListenerFactory
{
    IFailMissionStageListener Create(IReadOnlyList<IFailMissionStageListenerConfig> configs);
}

public sealed class FailMissionStageListenerFactory(Container container) : IFailMissionStageListenerFactory
{
    public IFailMissionStageListener Create(IReadOnlyList<IFailMissionStageListenerConfig> configs) =>
        new CompositeFailStageListener([.. configs.Select(CreateListener)]);

    private IFailMissionStageListener CreateListener(IFailMissionStageListenerConfig listenerConfig) =>
        Kinds<IFailMissionStageListener>.TryGet(listenerConfig, out var type)
            ? (IFailMissionStageListener)container.Make(type, listenerConfig)
            : throw new ArgumentOutOfRangeException(nameof(listenerConfig));
}

/// Combines several ways to fail: one of them is enough.
public sealed class CompositeFailStageListener(IReadOnlyList<IFailMissionStageListener> failListeners) : IFailMissionStageListener
{
    public event Action? OnFailStateChanged;

    public bool IsFailed { get; private set; }
    public bool IsPossibleContinue => !failListeners.Any(listener => listener is { IsFailed: true, IsPossibleContinue: false });

    public IEnumerable<FailMissionStageReason> GetFailReasons() => failListeners.SelectMany(listener => listener.GetFailReasons());

    public async Task<bool> OnStageContinueResponseAsync(CancellationToken cancellationToken)
    {
        var isAsked = false;
        foreach (var listener in failListeners)
        {
            if (listener is not { IsFailed: true, IsPossibleContinue: true })
                continue;
            if (!await listener.OnStageContinueResponseAsync(cancellationToken))
                return false;
            isAsked = true;
        }
        return isAsked;
    }

    public void StartCheckFailStatus()
    {
        Update();
        foreach (var listener in failListeners)
        {
            listener.OnFailStateChanged += Update;
            listener.StartCheckFailStatus();
        }
    }

    public void StopCheckFailStatus()
    {
        foreach (var listener in failListeners)
        {
            listener.StopCheckFailStatus();
            listener.OnFailStateChanged -= Update;
        }
    }

    private void Update()
    {
        IsFailed = failListeners.Any(listener => listener.IsFailed);
        OnFailStateChanged?.Invoke();
    }
}
