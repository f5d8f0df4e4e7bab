namespace Korrin.Units.CoreUnit;

/// Where a unit wants to go, and what takes it there. Directions are seen from above: x and z.
public interface IUnitMovement
{
    /// None before the unit knows what it is.
    IUnitMovementSettings Settings { get; }

    /// None until the unit has its skills.
    IMovementStateMachine? MovementStateMachine { get; }

    /// Animations do not move the body.
    bool DisableRootMotion { get; set; }
    float SpeedScale { get; }
    float MaxSpeed { get; }

    /// Reads as it was set; 0 and below change nothing.
    float RunSpeed { get; set; }
    float WalkSpeed { get; }

    /// The name of the state that it is in.
    string? CurrentMoveTactic { get; }

    /// Speed on the ground, kept from state to state.
    float CachedGroundedSpeed { get; set; }
    void SetSettings(MovementStats settings);
    void OnLateUpdate();
    void OnUpdate();

    /// Moves on without asking for other states.
    void OnLightUpdate();
    float GetSpeed(bool isRun);

    /// Looks where it goes, and turns there little by little.
    void Move(Vector2 moveDirection, bool isRun);
    void MoveAndLook(Vector2 moveDirection, Vector2 lookDirection, bool isRun);

    /// One step of braking; true once it stands.
    bool TrySlowStop();
    void StopMove();

    /// At once.
    void LookAtTarget(Vector3 target, bool ignoreState);
}
