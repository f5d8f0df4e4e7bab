using R3;

namespace Korrin.Missions.Campaign;

/// The configuration of one phase. Its type decides which phase is created.
public interface IPhaseConfig;

/// One step of a campaign stage, or several steps in an order of their own. Its owner calls Prepare, Enter, Exit and Clear.
public interface IPhase
{
    /// Raised once, when the state is final.
    event Action? OnComplete;

    /// How much the phase counts in its owner's progress.
    float ImpactToProgress { get; }

    /// Whether the phase succeeds without anything more from the player.
    bool AsksNothing { get; }
    MissionState State { get; }
    PhaseDetails Details { get; }

    /// Why the player has lost, if the phase knows.
    FailMissionStageReason? FailReason { get; }
    ReadOnlyReactiveProperty<float> Progress { get; }
    Routine Prepare();
    void Enter();

    /// Ends the phase; also called when it has not completed.
    void Exit();

    /// Removes everything that the phase has created.
    Routine Clear();
}

/// The result of a phase, for reports. The duration is in real milliseconds from entry to exit. Phases without `TrackDetails`, such as a
/// delay, are left out of their owner's list. `Values` holds whatever else the phase counts.
public sealed record PhaseDetails(
    bool TrackDetails,
    string PhaseType,
    long DurationMilliseconds,
    MissionState State,
    IReadOnlyList<PhaseDetails> NestedDetails,
    IReadOnlyDictionary<string, object> Values
);
