using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

/// Jumps off a wall at the speed of the wall run, in the direction that the wall run passes. The fall state takes over afterwards.
public sealed class WallRunningJumpSkill(IUnit unit, WallRunningJumpSkillModel data, IConfigProviderService configProviderService)
    : AbstractActiveSkill<WallRunningJumpSkillModel>(unit, data, configProviderService)
{
    private static readonly IReadOnlyList<UnitAttribute> JumpAttributes = [Jump, PlayingJumpAnimation, BlockAirControls];

    private Vector3 _jumpDirection;
    private Vector3 _cachedSpeed;
    private float _jumpForce = data.JumpForce;
    private bool _isBackFlip;
    private bool _isJumpUp;
    private bool _leavesWalls;

    /// Arguments: the direction; whether it is a backflip; then either whether the jump leads on to a roof, or its least speed.
    protected override void InitializeParameters(object[] args)
    {
        if (args is not [Vector3 direction, bool isBackFlip, ..])
            return;
        _jumpDirection = direction;
        _isBackFlip = isBackFlip;
        _isJumpUp = args is [_, _, true, ..];
        _jumpForce = args is [_, _, float force, ..] ? force : Data.JumpForce;
    }

    protected override void OnBeforeUse(ButtonState buttonState) => _cachedSpeed = UnitBody.Velocity;

    protected override void OnUse(ButtonState buttonState)
    {
        Unit.UseTransparentLayer();
        Unit.State.Attributes.TryRemove(WallRunning);
        Unit.State.Attributes.TryApply(JumpAttributes);
        if (_isBackFlip)
            Unit.State.Attributes.TryApply(BackflipStarted);
        // A jump away from a wall disables further wall runs. Between two walls or below a ledge the hero would otherwise never get away.
        _leavesWalls = !_isJumpUp && !Unit.HasAttribute(WallRunningDisabled);
        if (_leavesWalls)
            Unit.State.Attributes.TryApply(WallRunningDisabled);
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        var intoWall = UnitBody.Forward;
        // A hero still faces the wall after a backflip.
        UnitBody.Forward = (_isBackFlip ? intoWall : _jumpDirection).Flat;
        UnitBody.Velocity = _jumpDirection.Normalized * MathF.Min(MathF.Max(_cachedSpeed.Length(), _jumpForce), Data.MaxJumpForce);

        var angle = Vector3.Angle(Vector3.Up, _jumpDirection, intoWall);
        var config = _isBackFlip ? Data.GetBackflipConfig(angle) : Data.GetJumpConfig(_isJumpUp && Data.SimplifyJumpUpAngle ? 0 : angle);
        if (config is { Animations.Count: > 0 })
            yield return Wait.For(Unit.StartTrigger(RandomUtility.GetRandom(config.Animations)));
    }

    protected override void FinalizeSkill()
    {
        Unit.RestoreLayer();
        Unit.State.Attributes.TryRemove(JumpAttributes);
        if (_leavesWalls)
            Unit.State.Attributes.TryRemove(WallRunningDisabled);
    }
}
