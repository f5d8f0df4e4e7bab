namespace Korrin.Session;

public sealed record RiddleMissionCompleteSignal : IActivityCompletedSignal;
