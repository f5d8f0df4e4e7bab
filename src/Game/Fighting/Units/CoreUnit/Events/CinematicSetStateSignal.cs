namespace Korrin.Units.CoreUnit;

/// A cinematic of this kind begins or ends for the unit.
public readonly record struct CinematicSetStateSignal(bool State, CinematicType Type);

public enum CinematicType
{
    /// Somebody is followed.
    ChaseCarMission = 0,
}
