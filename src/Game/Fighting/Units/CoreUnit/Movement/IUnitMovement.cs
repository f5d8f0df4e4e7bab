namespace Korrin.Units.CoreUnit;

/// Where a unit wants to go, and what takes it there. Directions are seen from above: x and z.
public interface IUnitMovement
{
    /// How it moves; none before the unit knows what it is.
    IUnitMovementSettings Settings { get; }

    /// The machine of its states; none until the unit has its skills.
    IMovementStateMachine? MovementStateMachine { get; }

    /// Whether animations leave the body where it is.
    bool DisableRootMotion { get; set; }
    float SpeedScale { get; }
    float MaxSpeed { get; }

    /// Its speed when it runs. Reads as it was set; 0 and below change nothing.
    float RunSpeed { get; set; }
    float WalkSpeed { get; }

    /// The name of the state that it is in.
    string? CurrentMoveTactic { get; }

    /// Its speed on the ground, kept from state to state.
    float CachedGroundedSpeed { get; set; }

    /// How many times faster than usual it flies ahead.
    float FlightSpeedScale { get; set; }
    void SetSettings(MovementStats settings);
    void OnLateUpdate();

    /// Finds the ground anew for a unit that was put elsewhere while nobody looked for it. This comes before each move.
    void KeepGround();
    void OnUpdate();

    /// Moves on without asking for other states.
    void OnLightUpdate();
    float GetSpeed(bool isRun);

    /// Goes somewhere and looks there, turning little by little.
    void Move(Vector2 moveDirection, bool isRun);
    void MoveAndLook(Vector2 moveDirection, Vector2 lookDirection, bool isRun);

    /// Does one step of braking; true once it stands.
    bool TrySlowStop();
    void StopMove();

    /// Turns to a point at once.
    void LookAtTarget(Vector3 target, bool ignoreState);
}
