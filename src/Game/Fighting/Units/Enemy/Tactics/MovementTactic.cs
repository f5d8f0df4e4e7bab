namespace Korrin.Units;

/// The ways in which an enemy moves while it does not attack.
public enum MovementTactic
{
    Idle = 0,
    KeepDistance = 1,
    RandomMoveAttackRecovery = 2,
    RandomMoveAttackReady = 3,
    Retreat = 4,
    LostTarget = 5,
    RunAway = 6,
}
