namespace Korrin.Units;

/// The present purpose of an enemy's behaviour.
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
