namespace Korrin.Units.CoreUnit;

/// Lets an enemy without ground fall, land and stand up by reactions.
public sealed class StartLandingMovementState(IUnit unit, ICameraManager cameraManager) : AbstractMovementState(unit, cameraManager)
{
    public override void Enter() => Unit.CombatManager.StartReactions([new GravityLandReactionData()]);

    public override void Exit() { }

    protected override void Move(Vector2 moveDirection, Vector2 lookDirection, float speed) { }
}
