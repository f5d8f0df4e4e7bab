namespace Korrin.Missions;

/// Something that a mission does once.
public interface IMissionAction
{
    Task InvokeAsync();

    /// Ends a lasting effect, for a mission that ends before the action that would end it.
    void TakeBack() { }
}

/// An action whose effect lasts until it is reverted.
public interface IRevertableAction
{
    void Invoke();
    void Revert();
}

/// Sets a state when it is invoked, and the opposite state when it is reverted.
public abstract class SwitchRevertableAction(bool isOn) : IRevertableAction
{
    public void Invoke() => Switch(isOn);

    public void Revert() => Switch(!isOn);

    protected abstract void Switch(bool isOn);
}

public interface IMissionActionFactory
{
    IMissionAction Create(IMissionActionConfig missionActionConfig, IPositionSetProvider pointsProvider);
    IRevertableAction Create(IRevertableActionConfig actionConfig, IPositionSetProvider pointsProvider);
    IReadOnlyList<IMissionAction> Create(IReadOnlyList<IMissionActionConfig> configSet, IPositionSetProvider pointsProvider);
    IReadOnlyList<IRevertableAction> Create(IReadOnlyList<IRevertableActionConfig> configSet, IPositionSetProvider pointsProvider);
}

public sealed class MissionActionFactory(Container container) : IMissionActionFactory
{
    public IMissionAction Create(IMissionActionConfig missionActionConfig, IPositionSetProvider pointsProvider) =>
        Make<IMissionAction>(missionActionConfig, pointsProvider);

    public IRevertableAction Create(IRevertableActionConfig actionConfig, IPositionSetProvider pointsProvider) =>
        Make<IRevertableAction>(actionConfig, pointsProvider);

    public IReadOnlyList<IMissionAction> Create(IReadOnlyList<IMissionActionConfig> configSet, IPositionSetProvider pointsProvider) =>
        [.. configSet.Select(config => Create(config, pointsProvider))];

    public IReadOnlyList<IRevertableAction> Create(IReadOnlyList<IRevertableActionConfig> configSet, IPositionSetProvider pointsProvider) =>
        [.. configSet.Select(config => Create(config, pointsProvider))];

    private T Make<T>(object config, IPositionSetProvider pointsProvider)
        where T : class =>
        Kinds<T>.TryGet(config, out var type)
            ? (T)container.Make(type, config, pointsProvider)
            : throw new ArgumentOutOfRangeException(nameof(config), $"No mission action takes a {config.GetType().Name}.");
}

public static class MissionActionExtensions
{
    /// Runs actions one after another. The first that fails is logged and ends the list.
    public static async Task InvokeAll(this IReadOnlyList<IMissionAction> actions)
    {
        try
        {
            foreach (var action in actions)
                await action.InvokeAsync();
        }
        catch (Exception error)
        {
            DevLogs.LogException(error);
        }
    }
}
