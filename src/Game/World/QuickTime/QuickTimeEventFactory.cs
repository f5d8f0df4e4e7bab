namespace Korrin.World;

public interface IQuickTimeEventFactory
{
    /// The event is created but not started.
    IQuickTimeEvent Create(IQuickTimeEventConfiguration configuration);
}

public interface IQuickTimeEventStepsFactory
{
    /// Returns null and logs an error if no step exists for the configuration.
    IQuickTimeEventStep? Build(IQuickTimeEventStepConfiguration configuration);
}

public sealed class QuickTimeEventFactory(IQuickTimeEventStepsFactory stepsFactory) : IQuickTimeEventFactory
{
    public IQuickTimeEvent Create(IQuickTimeEventConfiguration configuration) =>
        new QuickTimeEvent([.. configuration.Sequence.Select(stepsFactory.Build).OfType<IQuickTimeEventStep>()]);
}

/// Finds the step class by its configuration, so a new kind needs no entry here.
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
