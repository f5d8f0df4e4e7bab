namespace Korrin.Session;

public readonly record struct RiddleMissionCompleteSignal : IActivityCompletedSignal;
