/*
 * The constructor registers the configured skill through AddSkill, and Enter looks it up and uses
 * it. Move is empty, so that this state adds no movement to the skill's own.
 */
namespace Korrin.Units.CoreUnit;

/// Waits while a skill carries the unit on to the wall.
public sealed class BeginClimbingMovementState : AbstractMovementState
{
    private readonly BeginClimbMoveStateSettings _settings;

    public BeginClimbingMovementState(IUnit unit, ICameraManager cameraManager, BeginClimbMoveStateSettings settings)
        : base(unit, cameraManager)
    {
        _settings = settings;
        AddSkill(settings.BeginClimbSkill);
    }

    public override void Enter()
    {
        // If the skill, ActiveSkills or the result of Get is null, nothing is started.
        if (_settings.BeginClimbSkill is { } skill)
            Unit.CombatManager.ActiveSkills?.Get(skill)?.Use(ButtonState.None, []);
    }

    public override void Exit() { }

    protected override void Move(Vector2 moveDirection, Vector2 lookDirection, float speed) { }
}
