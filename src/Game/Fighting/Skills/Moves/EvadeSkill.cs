namespace Korrin.Units.CoreUnit.Skills;

/// Turns in the direction of the stick and evades that way. The unit is invulnerable until an event of its animation. It slides past an
/// enemy that the search has found.
public sealed class EvadeSkill(
    IUnit unit,
    EvadeSkillModel model,
    ICameraManager cameraManager,
    IConfigProviderService configs,
    IInputManager inputManager
) : AbstractActiveSkill<EvadeSkillModel>(unit, model, configs)
{
    /// Metres a second. Slower movement does not count as running.
    private const float SlowestRun = 0.5f;

    /// Metres a second that a falling unit loses in height.
    private const float SinkSpeed = 10;

    /// Degrees between the way straight back and the way that an enemy takes.
    private const float SideStep = 60;

    /// The layers that stop an evasion past an enemy. The unit's own layer then collides only with houses.
    private static readonly Layers Obstacles = Layers.Of("Car", "DestroyableObject");

    /// The height at which obstacles are checked, as a share of the unit's height.
    private const float Knee = 0.3f;

    private readonly CoroutineContainer _movementSequence = new();
    private IUnit? _selectedTarget;
    private Vector3 _evadeDirection;
    private bool _isInAir;

    protected override void OnUse(ButtonState buttonState)
    {
        SkillTarget = new EmptySkillTarget(Unit);
        _isInAir = !Unit.State.IsOnGround;
        Unit.ResetSkinLookDirection();
        _selectedTarget = FoundTargets.Count > 0 && !_isInAir && Dice.NextSingle() <= Data.ForwardEvadeChance ? FoundTargets[0] : null;
        if (!_isInAir)
            this.StickToGroundAsync().Forget();
        _evadeDirection = GetDirection();
        Unit.Movement.LookAtTarget(UnitBody.Position + _evadeDirection, ignoreState: true);
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        SetEvading(true);
        UnitBody.Gravity = false;
        RegisterAnimatorEvents();
        if (_selectedTarget is not null)
            yield return Wait.For(SlidePast(_selectedTarget));
        yield return Wait.Seconds(Unit.Animator.SetTrigger(ChooseAnimation()) * Data.SkillDuration);
        UnitBody.MoveToAnimator();
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        switch (eventName)
        {
            case AnimatorEventsConfig.START_EVASION:
                SetEvading(true);
                break;
            case AnimatorEventsConfig.STOP_EVASION:
                SkillComplete();
                break;
            case AnimatorEventsConfig.START_MOVE:
                if (Data.MoveSpeed > 0)
                    _movementSequence.Start(Move());
                break;
            case AnimatorEventsConfig.STOP_MOVE:
                if (Unit.State.IsOnGround)
                    Unit.Animator.Effects.ShowDustEffectLand();
                _movementSequence.Stop();
                break;
        }
    }

    protected override void StopSkillSequence()
    {
        base.StopSkillSequence();
        _movementSequence.Stop();
    }

    protected override void OnSkillComplete()
    {
        base.OnSkillComplete();
        Unit.Animator.State.MovementDirection = new(0, 1);
    }

    protected override void FinalizeSkill()
    {
        _movementSequence.Stop();
        _selectedTarget?.RestoreLayer();
        _selectedTarget = null;
        SetEvading(false);
        UnitBody.Gravity = true;
        Unit.Movement.DisableRootMotion = false;
        if (Unit.State.IsOnGround)
            UnitBody.Velocity = Vector3.Zero;
        Unit.RestoreLayer();
        base.FinalizeSkill();
    }

    private void SetEvading(bool isEvading)
    {
        Unit.Animator.Driver.SetBool(UnitAnimatorUtility.IsEvadingParameterHash, isEvading);
        if (isEvading)
            Unit.State.Attributes.TryApply(UnitAttributesUtility.Evading);
        else
            Unit.State.Attributes.TryRemove(UnitAttributesUtility.Evading);
    }

    private Vector3 GetDirection()
    {
        if (Data.EvadeType == EvadeSkillModel.EvasionType.Random)
            return UnitBody.Forward;
        if (!Unit.IsPlayer())
            return GetWayOut();
        var camera = cameraManager.PlayerCamera?.Forward ?? UnitBody.Forward.FromAbove;
        var direction = CameraUtility.ConvertToCameraDirection(inputManager.Input.Value.Direction, camera).ToVector3().Normalized;
        if (!direction.IsZero())
            return direction;
        // A unit that hangs on a wall evades away from the wall.
        var isAtWall = _isInAir && Unit.Detector.HasWallForward(out _);
        return isAtWall ? -UnitBody.Forward.Flat.Normalized : UnitBody.Forward.Flat.Normalized;
    }

    /// The direction for enemies, who have no stick: away from the nearest opponent, and to one side.
    private Vector3 GetWayOut()
    {
        var nearest = Unit.CombatManager.EnemyAround.Where(static enemy => enemy.IsExist).MinBy(Unit.DistanceBetweenCenters);
        var away = nearest is null ? -UnitBody.Forward : (UnitBody.Position - nearest.Body.Position).Flat.Normalized;
        return away.Turned(Dice.NextSingle() < 0.5f ? -SideStep : SideStep);
    }

    private AnimatorTriggerInfo ChooseAnimation()
    {
        if (_selectedTarget is not null)
            return Data.ForwardEvadeTargetAnimation;
        if (Data.EvadeType == EvadeSkillModel.EvasionType.InputDirectionBased && FindAngle() is { } angle)
            return _isInAir ? angle.AirAnimation : angle.GroundAnimation;
        return (_isInAir ? Data.AirAnimations : Data.GroundedAnimations).ForwardEvadeAnimation;
    }

    /// The unit has turned, so it always goes ahead.
    private EvadeSkillModel.EvadeDirectionConfig? FindAngle() =>
        Data.AngleEvasions.FirstOrDefault(angle => angle.Direction == EvadeDirection.Forward);

    private Routine SlidePast(IUnit target)
    {
        Unit.UseSkillLayer();
        target.UseSkillLayer();
        target.Movement.StopMove();
        yield return Wait.Frame;
        if (target.IsExist)
            target.TakeHit(ConstructDamage(Data.ForwardEvadeTargetReaction));
    }

    private Routine Move()
    {
        var velocity = (_evadeDirection.Flat * GetSpeed()).AtMost(Data.MaxSpeed);
        // A unit that flies low would land by it.
        if (_isInAir && !Unit.State.FloatInAir)
            velocity.Y = -SinkSpeed;
        while (IsRunning && Unit.IsExist)
        {
            UnitBody.Velocity = IsBlocked(velocity) ? Vector3.Zero : velocity;
            UnitBody.ApplyVelocity(Clock.Delta);
            if (_selectedTarget is { IsExist: true })
                _selectedTarget.Movement.StopMove();
            yield return Wait.Frame;
        }
    }

    private bool IsBlocked(Vector3 velocity) =>
        _selectedTarget is not null
        && Unit.Detector.HasRayHit(
            new(UnitBody.Position + Vector3.Up * (UnitBody.Height * Knee), velocity),
            UnitBody.Radius + velocity.Length() * Clock.Delta,
            Obstacles
        );

    private float GetSpeed()
    {
        var state = Unit.State;
        var isRunning =
            state.MoveSpeed > SlowestRun
            && state.IsMoving
            && (!state.MoveDirection.IsZero() || !inputManager.Input.Value.Direction.IsZero());
        var own = FindAngle() is { Speed: > 0 } angle ? angle.Speed : Data.MoveSpeed;
        var speed = isRunning ? MathF.Max(Data.MinimalSpeed, state.MoveSpeed * Data.MovingEvadeSpeedMultiplier) : own;
        return _isInAir ? MathF.Max(speed, UnitBody.HorizontalVelocity.Length()) : speed;
    }
}
