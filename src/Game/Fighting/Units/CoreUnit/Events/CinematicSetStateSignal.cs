namespace Korrin.Units.CoreUnit;

/// A cinematic of this kind begins or ends for the unit.
public sealed record CinematicSetStateSignal(bool State, CinematicType Type);

public enum CinematicType
{
    /// Somebody is followed.
    ChaseCarMission = 0,
}
