namespace Korrin.Common.Metagame.Entities;

public readonly record struct CharacterSkinSelectedSignal(CharacterSkinId SkinId);

public readonly record struct CharacterSkinObtainedSignal(CharacterSkinId CharacterSkinId, CharacterId CharacterId) : IConditionalEnvironmentUpdateSignal;

/// Outfits can be had from now on.
public readonly record struct CharacterSkinUnlockedSignal(IReadOnlyList<CharacterSkinId> CharacterSkinIds, bool IsDeferredSkinDisplay) : IConditionalEnvironmentUpdateSignal;

/// Progress towards outfits.
public readonly record struct CharacterSkinGoalChangedSignal(IReadOnlyList<CharacterSkinId> CharacterSkinIds);
