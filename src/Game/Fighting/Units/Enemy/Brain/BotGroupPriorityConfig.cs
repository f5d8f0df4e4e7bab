using System.Diagnostics.CodeAnalysis;

namespace Korrin.Units;

/// Which groups are asked first. Each attack takes the next sequence.
public interface IBotGroupPriorityConfig : Korrin.Common.Metagame.Core.ICloneable<IBotGroupPriorityConfig>
{
    /// The order for an attack; false when none of its groups has anybody.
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

    /// Says which groups have anybody. The last sequence comes first.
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
