namespace Korrin.Units.CoreUnit;

/// An enemy that loses the ground falls and gets up by a reaction.
public sealed class StartLandingMovementState(IUnit unit, ICameraManager cameraManager) : AbstractMovementState(unit, cameraManager)
{
    public override void Enter() => Unit.CombatManager.StartReactions([new GravityLandReactionData()]);

    public override void Exit() { }

    protected override void Move(Vector2 moveDirection, Vector2 lookDirection, float speed) { }
}
