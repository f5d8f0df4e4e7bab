namespace Korrin.Common.Metagame.Core;

/// A picture.
public sealed class SpriteAssetId(string? value = "") : StringEntityId<SpriteAssetId>(value);

/// A template of a scene object.
public sealed class GameObjectAssetId(string? value = "") : StringEntityId<GameObjectAssetId>(value);

/// A document of settings.
public sealed class ConfigAssetId(string? value = "") : StringEntityId<ConfigAssetId>(value);

/// A visual effect.
public sealed class EffectId(string? value = "") : StringEntityId<EffectId>(value);

/// A kind of objects that are pooled.
public sealed class PoolableElementId(string? value = "") : StringEntityId<PoolableElementId>(value);

/// An event that an animation raises.
public sealed class AnimatorEventId(string? value = "") : StringEntityId<AnimatorEventId>(value);

/// A term whose text depends on the language.
public sealed class LocalizationId(string? value = "") : StringEntityId<LocalizationId>(value);
