namespace Korrin.World;

/// One step of an interaction.
public interface IInteractionAction : INamesParts
{
    void Initialize(Container container);

    /// Passes the services, and the unit if the action belongs to one.
    void Initialize(Container container, IUnit unit);

    /// Removes what the action has left in the world.
    void Cleanup();
    Task Invoke(CancellationToken cancellationToken);
}

/// The base of actions that need services, which are resolved once.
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
