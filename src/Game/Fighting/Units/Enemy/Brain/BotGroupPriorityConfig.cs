using System.Diagnostics.CodeAnalysis;

namespace Korrin.Units;

/// The order in which groups get attack tokens. Each attack uses the next sequence.
public interface IBotGroupPriorityConfig : Korrin.Common.Metagame.Core.ICloneable<IBotGroupPriorityConfig>
{
    /// The order for an attack. Returns false if none of the groups has any bots.
    bool TryGetPrioritySequence(int attackNumber, [NotNullWhen(true)] out BotGroupsPrioritySequence? sequence);
    void SetGroupsWithBots(IReadOnlyList<BotGroupId> groups);
}

public sealed class BotGroupPriorityConfig : IBotGroupPriorityConfig
{
    private readonly List<BotGroupsPrioritySequence> _availableSequences = [];

    public IReadOnlyList<BotGroupsPrioritySequence> Sequences { get; init; } = [];

    public bool TryGetPrioritySequence(int attackNumber, [NotNullWhen(true)] out BotGroupsPrioritySequence? sequence)
    {
        sequence = _availableSequences.Count > 0 ? _availableSequences[attackNumber % _availableSequences.Count] : null;
        return sequence is not null;
    }

    /// Sets the groups that have bots. The last sequence is used first.
    public void SetGroupsWithBots(IReadOnlyList<BotGroupId> groups)
    {
        _availableSequences.Clear();
        for (var i = Sequences.Count - 1; i >= 0; i--)
        {
            Sequences[i].Allow(groups);
            if (Sequences[i].AllowedGroups.Count > 0)
                _availableSequences.Add(Sequences[i]);
        }
    }

    public IBotGroupPriorityConfig Clone() =>
        new BotGroupPriorityConfig
        {
            Sequences = [.. Sequences.Select(sequence => new BotGroupsPrioritySequence { Groups = sequence.Groups })],
        };
}
