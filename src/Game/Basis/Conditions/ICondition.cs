namespace Korrin.Missions;

/// A condition as a designer writes it.
public interface IConditionConfig
{
    /// For lists that designers see.
    string Name { get; }
}

/// Something in the game that a mission waits for.
public interface ICondition : IDisposable
{
    bool IsPassed { get; }

    /// Raised when the condition may have changed. Conditions that watch nothing never raise it.
    event Action<bool>? OnChangeState;
}

public interface IConditionFactory
{
    ICondition Create(IConditionConfig conditionConfig);
}

public sealed class ConditionFactory(Container container) : IConditionFactory
{
    public ICondition Create(IConditionConfig conditionConfig)
    {
        AssertUtils.NotNull(conditionConfig, nameof(conditionConfig));
        return Kinds<ICondition>.TryGet(conditionConfig, out var type)
            ? (ICondition)container.Make(type, conditionConfig)
            : throw new NotImplementedException($"Condition with type {conditionConfig.GetType().Name} not implemented");
    }
}

public static class ConditionExtensions
{
    /// Checks a condition once, without subscribing to it.
    public static bool IsPassed(this IConditionFactory factory, IConditionConfig config)
    {
        using var condition = factory.Create(config);
        return condition.IsPassed;
    }
}

/// A condition that raises OnChangeState by itself.
public abstract class AbstractCondition : ICondition
{
    public event Action<bool>? OnChangeState;
    public abstract bool IsPassed { get; }

    public virtual void Dispose() { }

    protected void Tell() => OnChangeState?.Invoke(IsPassed);
}
