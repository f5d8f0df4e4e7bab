namespace Korrin.World.InteractableEnvironment;

/// A step that uses the game's services. Most steps finish synchronously; the others override Invoke.
public abstract class WorldStep : InitializedAction
{
    private Container _services = null!;

    protected IUnit? Owner { get; private set; }
    protected IUnit Player => Service<IPlayerProvider>().Unit!;

    public override Task Invoke(CancellationToken cancellationToken)
    {
        Do();
        return Task.CompletedTask;
    }

    protected virtual void Do() { }

    protected T Service<T>()
        where T : class => _services.Get<T>();

    protected override void OnInitialize(Container container) => _services = container;

    protected override void InitializeUnit(IUnit unit) => Owner = unit;
}
