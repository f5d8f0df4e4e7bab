namespace Korrin.Common.Metagame.Configuration.Data;

public sealed class CharacterUnlockSequenceSetConfig : Asset
{
    public List<CharacterUnlockSequenceConfig> Items { get; set; } = [];

    /// The sequence that a new game follows.
    public string DefaultSequenceId { get; set; } = null!;
}

/// The heroes who are won by trust, one after the other.
public sealed class CharacterUnlockSequenceConfig
{
    public string Id { get; set; } = null!;
    public List<CharacterUnlockSequenceItemConfig> Sequence { get; set; } = [];
}
