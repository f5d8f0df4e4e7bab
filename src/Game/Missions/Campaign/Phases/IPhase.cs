using R3;

namespace Korrin.Missions.Campaign;

/// What a designer says about one phase. Its class decides which phase comes of it.
public interface IPhaseConfig;

/// One step of a campaign stage, or a few steps in an order of their own. Its owner prepares, enters, exits and clears it.
public interface IPhase
{
    /// Raised once, when the state is final.
    event Action? OnComplete;

    /// How much the phase counts in its owner's progress.
    float ImpactToProgress { get; }
    MissionState State { get; }
    PhaseDetails Details { get; }
    ReadOnlyReactiveProperty<float> Progress { get; }
    Routine Prepare();
    void Enter();

    /// Ends what the phase began; called also for one that is not over.
    void Exit();

    /// Takes away what the phase has made.
    Routine Clear();
}

/// What became of a phase, for reports. The duration is real milliseconds from entry to exit.
public sealed record PhaseDetails(
    string PhaseType,
    long DurationMilliseconds,
    MissionState State,
    IReadOnlyList<PhaseDetails> NestedDetails
);
