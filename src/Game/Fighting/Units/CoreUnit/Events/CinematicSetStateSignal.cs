namespace Korrin.Units.CoreUnit;

/// Fired when a cinematic of this kind starts or ends for the unit.
public sealed record CinematicSetStateSignal(bool State, CinematicType Type);

public enum CinematicType
{
    /// A chase of another car.
    ChaseCarMission = 0,
}
