namespace Korrin.Units;

/// A way to move while one waits for a turn.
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
