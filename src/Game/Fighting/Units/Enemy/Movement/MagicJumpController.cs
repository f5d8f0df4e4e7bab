/*
 * Moves the unit through a timed leap in a coroutine that sets its position each frame, while a
 * danger mark shows where it will land. Jump starts the routine; StopJump, also called on
 * disabling, ends it and hides the mark.
 */
namespace Korrin.Units;

/// Leaps on to a target: straight up, a short pause, and down to the target's present position.
public sealed class MagicJumpController : UnitComponent
{
    private const float AboveTheFloor = 0.02f;

    private readonly CoroutineContainer _routine = new();
    private DangerMark? _mark;

    /// The greatest speed of following the target, in metres a second.
    public float Speed { get; init; } = 25;

    /// Starts the leap. Duration: the seconds from take-off to landing.
    public void Jump(Func<IUnit?> findTarget, MagicJumpSkillModel model, float duration, EffectsPoolsManger effects)
    {
        _mark ??= new(effects);
        _routine.Start(Leap(findTarget, model, duration, _mark));
    }

    public void StopJump()
    {
        _routine.Stop();
        _mark?.Hide();
    }

    protected override void OnDisabled() => StopJump();

    private Routine Leap(Func<IUnit?> findTarget, MagicJumpSkillModel model, float duration, DangerMark mark)
    {
        var start = Unit.Body.Position;
        var top = start + Vector3.Up * model.MaxHeight;
        var landing = Ground.Below(start);
        var isMarked = false;
        // The share of the duration at which the fall begins. With factors 0.3, 0.2 and 0.5 for
        // jump, air and landing it is 0.5: the unit rises until 0.3, hovers until 0.5, and at 0.75
        // its goal is halfway down.
        var fallsFrom = model.JumpAnimationFactor + model.InAirAnimationFactor;
        for (var time = 0f; time < duration; )
        {
            var share = time / duration;
            // The landing place follows the target only until the fall begins, then stays fixed.
            // If the target is missing or fails the conditions, the last place is kept, at first
            // the ground below the start.
            if (share < fallsFrom && findTarget() is { IsExist: true } target && model.JumpTargetConditions?.IsPassed(target) != false)
                landing = Ground.Below(target.Body.Position);
            var goal =
                share < fallsFrom
                    ? Vector3.Lerp(start, top, (share / model.JumpAnimationFactor).Clamped01)
                    : Vector3.Lerp(top, landing + Vector3.Up * AboveTheFloor, ((share - fallsFrom) / model.LandAnimationFactor).Clamped01);
            Unit.Body.Transform.Position = Vector3.MoveTowards(Unit.Body.Position, goal, Speed * Clock.Delta);

            if (share >= model.ShowAimDelay && !isMarked)
            {
                isMarked = true;
                mark.Show(model.Mark, landing, model.AimScale, duration - time);
            }
            mark.MoveTo(landing);
            yield return Wait.Frame;
            time += Clock.Delta;
        }
        // The loop ends before share reaches 1, so one more step brings the unit towards the
        // ground, still limited by Speed.
        Unit.Body.Transform.Position = Vector3.MoveTowards(Unit.Body.Position, landing, Speed * Clock.Delta);
        mark.Hide();
    }
}
