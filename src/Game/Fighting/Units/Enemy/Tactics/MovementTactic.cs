namespace Korrin.Units;

/// The movements of a unit that waits for an attack token.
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
