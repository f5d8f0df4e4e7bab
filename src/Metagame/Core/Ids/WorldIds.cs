namespace Korrin.Common.Metagame.Core;

/// A named place.
public sealed class PositionId(string? value = "") : StringEntityId<PositionId>(value);

/// A place where units appear.
public sealed class SpawnPointId(string? value = "") : StringEntityId<SpawnPointId>(value);

/// A part of the world with rules of its own.
public sealed class WorldAreaId(string? value = "") : StringEntityId<WorldAreaId>(value);

/// Objects that come and go with the player, such as pedestrians.
public sealed class DynamicObjectGroupId(string? value = "") : StringEntityId<DynamicObjectGroupId>(value);

/// A riddle in the streets.
public sealed class RiddleId(string? value = "") : StringEntityId<RiddleId>(value);

/// A puzzle in the streets.
public sealed class WorldPuzzleId(string? value = "") : StringEntityId<WorldPuzzleId>(value);

/// Something to be found once.
public sealed class WorldCollectableItemId(string? value = "") : StringEntityId<WorldCollectableItemId>(value);
