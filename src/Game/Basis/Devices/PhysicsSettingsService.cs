/*
 * Switches the global clock and physics between two sets of values. The set of requesters decides
 * which is in force: the first one in turns high precision on, the last one out restores the eco
 * settings.
 */
namespace Korrin.Infrastructure;

public sealed class PhysicsSettingsService : IPhysicsSettingsService
{
    private const string Category = "Physics";

    public static readonly PhysicsModeSettings DefaultEcoSettings = new(1 / 30f, 6, 1, 2, 0.005f);
    public static readonly PhysicsModeSettings DefaultHighPrecisionSettings = new(1 / 60f, 12, 10, 1, 0.003f);

    /// <summary>
    /// Requests are kept by type, not counted: two requests from one type are undone by a single
    /// release.
    /// </summary>
    private readonly HashSet<Type> _requesters = [];

    public PhysicsSettingsService() => Apply(DefaultEcoSettings);

    public bool IsHighPrecisionActive => _requesters.Count > 0;

    public void RequestHighPrecision(Type requesterType)
    {
        // Only the step from none to one applies settings. If A asks and then B, B finds a count
        // of 2 and returns.
        if (!_requesters.Add(requesterType) || _requesters.Count > 1)
            return;
        Category.LogWithCategory($"High-precision physics ON  [{requesterType.Name}]");
        Apply(DefaultHighPrecisionSettings);
    }

    public void ReleaseHighPrecision(Type requesterType)
    {
        _requesters.Remove(requesterType);
        if (IsHighPrecisionActive)
            return;
        Category.LogWithCategory($"High-precision physics OFF [{requesterType.Name}]");
        Apply(DefaultEcoSettings);
    }

    private static void Apply(PhysicsModeSettings settings)
    {
        // The step length changes along with the solver: 1/30 s in eco mode, 1/60 s in high
        // precision.
        Clock.FixedDelta = settings.FixedDeltaTime;
        Physics.Precision = new()
        {
            Iterations = settings.SolverIterations,
            VelocityIterations = settings.SolverVelocityIterations,
            BounceThreshold = settings.BounceThreshold,
            SleepThreshold = settings.SleepThreshold,
        };
    }
}
