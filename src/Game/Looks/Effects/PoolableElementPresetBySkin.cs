/*
 * One entry of SkinnedPoolableElementPreset, which reads an empty element id as null.
 */
namespace Korrin.Visuals;

public sealed record PoolableElementPresetBySkin(CharacterSkinId? CharacterSkinId, PoolableElementId? PoolableElementId);
