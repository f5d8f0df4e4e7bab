namespace Korrin.Common.Metagame.Services;

/// How far a chain of missions has come.
public readonly record struct MissionChainProgress(
    MissionChainId ChainId,
    int CompletedMissionsAmount,
    int StagesComplete,
    int StageAttempts,
    int Attempts
);
