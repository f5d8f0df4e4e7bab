namespace Korrin.Session;

public readonly record struct EncounterAnalyticSignal(EncounterAnalyticStatus Status, int DurationMs, MissionId MissionId);

public readonly record struct EncounterCompletedSignal(IMissionInfo MissionInfo) : IConditionalEnvironmentUpdateSignal, IActivityCompletedSignal;

public readonly record struct EncounterStatusChangedSignal(EncounterStatus Status);
