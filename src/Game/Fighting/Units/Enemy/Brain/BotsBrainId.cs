namespace Korrin.Units;

/// The brain of one fight.
public sealed class BotsBrainId(string? value = "") : StringEntityId<BotsBrainId>(value);
