namespace Korrin.Units;

/// The purpose for which a companion's movement is chosen. The game uses only `Wait` and `LookAround`.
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
