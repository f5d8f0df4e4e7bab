namespace Korrin.Units;

/// Groups, the most important first.
public sealed class BotGroupsPrioritySequence
{
    private readonly List<BotGroupId> _allowedGroups = [];

    public IReadOnlyList<BotGroupId> Groups { get; init; } = [];

    /// Those of its groups that have bots.
    public IReadOnlyList<BotGroupId> AllowedGroups => _allowedGroups;

    internal void Allow(IReadOnlyList<BotGroupId> groups)
    {
        _allowedGroups.Clear();
        foreach (var group in Groups)
            if (groups.Contains(group))
                _allowedGroups.Add(group);
    }
}
