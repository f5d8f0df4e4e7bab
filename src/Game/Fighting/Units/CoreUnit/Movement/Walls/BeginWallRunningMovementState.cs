/*
 * Hands the body over to a skill at the start of a wall run. The constructor registers the skill,
 * Enter starts it, and Move stays empty meanwhile.
 */
namespace Korrin.Units.CoreUnit;

/// Waits while a skill carries the unit on to the wall.
public sealed class BeginWallRunningMovementState : AbstractMovementState
{
    private readonly BeginWallRunningMovementStateSettings _settings;

    public BeginWallRunningMovementState(IUnit unit, ICameraManager cameraManager, BeginWallRunningMovementStateSettings settings)
        : base(unit, cameraManager)
    {
        _settings = settings;
        AddSkill(settings.BeginWallRunningSkill);
    }

    public override void Enter()
    {
        var skills = Unit.CombatManager.ActiveSkills;
        // Runs before the new skill starts, or it would be interrupted too.
        skills?.InterruptAll();
        if (_settings.BeginWallRunningSkill is { } skill)
            skills?.Use(skill);
    }

    public override void Exit() { }

    protected override void Move(Vector2 moveDirection, Vector2 lookDirection, float speed) { }
}
