namespace Korrin.Units.CoreUnit;

/// A unit's place in the world, and all that moves it.
public interface IUnitBody
{
    event Action<IUnit>? OnUnitDisable;
    event Action<IUnit>? OnUnitDestroyed;

    /// The body went into a trigger, or something went into one of its own.
    event Action<SceneObject>? TriggerInvoked;
    event Action<SceneObject>? CollisionEnterInvoked;
    event Action<SceneObject>? CollisionExitInvoked;

    /// Where the body is; its origin are the feet.
    Transform Transform { get; }
    Vector3 Forward { get; set; }

    /// The middle of the body, half its height above the feet.
    Vector3 ColliderCenter { get; }
    Vector3 Position { get; }

    /// Where the fall began that it is in, or was in last.
    Vector3 StartFallingPosition { get; }
    CapsuleMover CharacterController { get; }
    Collider? BodyCollider { get; }
    bool IsGrounded { get; }
    float Radius { get; set; }
    float Height { get; }

    /// Metres a second. Nothing moves until it is applied.
    Vector3 Velocity { get; set; }
    Vector3 HorizontalVelocity { get; }

    /// The fastest that it falls; 0 without gravity.
    float CalculatedMaxFallSpeed { get; }
    bool Gravity { get; set; }
    bool IsExist { get; }

    /// Where the ground below it is; none in the air.
    Vector3? DetectedGroundPosition { get; set; }

    /// What it stands on.
    Collider? Ground { get; set; }

    /// Whether it should move and does not.
    IsStationary IsStuck { get; }

    /// Sets the usual size, which holds from the next change of posture on.
    void SetBaseColliderConfig(CharacterControllerConfig presetBaseCollider);
    void SetColliderSize(CharacterControllerConfig cfg);

    /// Moves as far as its velocity takes it in that time.
    void ApplyVelocity(float deltaTime);
    void ApplyGravity(float deltaTime);
    void ApplyGravity(float deltaTime, float maxFallSpeedOverride, float gravityAccelerationOverride);

    /// Goes all the way at once, as far as the world allows.
    void ForceMoveTo(Vector3 position);

    /// Goes a part of the way, smaller the nearer it is.
    void MoveTo(Vector3 newPosition);
    void Move(Vector3 offset);
    void MoveBodyToAnimator();
    void MoveAnimatorToBody();

    /// Brings the body to where an animation has moved the skin.
    void MoveToAnimator();
    void Destroy();

    /// Lets others pass through it, or stops them.
    void SetIsTrigger(bool isTrigger);
}
