namespace Korrin.Units.CoreUnit;

/// A unit's place in the world, and all that moves it.
public interface IUnitBody
{
    event Action<IUnit>? OnUnitDisable;
    event Action<IUnit>? OnUnitDestroyed;

    /// Went into a trigger, or something went into one of its own.
    event Action<SceneObject>? TriggerInvoked;
    event Action<SceneObject>? CollisionEnterInvoked;
    event Action<SceneObject>? CollisionExitInvoked;

    /// Its origin are the feet.
    Transform Transform { get; }
    Vector3 Forward { get; set; }

    /// Half its height above the feet.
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

    /// 0 without gravity.
    float CalculatedMaxFallSpeed { get; }
    bool Gravity { get; set; }
    bool IsExist { get; }

    /// None in the air.
    Vector3? DetectedGroundPosition { get; set; }

    /// True while it should move and does not.
    IsStationary IsStuck { get; }

    /// Holds from the next change of posture on.
    void SetBaseColliderConfig(CharacterControllerConfig presetBaseCollider);
    void SetColliderSize(CharacterControllerConfig cfg);

    /// Goes as far as its velocity takes it in that time.
    void ApplyVelocity(float deltaTime);
    void ApplyGravity(float deltaTime);
    void ApplyGravity(float deltaTime, float maxFallSpeedOverride, float gravityAccelerationOverride);

    /// All the way at once, as far as the world allows.
    void ForceMoveTo(Vector3 position);

    /// A part of the way, smaller the nearer it is.
    void MoveTo(Vector3 newPosition);
    void Move(Vector3 offset);
    void MoveBodyToAnimator();
    void MoveAnimatorToBody();

    /// Follows the skin, which an animation has moved.
    void MoveToAnimator();
    void Destroy();

    /// Others pass through it.
    void SetIsTrigger(bool isTrigger);
}
