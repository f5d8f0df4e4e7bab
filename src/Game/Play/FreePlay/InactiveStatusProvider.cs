namespace Korrin.Session;

public interface IInactiveStatusProvider
{
    event Action<bool>? OnStatusChanged;
    bool IsInactive { get; }
}

/// Whether the player is in free play and gives no input.
public sealed class InactiveStatusProvider(IFreePlayStatusProvider freePlayStatusProvider)
    : IInactiveStatusProvider,
        INeedInitialize,
        ITick,
        IDisposable
{
    private bool _isInitialized;

    public event Action<bool>? OnStatusChanged;

    public bool IsInactive
    {
        get;
        private set
        {
            if (field == value)
                return;
            field = value;
            OnStatusChanged?.Invoke(value);
        }
    }

    public void Initialize()
    {
        _isInitialized = true;
        freePlayStatusProvider.OnStatusChanged += Update;
    }

    public void Dispose() => freePlayStatusProvider.OnStatusChanged -= Update;

    public void Tick()
    {
        if (_isInitialized)
            Update(freePlayStatusProvider.IsFreePlay);
    }

    private void Update(bool isFreePlay) => IsInactive = isFreePlay && !Input.IsAnyDown;
}
