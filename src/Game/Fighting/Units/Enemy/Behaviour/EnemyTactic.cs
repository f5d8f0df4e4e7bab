namespace Korrin.Units;

/// What an enemy is doing. For some of these it has movements to choose from: see `MovementTactic`.
public enum EnemyTactic
{
    Spawning = 0,
    Wait = 1,
    ReadyToAttack = 2,
    Attack = 3,
    SearchingForTarget = 4,
    TargetFound = 5,
    TargetLost = 6,
    LookAround = 7,
    BackToSpawnPoint = 8,
    Afraid = 9,
}
