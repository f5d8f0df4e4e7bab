namespace Korrin.Units.CoreUnit.Skills;

public sealed class RuvizuriAutoJumpPassiveSkillModel : PassiveSkillModel
{
    /// Metres a second.
    public float MinimalVelocityToJump { get; init; }

    /// Metres ahead.
    public float DistanceToEdgeToJump { get; init; }
    public required VeziJumpSkillModel JumpSkillModel { get; init; }

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => new RuvizuriAutoJumpPassiveSkill(this, unit);
}

/// Makes a hero who runs off an edge jump.
public sealed class RuvizuriAutoJumpPassiveSkill(RuvizuriAutoJumpPassiveSkillModel model, IUnit unit)
    : AbstractPassiveSkill<RuvizuriAutoJumpPassiveSkillModel>(model, unit)
{
    /// Gives the lowest jump: the jump reads only a float as seconds of holding, and this is an int.
    private static readonly object[] Untimed = [10];

    private IActiveSkill? _jumpSkill;

    private bool CanJump =>
        Unit.State is { IsMoving: true, IsOnGround: true }
        && Unit.Body.HorizontalVelocity.Length() >= Model.MinimalVelocityToJump
        && !Unit.Detector.HasEdgeForwardWhileClimbing(out _, Model.DistanceToEdgeToJump);

    protected override void EnableOnUnit() => _jumpSkill = Unit.CombatManager.ActiveSkills?.Add(Model.JumpSkillModel);

    protected override void DisableOnUnit() => _jumpSkill = null;

    protected override void OnTick(float step)
    {
        if (_jumpSkill is not { Status: not SkillStatus.Running } jump || !CanJump)
            return;
        Unit.CombatManager.ActiveSkills?.InterruptAll();
        jump.Use(ButtonState.None, Untimed);
    }
}
