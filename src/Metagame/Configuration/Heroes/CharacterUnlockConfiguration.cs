using System.Diagnostics.CodeAnalysis;

namespace Korrin.Common.Metagame.Configuration;

public interface ICharacterUnlockConfiguration
{
    CharacterUnlockSequenceState GetDefaultUnlockSequence();
    bool TryGetUnlockSequence(string sequenceId, [NotNullWhen(true)] out CharacterUnlockSequenceState? unlockSequence);
}

/// Hands out copies for the saved game: a game that has begun keeps its sequence, whatever the configuration becomes.
public sealed class CharacterUnlockConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        ICharacterUnlockConfiguration
{
    private CharacterUnlockSequenceSetConfig Set => Config.CharacterUnlockSequenceSet;

    public CharacterUnlockSequenceState GetDefaultUnlockSequence() =>
        TryGetUnlockSequence(Set.DefaultSequenceId, out var sequence)
            ? sequence
            : throw new ConfigurationException($"Can't find default CharacterUnlockSequenceConfig with id {Set.DefaultSequenceId}");

    public bool TryGetUnlockSequence(string sequenceId, [NotNullWhen(true)] out CharacterUnlockSequenceState? unlockSequence)
    {
        var sequence = Set.Items.FindSingle(sequenceId, static (sequence, id) => sequence.Id == id);
        unlockSequence = sequence is null ? null : CreateCharacterUnlockSequence(sequence);
        return unlockSequence is not null;
    }

    private static CharacterUnlockSequenceState CreateCharacterUnlockSequence(CharacterUnlockSequenceConfig config) =>
        new()
        {
            Id = config.Id,
            Sequence = config.Sequence.ConvertAll(item => new CharacterUnlockSequenceItemState
            {
                CharacterId = item.CharacterId,
                CampaignLevelRequired = item.CampaignLevelRequired,
                CharacterPartsRequired = item.CharacterPartsRequired,
                CharacterPartsLevelReward = item.CharacterPartsLevelReward,
                BoostPercent = item.BoostPercent,
            }),
        };
}
