namespace Korrin.Common.Metagame.Core;

/// Missions that follow one another.
public sealed class MissionChainId(string? value = "") : StringEntityId<MissionChainId>(value);

/// One mission of a chain.
public sealed class MissionId(string? value = "") : StringEntityId<MissionId>(value);

/// The surroundings that a mission loads.
public sealed class MissionEnvironmentAssetId(string? value = "") : StringEntityId<MissionEnvironmentAssetId>(value);

/// The camps of one gang.
public sealed class CampSetId(string? value = "") : StringEntityId<CampSetId>(value);

/// A mission of a special occasion.
public sealed class EventMissionId(string? value = "") : StringEntityId<EventMissionId>(value);

/// An arena.
public sealed class ArenaId(string? value = "") : StringEntityId<ArenaId>(value);

/// Counts deeds of one kind.
public sealed class ProgressionCounterId(string? value = "") : StringEntityId<ProgressionCounterId>(value);
