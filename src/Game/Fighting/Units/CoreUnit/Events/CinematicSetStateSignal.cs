namespace Korrin.Units.CoreUnit;

/// A cinematic of this kind begins or ends for the unit.
public sealed record CinematicSetStateSignal(bool State, CinematicType Type);

public enum CinematicType
{
    /// A chase, in which somebody is followed.
    ChaseCarMission = 0,
}
