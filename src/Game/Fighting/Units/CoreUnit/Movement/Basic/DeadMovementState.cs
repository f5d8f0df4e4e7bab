/*
 * Gravity builds up speed in OnFixedUpdate and Move turns it into displacement, until a short ray
 * along the body's own down axis hits the walkable layer. Both then do nothing more, because the
 * _isLanded flag they share is cleared only by Enter.
 */
namespace Korrin.Units.CoreUnit;

/// Falls straight down and stays where it first finds ground.
public sealed class DeadMovementState(IUnit unit, ICameraManager cameraManager) : AbstractMovementState(unit, cameraManager)
{
    private const float GroundReach = 0.05f;

    private bool _isLanded;

    public override void Enter()
    {
        State.RemoveMovingAttribute();
        AnimatorMovementSpeed = 0;
        AnimatorMovementDirection = Vector2.Zero;
        Animator.State.TurnSpeed = 0;
        Unit.UseSkillLayer();
        _isLanded = false;
    }

    public override void Exit() => Unit.RestoreLayer();

    public override void OnFixedUpdate()
    {
        if (!_isLanded)
            Body.ApplyGravity(Clock.FixedDelta);
    }

    protected override void Move(Vector2 moveDirection, Vector2 lookDirection, float speed)
    {
        if (_isLanded)
            return;
        _isLanded = Unit.Detector.HasRayHit(new(Body.Position, -Body.Transform.Up), GroundReach, Settings.WalkableLayer);
        if (_isLanded)
            return;
        // Keeps only the vertical part, so that a unit that dies while running does not slide on
        // sideways.
        Body.Velocity = Vector3.Up * Body.Velocity.Y;
        Body.ApplyVelocity(Clock.Delta);
    }
}
