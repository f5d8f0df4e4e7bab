using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit;

/// The jumps at the end of a wall run: their kind and direction. Skills carry them out.
public sealed partial class WallRunningMovementState
{
    /// Metres a second away from the wall when the hero lets go. With more he would miss the tiles over a shop front.
    private const float Push = 2;

    private ButtonState _webSwingButtonState;
    private ButtonState _webZipButtonState;
    private bool _jumpsOnRelease;

    /// The direction away from the wall. The body faces the wall during the run.
    private Vector3 AwayFromWall => -Body.Forward;

    private void ListenToButtons()
    {
        _webSwingButtonState = StateOf(_settings.WallRunSkillExecutor);
        _webZipButtonState = StateOf(_settings.WebZipSkillExecutor);
        _jumpsOnRelease = _webSwingButtonState == ButtonState.Hold && _settings.JumpByReleaseWebSwingButton;
        _inputs.States.OnSetState += SetWebSwingInputButtonState;
    }

    private ButtonState StateOf(ActiveSkillModel? skill) =>
        skill is null ? ButtonState.None : _inputs.States.GetActionState(skill.SkillFamily).State;

    private void SetWebSwingInputButtonState(string action, ButtonState state, float duration)
    {
        if (_settings.JumpSkillExecutor is { SkillFamily.Length: > 0 } jump && action == jump.SkillFamily)
        {
            // Only a new press makes the hero jump off, not a button that was already held. While the feet are on the ground, the press
            // starts the normal jump up the wall.
            if (state == ButtonState.Press && !IsGrounded)
                RequestJump(isLostSurface: false, jumpOut: true, isEdge: false);
        }
        else if (action == _settings.WebZipSkillExecutor?.SkillFamily)
            _webZipButtonState = state;
        else if (action == _settings.WallRunSkillExecutor?.SkillFamily && action == _settings.WebSwingSkill?.SkillFamily)
            _webSwingButtonState = state;
    }

    private bool TryInvokeWebSwingJump()
    {
        var jumps = _jumpsOnRelease ? _webSwingButtonState != ButtonState.Hold : _webSwingButtonState == ButtonState.Press;
        if (jumps)
            RequestJump(isLostSurface: true, jumpOut: true, isEdge: false);
        return jumps;
    }

    /// Pulls the hero up the wall or on to the roof on threads. A normal zip finds no target there.
    private bool TryInvokeWebZipJump()
    {
        if (!_settings.EnableLongRoofJump || _settings.DisableWebSkills || !CanWebZip())
            return false;
        var reach = _settings.RoofEdgeDistance;
        if (Unit.Detector.HasSurface(out _, Body.Forward * Body.Radius + Vector3.Up * reach, Body.Forward, 2 * Body.Radius))
        {
            if (!HasLearnt(_settings.SimplyJumpWebSkill))
                return false;
            ExecuteJump(_settings.SimplyJumpWebSkill, Body.Position + Vector3.Up * _settings.JumpWebDistance, AwayFromWall);
            return true;
        }
        if (
            !HasLearnt(_settings.JumpAwayWebSkill)
            || !Unit.Detector.HasSurfaceUnderEdge(out var roof, Body.Position, reach)
            || Vector3.Angle(Vector3.Up, roof.Normal) > _settings.MaxAngleToJumpOnRoof
            || Unit.Detector.HasCeiling(Body.ColliderCenter, reach)
        )
            return false;
        Body.Transform.Log("Roof web jump");
        ExecuteJump(_settings.JumpAwayWebSkill, Body.Position.SetYAxis(roof.Point.Y), AwayFromWall);
        return true;
    }

    private bool HasLearnt(ActiveSkillModel? model) =>
        model is not null && Unit.CombatManager.ActiveSkills?.Get(model) is { IsEnabled: true };

    private bool CanWebZip()
    {
        if ((_webZipButtonState & ~ButtonState.Release) == 0)
            return false;
        var direction = Body.Velocity.Normalized;
        if (direction.HasLength && Vector3.Angle(direction, Vector3.Up) > _settings.MaxAngleToJumpOnRoof)
            return false;
        var zip = _settings.WebZipSkillExecutor is { } model ? Unit.CombatManager.ActiveSkills?.Get(model) : null;
        return zip?.IsAvailable(zip.Family, _webSwingButtonState) != true;
    }

    /// Starts a jump. Returns a velocity of zero, because the jump controls the body.
    private Vector3 RequestJump(bool isLostSurface, bool jumpOut, bool isEdge)
    {
        var (direction, isBackFlip) = GetJumpOutData(isLostSurface, jumpOut);
        if (isEdge)
            Apply(GlidingInAir);
        if (isLostSurface)
            Apply(FloatInAir);
        ExecuteJump(_settings.JumpAwaySkill, direction, isBackFlip);
        return Vector3.Zero;
    }

    /// Without input the hero drops from the wall. With a real leap he would jump from wall to wall up an alley.
    private void DropFromWall() => ExecuteJump(_settings.JumpAwaySkill, AwayFromWall.Flat.Normalized, false, Push);

    private void RequestRoofJump()
    {
        // On a slope the jump is as steep as on a wall. Otherwise the hero would hit the ridge.
        var run = Body.Velocity.Without(AwayFromWall).Normalized;
        run.Y = Math.Clamp(MathF.Abs(run.Y), _settings.MinimalJumpOutY, 1);
        Remove(FloatInAir);
        ExecuteJump(_settings.JumpAwaySkill, (run - AwayFromWall * _settings.MinimalJumpOutOnRoofNormal).Normalized, false, true);
    }

    private (Vector3 Direction, bool IsBackFlip) GetJumpOutData(bool isLostSurface, bool jumpAwayFromWall)
    {
        var push = AwayFromWall * _settings.MinimalJumpOutNormal;
        if (_settings.UseCameraRayForJump)
            return (AlongCameraRay(push), false);

        var run = Body.Velocity.Normalized;
        var runsUp = Vector3.Angle(Vector3.Up, Body.Velocity) <= _settings.MinimalAngleForBackflip;
        if (runsUp && (!isLostSurface || jumpAwayFromWall))
            return ((AwayFromWall + Vector3.Up).Normalized, !isLostSurface);

        var direction = jumpAwayFromWall ? run + push : run - push;
        direction.Y = MathF.Max(direction.Y, _settings.MinimalJumpOutY);
        return (runsUp ? direction : direction.Normalized, false);
    }

    /// The direction of a jump: the camera's view reflected by the wall.
    private Vector3 AlongCameraRay(Vector3 push)
    {
        var look = (Body.Position - (_cameraTransform?.Position ?? Body.Position)).Normalized;
        var bounced = Vector3.Reflect(look, AwayFromWall).Normalized;
        bounced.Y = Math.Clamp(MathF.Abs(bounced.Y), _settings.MinimalJumpOutY, 1);
        return Vector3.Dot(AwayFromWall, bounced) > 0 ? bounced.Normalized : (Vector3.Up * bounced.Y + push).Normalized;
    }

    /// Starts a jump. If it fails, the wall-running attribute is removed, so that the unit falls instead of hanging on the wall.
    private void ExecuteJump(ActiveSkillModel? model, params object[] arguments)
    {
        var skills = Unit.CombatManager.ActiveSkills;
        skills?.InterruptAll();
        _jumpStarted = true;
        var skill = model is null ? null : skills?.Get(model);
        var status = skill is null ? null : Unit.CombatManager.SkillTaskManager?.StartSkill(skill, ButtonState.None, arguments);
        if (status is not SkillLaunchStatus.Success)
            Remove(WallRunning);
    }
}
