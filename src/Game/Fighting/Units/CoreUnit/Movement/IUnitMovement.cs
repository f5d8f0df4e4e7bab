namespace Korrin.Units.CoreUnit;

/// The movement of a unit. Directions are horizontal: X and Z of the world.
public interface IUnitMovement
{
    /// Null until the unit has its preset.
    IUnitMovementSettings Settings { get; }

    /// Null until the unit has its skills.
    IMovementStateMachine? MovementStateMachine { get; }

    /// Whether animations do not move the body.
    bool DisableRootMotion { get; set; }

    /// The factor that the player has chosen in the settings. It is the same for all units.
    float SpeedScale { get; }

    /// The same value as `RunSpeed`.
    float MaxSpeed { get; }

    /// The run speed. The getter returns the value as it was set; values of 0 or less are ignored.
    float RunSpeed { get; set; }
    float WalkSpeed { get; }

    /// The name of the present state.
    string? CurrentMoveTactic { get; }

    /// The speed on the ground. It is kept when the state changes.
    float CachedGroundedSpeed { get; set; }

    /// The factor for the forward speed in flight.
    float FlightSpeedScale { get; set; }
    void SetSettings(MovementStats settings);
    void OnLateUpdate();

    /// Searches for the ground again if another system has moved the unit since the last search. Called before each movement.
    void KeepGround();
    void OnUpdate();

    /// Continues the movement without checking for a change of state.
    void OnLightUpdate();
    float GetSpeed(bool isRun);

    /// Moves in a direction and turns there gradually.
    void Move(Vector2 moveDirection, bool isRun);
    void MoveAndLook(Vector2 moveDirection, Vector2 lookDirection, bool isRun);

    /// Slows down by one step. Returns true once the unit stands.
    bool TrySlowStop();
    void StopMove();

    /// Turns to a point at once. Without `ignoreState` a unit that cannot move does not turn.
    void LookAtTarget(Vector3 target, bool ignoreState);
}
