/*
 * Carries encounter changes over the signal bus; the completed signal also prompts a check of
 * conditional objects.
 */
namespace Korrin.Session;

public sealed record EncounterAnalyticSignal(EncounterAnalyticStatus Status, int DurationMs, MissionId MissionId);

public sealed record EncounterCompletedSignal(IMissionInfo MissionInfo) : IConditionalEnvironmentUpdateSignal, IActivityCompletedSignal;

public sealed record EncounterStatusChangedSignal(EncounterStatus Status);
