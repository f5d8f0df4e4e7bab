namespace Korrin.Missions;

/// The surroundings of one mission in play.
public sealed class MissionEnvironmentId(string? value = "") : StringEntityId<MissionEnvironmentId>(value);
