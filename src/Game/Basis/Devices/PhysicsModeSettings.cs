namespace Korrin.Infrastructure;

/// How often and how carefully bodies are solved.
public readonly record struct PhysicsModeSettings(
    float FixedDeltaTime,
    int SolverIterations,
    int SolverVelocityIterations,
    float BounceThreshold,
    float SleepThreshold
);
