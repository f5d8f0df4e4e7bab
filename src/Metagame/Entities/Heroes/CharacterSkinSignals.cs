namespace Korrin.Common.Metagame.Entities;

public sealed record CharacterSkinSelectedSignal(CharacterSkinId SkinId);

public sealed record CharacterSkinObtainedSignal(CharacterSkinId CharacterSkinId, CharacterId CharacterId)
    : IConditionalEnvironmentUpdateSignal;

/// Outfits can be had from now on.
public sealed record CharacterSkinUnlockedSignal(IReadOnlyList<CharacterSkinId> CharacterSkinIds, bool IsDeferredSkinDisplay)
    : IConditionalEnvironmentUpdateSignal;

/// Progress towards outfits.
public sealed record CharacterSkinGoalChangedSignal(IReadOnlyList<CharacterSkinId> CharacterSkinIds);
