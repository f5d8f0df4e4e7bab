namespace Korrin.Units;

/// The fight that an enemy takes part in.
public sealed class BotsBrainId(string? value = "") : StringEntityId<BotsBrainId>(value);
