namespace Korrin.Common.Metagame.State;

/// The heroes who are won by trust, in the order in force when the game began.
public sealed class CharacterUnlockState
{
    public CharacterUnlockSequenceState UnlockSequence { get; set; } = new();
}

public sealed class CharacterUnlockSequenceState
{
    /// The configured sequence that this one was copied from.
    public string? Id { get; set; }
    public List<CharacterUnlockSequenceItemState> Sequence { get; set; } = [];
}
