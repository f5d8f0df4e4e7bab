namespace Korrin.Common.Metagame.Entities;

/// Who joins next, and how much trust it takes.
public sealed class CharacterUnlock(CharacterUnlockState state, IReadOnlyCollection<CharacterId> currentCharacterIds)
{
    public string? UnlockSequenceId => state.UnlockSequence.Id;
    public CharacterId? NextCharacter => GetNextCharacter(currentCharacterIds);
    public bool HasNextCharacter => NextCharacter is not null;
    public double BoostPercent => NextCharacter is { } next ? GetBoostPercent(next) : 0;

    public CharacterId? GetNextCharacter(IReadOnlyCollection<CharacterId> currentCharacterIds) =>
        state.UnlockSequence.Sequence.Find(item => !currentCharacterIds.Contains(item.CharacterId))?.CharacterId;

    public CharacterUnlockSequenceItemState GetCharacterUnlockSequenceItemState(CharacterId characterId) =>
        state.UnlockSequence.Sequence.SingleOrDefault(item => item.CharacterId == characterId)
        ?? throw new InvalidOperationException($"Can't find {nameof(CharacterUnlockSequenceItemState)} for character id {characterId}");

    public CharacterParts? GetCharacterPartsRequired() => NextCharacter is { } next ? GetCharacterPartsRequired(next) : null;

    public CharacterParts GetCharacterPartsRequired(CharacterId characterId) =>
        new(characterId, GetCharacterUnlockSequenceItemState(characterId).CharacterPartsRequired);

    public int GetCampaignLevelRequired() => NextCharacter is { } next ? GetCampaignLevelRequired(next) : -1;

    public int GetCampaignLevelRequired(CharacterId characterId) => GetCharacterUnlockSequenceItemState(characterId).CampaignLevelRequired;

    public double GetBoostPercent(CharacterId characterId) => GetCharacterUnlockSequenceItemState(characterId).BoostPercent;

    public CharacterParts? GetCampaignReward(int campaignLevel) =>
        NextCharacter is { } next ? GetCampaignReward(campaignLevel, next) : null;

    public CharacterParts GetCampaignReward(int campaignLevel, CharacterId characterId) =>
        new(
            characterId,
            state
                .UnlockSequence.Sequence.Find(item => item.CharacterId == characterId && item.CampaignLevelRequired <= campaignLevel)
                ?.CharacterPartsLevelReward
                ?? 0
        );
}
