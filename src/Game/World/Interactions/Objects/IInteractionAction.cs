namespace Korrin.World;

/// One step of what a thing or a character does with the player.
public interface IInteractionAction
{
    void Initialize(Container container);

    /// For one that belongs to a character.
    void Initialize(Container container, IUnit unit);

    /// Takes back what it has left in the world.
    void Cleanup();
    Task Invoke(CancellationToken cancellationToken);
}

/// Needs services, and asks for them once.
public abstract class InitializedAction : IInteractionAction
{
    private bool _isInitialized;

    public void Initialize(Container container)
    {
        if (_isInitialized)
            return;
        OnInitialize(container);
        _isInitialized = true;
    }

    public void Initialize(Container container, IUnit unit)
    {
        InitializeUnit(unit);
        Initialize(container);
    }

    public virtual void Cleanup() { }

    public abstract Task Invoke(CancellationToken cancellationToken);

    protected abstract void OnInitialize(Container container);

    protected virtual void InitializeUnit(IUnit unit) { }
}

/// Needs nobody.
public abstract class NonInitializedAction : IInteractionAction
{
    public void Initialize(Container container) { }

    public void Initialize(Container container, IUnit unit) => InitializeUnit(unit);

    public virtual void Cleanup() { }

    public abstract Task Invoke(CancellationToken cancellationToken);

    protected virtual void InitializeUnit(IUnit unit) { }
}
