namespace Korrin.Units.CoreUnit;

/// The position of a unit in the world, and its movement.
public interface IUnitBody
{
    event Action<IUnit>? OnUnitDisable;
    event Action<IUnit>? OnUnitDestroyed;

    /// Raised when the body has entered a trigger, or an object has entered a trigger of the body.
    event Action<SceneObject>? TriggerInvoked;
    event Action<SceneObject>? CollisionEnterInvoked;
    event Action<SceneObject>? CollisionExitInvoked;

    /// The transform of the body. Its origin is at the feet.
    Transform Transform { get; }
    Vector3 Forward { get; set; }

    /// The middle of the body, half its height above the feet.
    Vector3 ColliderCenter { get; }
    Vector3 Position { get; }

    /// Where a thrown enemy began to fall. For a hero it does not tell the height of a fall: every second change of attributes in the air
    /// sets it again, so that after a landing it is close to the ground.
    Vector3 StartFallingPosition { get; }
    CapsuleMover CharacterController { get; }
    Collider? BodyCollider { get; }
    bool IsGrounded { get; }
    float Radius { get; set; }
    float Height { get; }

    /// Metres a second. The body moves only when ApplyVelocity is called.
    Vector3 Velocity { get; set; }
    Vector3 HorizontalVelocity { get; }

    /// The greatest falling speed; 0 without gravity.
    float CalculatedMaxFallSpeed { get; }
    bool Gravity { get; set; }
    bool IsExist { get; }

    /// The position of the ground below the body; null in the air.
    Vector3? DetectedGroundPosition { get; set; }

    /// The collider that the body stands on.
    Collider? Ground { get; set; }

    /// Whether it should move and does not.
    IsStationary IsStuck { get; }

    /// Sets the normal size. It is used from the next change of posture.
    void SetBaseColliderConfig(CharacterControllerConfig presetBaseCollider);
    void SetColliderSize(CharacterControllerConfig cfg);

    /// Moves by the velocity for the given time.
    void ApplyVelocity(float deltaTime);
    void ApplyGravity(float deltaTime);
    void ApplyGravity(float deltaTime, float maxFallSpeedOverride, float gravityAccelerationOverride);

    /// Moves the whole way at once. Collisions stop the body.
    void ForceMoveTo(Vector3 position);

    /// Moves a part of the way, which gets smaller near the goal.
    void MoveTo(Vector3 newPosition);
    void Move(Vector3 offset);

    /// Does nothing. Use `MoveToAnimator`.
    void MoveBodyToAnimator();

    /// Puts the skin back on the body.
    void MoveAnimatorToBody();

    /// Brings the body to where an animation has moved the skin.
    void MoveToAnimator();
    void Destroy();

    /// Sets whether other bodies can pass through this one.
    void SetIsTrigger(bool isTrigger);
}
