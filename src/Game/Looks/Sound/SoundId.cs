namespace Korrin.World;

/// A sound effect, as services ask for it.
public sealed class SoundId(string? value = "") : StringEntityId<SoundId>(value);

public sealed class MusicThemeId(string? value = "") : StringEntityId<MusicThemeId>(value);
