namespace Korrin.World;

/// The name of a sound effect for `ISoundsManager`.
public sealed class SoundId(string? value = "") : StringEntityId<SoundId>(value);

public sealed class MusicThemeId(string? value = "") : StringEntityId<MusicThemeId>(value);
