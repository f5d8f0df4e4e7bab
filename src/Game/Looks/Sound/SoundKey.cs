namespace Korrin.World;

/// A sound effect.
public sealed class SoundKey(string? value = "") : StringEntityId<SoundKey>(value);
