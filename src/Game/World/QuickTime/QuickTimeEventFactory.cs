namespace Korrin.World;

public interface IQuickTimeEventFactory
{
    /// The event is made, and not started yet.
    IQuickTimeEvent Create(IQuickTimeEventConfiguration configuration);
}

public interface IQuickTimeEventStepsFactory
{
    /// The step; none, with an error, for a configuration that no step is for.
    IQuickTimeEventStep? Build(IQuickTimeEventStepConfiguration configuration);
}

public sealed class QuickTimeEventFactory(IQuickTimeEventStepsFactory stepsFactory) : IQuickTimeEventFactory
{
    public IQuickTimeEvent Create(IQuickTimeEventConfiguration configuration) =>
        new QuickTimeEvent([.. configuration.Sequence.Select(stepsFactory.Build).OfType<IQuickTimeEventStep>()]);
}

/// Finds the step that is built on a configuration: a new kind needs no entry.
public sealed class QuickTimeEventStepsFactory(Container container) : IQuickTimeEventStepsFactory
{
    private static readonly Dictionary<Type, Type> Steps = Kinds
        .All.Where(typeof(IQuickTimeEventStep).IsAssignableFrom)
        .ToDictionary(ConfigurationOf);

    public IQuickTimeEventStep? Build(IQuickTimeEventStepConfiguration configuration)
    {
        if (Steps.TryGetValue(configuration.GetType(), out var step))
            return (IQuickTimeEventStep)container.Make(step, configuration);
        DevLogs.LogError($"Step for {configuration.GetType().Name} not found");
        return null;
    }

    private static Type ConfigurationOf(Type step)
    {
        var type = step.BaseType!;
        while (type.GetGenericTypeDefinition() != typeof(AbstractQteStep<>))
            type = type.BaseType!;
        return type.GetGenericArguments()[0];
    }
}
