namespace Korrin.World;

/// One step of what a thing or a character does with the player.
public interface IInteractionAction : INamesParts
{
    void Initialize(Container container);

    /// Gets services, and the unit for an action that belongs to one.
    void Initialize(Container container, IUnit unit);

    /// Takes back what the action has left in the world.
    void Cleanup();
    Task Invoke(CancellationToken cancellationToken);
}

/// The base of actions that need services, which they ask for once.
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

/// The base of actions that need no services.
public abstract class NonInitializedAction : IInteractionAction
{
    public void Initialize(Container container) { }

    public void Initialize(Container container, IUnit unit) => InitializeUnit(unit);

    public virtual void Cleanup() { }

    public abstract Task Invoke(CancellationToken cancellationToken);

    protected virtual void InitializeUnit(IUnit unit) { }
}
