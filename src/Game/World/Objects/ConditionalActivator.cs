namespace Korrin.World;

/// Shows its object as soon as a condition is met, and never hides it again.
public sealed class ConditionalActivator : SceneComponent
{
    private readonly CancellationTokenSource _wait = new();
    private ICondition? _condition;

    /// If it is null, the object is there at once.
    public IConditionConfig? SpawnCondition { get; init; }

    public void Construct(IConditionFactory conditionFactory)
    {
        if (SpawnCondition is { } condition)
            _condition = conditionFactory.Create(condition);
        _condition.WaitUntilPassedAndInvokeAsync(this, static activator => activator.Activate(), _wait.Token).Forget();
    }

    protected override void OnGone() => Clear();

    private void Activate()
    {
        Clear();
        if (this.IsAlive)
            SceneObject.IsActive = true;
    }

    private void Clear()
    {
        _wait.Cancel();
        _condition?.Dispose();
        _condition = null;
    }
}

/// Runs its actions once, when a condition is met.
public sealed class ConditionalEventInvoker : SceneComponent
{
    private readonly CancellationTokenSource _wait = new();
    private ICondition? _condition;

    /// If it is null, the actions run at once.
    public IConditionConfig? ConditionConfig { get; init; }
    public DesignerActions Actions { get; init; } = new();

    public void Construct(IConditionFactory conditionFactory)
    {
        if (ConditionConfig is { } condition)
            _condition = conditionFactory.Create(condition);
        _condition.WaitUntilPassedAndInvokeAsync(this, static invoker => invoker.InvokeActions(), _wait.Token).Forget();
    }

    protected override void OnGone() => Clear();

    private void InvokeActions()
    {
        Actions.Run();
        Clear();
    }

    private void Clear()
    {
        _wait.Cancel();
        _condition?.Dispose();
        _condition = null;
    }
}
