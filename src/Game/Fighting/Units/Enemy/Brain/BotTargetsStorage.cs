namespace Korrin.Units;

/// All units that enemies may attack.
public interface IBotTargetsStorage
{
    IReadOnlyList<IUnit> Targets { get; }
    event Action<IUnit>? OnTargetRemove;
    event Action<IUnit>? OnTargetAdd;

    /// Adds a unit. The event is raised even if the unit was already in the list.
    void Add(IUnit unit);

    /// Removes a unit. The event is raised even if the unit was not in the list.
    void Remove(IUnit unit);

    /// Removes all units without raising events.
    void Clear();
}

public sealed class BotTargetsStorage : IBotTargetsStorage
{
    private readonly List<IUnit> _targets = [];

    public IReadOnlyList<IUnit> Targets => _targets;
    public event Action<IUnit>? OnTargetRemove;
    public event Action<IUnit>? OnTargetAdd;

    public void Add(IUnit unit)
    {
        AssertUtils.NotNull(unit, "unit");
        if (!_targets.Contains(unit))
            _targets.Add(unit);
        OnTargetAdd?.Invoke(unit);
    }

    public void Remove(IUnit unit)
    {
        AssertUtils.NotNull(unit, "unit");
        _targets.Remove(unit);
        OnTargetRemove?.Invoke(unit);
    }

    public void Clear() => _targets.Clear();
}
