namespace Korrin.Units;

/// The present purpose of a companion's movement.
public enum CompanionTactic
{
    Spawning = 0,
    Wait = 1,
    ReadyToAttack = 2,
    Attack = 3,
    TargetFound = 4,
    TargetLost = 5,
    LookAround = 6,
    BackToSpawnPoint = 7,
    Afraid = 8,
}
