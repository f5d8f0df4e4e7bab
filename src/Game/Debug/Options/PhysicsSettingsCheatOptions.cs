/*
 * Asks for high physics precision and shows the settings in force. The switch makes or withdraws a
 * request at the physics settings service, and the readings come from the service, the clock and
 * the physics engine. After each real change all readings are announced together.
 */
namespace Korrin.Cheats;

public sealed class PhysicsSettingsCheatOptions(IPhysicsSettingsService physicsSettings) : LiveCheatOptions
{
    [CheatOption(CheatCategory.PhysicsSettings, "Force High Precision")]
    public bool ForceHighPrecision
    {
        get;
        set
        {
            // Keeps requests and releases in pairs: setting true twice makes one request, and
            // setting false at the start releases nothing.
            if (field == value)
                return;
            field = value;
            // The type serves as the requester's key, so the release has to pass the same one as
            // the request.
            if (value)
                physicsSettings.RequestHighPrecision(GetType());
            else
                physicsSettings.ReleaseHighPrecision(GetType());
            // Comes after the service call, so that the values are read again once the change has
            // been asked for.
            Announce(
                nameof(IsHighPrecisionActive),
                nameof(FixedDeltaTime),
                nameof(SolverIterations),
                nameof(SolverVelocityIterations),
                nameof(SleepThreshold),
                nameof(BounceThreshold)
            );
        }
    }

    /// <summary>
    /// The service's own answer, which need not match the switch above.
    /// </summary>
    [CheatOption(CheatCategory.PhysicsSettings, "Is High Precision Active", 1)]
    public bool IsHighPrecisionActive => physicsSettings.IsHighPrecisionActive;

    [CheatOption(CheatCategory.PhysicsSettings, "Fixed Delta Time", 2)]
    public float FixedDeltaTime => Clock.FixedDelta;

    [CheatOption(CheatCategory.PhysicsSettings, "Solver Iterations", 3)]
    public int SolverIterations => Physics.Precision.Iterations;

    [CheatOption(CheatCategory.PhysicsSettings, "Solver Velocity Iterations", 4)]
    public int SolverVelocityIterations => Physics.Precision.VelocityIterations;

    [CheatOption(CheatCategory.PhysicsSettings, "Sleep Threshold", 5)]
    public float SleepThreshold => Physics.Precision.SleepThreshold;

    [CheatOption(CheatCategory.PhysicsSettings, "Bounce Threshold", 6)]
    public float BounceThreshold => Physics.Precision.BounceThreshold;
}
