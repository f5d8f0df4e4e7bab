/*
 * Runs the shared life cycle of a movement tactic: Enter sets the end time and clears the state,
 * OnUpdate of the derived class moves or stops the unit, and Exit ends a turn that is still
 * running. Derived classes walk with TryReachPoint and stand with StopAndLookAt. Both set
 * IsSlowing, which OnLightUpdate reads to go on braking. Turning is a coroutine that spans many
 * updates and drives the animator until the angle to the target is small enough.
 */
using static Korrin.Units.Animation.UnitAnimatorUtility;

namespace Korrin.Units;

/// The base of all tactics: duration, movement to points, and turning to the target.
public abstract class AbstractBaseTactic<T>(IAIController controller, T config) : IMovementTactic
    where T : IMovementTacticConfig
{
    private const float SecondsBetweenTurnSteps = 0.05f;
    private static readonly AnimatorTriggerInfo StartRotate = new("StartRotate");

    private double _completeTime;

    protected IUnit Unit { get; } = controller.Unit;
    protected IAIController AIController => controller;
    protected T Config => config;
    protected CoroutineContainer RotateToTargetRoutine { get; } = new();
    protected IUnit? Target => controller.Target;
    protected Vector3 Position => Unit.Body.Position;
    protected bool HasTarget => Target is { IsExist: true };

    /// Whether the unit is slowing down or standing.
    protected bool IsSlowing { get; set; }

    public Vector3 TargetPoint { get; protected set; }
    public virtual bool IsComplete => Clock.Now >= _completeTime;

    private float TurnDirection
    {
        set => Unit.Animator.Driver.SetFloat(RotateDirectionIsRightParameterHash, Math.Clamp(value, -1, 1));
    }

    private bool Turn
    {
        set => Unit.Animator.Driver.SetBool(RotationEnabledParameterHash, value);
    }

    public void Enter()
    {
        // RandomDuration differs on each read, so it is read once here and kept as an end time.
        _completeTime = Clock.Now + config.RandomDuration;
        Turn = IsSlowing = false;
        OnEnter();
    }

    public void Exit()
    {
        // A stopped routine does not reach its own last line, so the flag is cleared here as well.
        Turn = false;
        RotateToTargetRoutine.Stop();
        OnExit();
    }

    public abstract void OnUpdate();

    public void OnLightUpdate()
    {
        if (IsSlowing && HasTarget)
            Unit.Movement.TrySlowStop();
    }

    protected virtual void OnEnter() { }

    protected virtual void OnExit() { }

    protected bool IsReachedPoint(Vector3 point) => Unit.IsReachedPoint(point);

    /// Moves towards a point. On arrival or without a path the unit slows down.
    protected void TryReachPoint(IUnit target, Vector3 point)
    {
        var movement = controller.AIMovement;
        movement.GetNextAgentPosition(point);
        IsSlowing = !movement.IsPathComplete || IsReachedPoint(point);
        if (IsSlowing)
            Unit.Movement.TrySlowStop();
        else if (config.LookAtTarget)
            movement.MoveAndLook(point, target.Body.Position, IsRun());
        else
            movement.Move(point, IsRun());
    }

    /// Stops, then turns to the target.
    protected bool StopAndLookAt(IUnit target)
    {
        IsSlowing = true;
        // Until the stop succeeds the result is false and no turn starts, so the caller has to try
        // again on a later update.
        if (!Unit.Movement.TrySlowStop())
            return false;
        if (config.LookAtTarget)
            LookAtTarget(target);
        // True means that the unit has stopped, not that it faces the target: the turn may still
        // be running.
        return true;
    }

    private bool IsRun() =>
        config.MoveSpeed switch
        {
            MoveSpeed.Run => true,
            MoveSpeed.Walk => false,
            _ => Unit.Movement.Settings.Stats.RunByDefault,
        };

    private void LookAtTarget(IUnit target)
    {
        if (RotateToTargetRoutine.IsPlaying)
            return;
        var angle = GetAngleToTarget(target);
        // The two limits keep the unit from turning at every small move of the target. With 45 and
        // 10, a target at 30 degrees starts no turn, but a turn begun at 50 goes on through 30
        // down to 10.
        if (MathF.Abs(angle) >= config.AngleToStartRotation)
            RotateToTargetRoutine.Start(TurnTo(target, angle, RandomUtility.GetRandom(config.DelayBeforeRotate)));
    }

    private Routine TurnTo(IUnit target, float shownAngle, float delay)
    {
        yield return Wait.Seconds(delay);
        SetRotationDirection(shownAngle);
        var stepEnds = 0.0;
        for (var angle = shownAngle; MathF.Abs(angle) > config.AngleToStopRotation; )
        {
            // The turn is made in steps. Each animation covers at most a quarter turn.
            if (Clock.Now >= stepEnds)
                stepEnds = Clock.Now + Unit.Animator.SetTrigger(StartRotate);
            yield return Wait.Seconds(SecondsBetweenTurnSteps);
            Unit.ResetSkinLookDirection();
            // If the target or the unit no longer exists, this gives 0, which ends the turn for a
            // stop angle of 0 or more.
            angle = GetAngleToTarget(target);
            shownAngle = float.MoveTowards(shownAngle, angle, config.RotateSpeed);
            // A larger angle is shown at once, a smaller one only step by step. With a RotateSpeed
            // of 0.01, 60 goes straight to 80, but towards 40 it goes to 59.99.
            if (MathF.Abs(angle) > MathF.Abs(shownAngle))
                shownAngle = angle;
            SetRotationDirection(shownAngle);
        }
        Turn = false;
    }

    /// Degrees to the target, negative when it is to the right.
    private float GetAngleToTarget(IUnit target) =>
        target.IsExist && Unit.IsExist ? Vector3.Angle((target.Body.Position - Position).Flat, Unit.Body.Forward, Vector3.Up) : 0;

    private void SetRotationDirection(float angle)
    {
        // The sign flips because negative angles lie to the right and the parameter is positive
        // there. With 90 for the full animation, 45 gives -0.5, and -180 gives 2, which the setter
        // clamps to 1.
        TurnDirection = -angle / config.AngleOfRotateAnimation;
        Turn = true;
    }
}
