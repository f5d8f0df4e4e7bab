namespace Korrin.World;

/// The name of a sound effect for `GlobalAudioPlayer`.
public sealed class SoundKey(string? value = "") : StringEntityId<SoundKey>(value);
