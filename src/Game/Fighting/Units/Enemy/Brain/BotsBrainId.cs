namespace Korrin.Units;

/// The id of the brain of one fight.
public sealed class BotsBrainId(string? value = "") : StringEntityId<BotsBrainId>(value);
