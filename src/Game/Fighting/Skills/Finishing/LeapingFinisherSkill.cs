namespace Korrin.Units.CoreUnit.Skills;

/// The base of finishing moves from above. Nothing else moves or hits the victim until the move lands.
public abstract class LeapingFinisherSkill<T>(IUnit unit, T model, IConfigProviderService configs) : StrikeSkill<T>(unit, model, configs)
    where T : ActiveSkillModel
{
    /// Seconds for the step away from a victim that is still in the same place.
    private const float StepSeconds = 0.2f;

    private readonly HeldUnit _held = new();
    private Vector3 _lastTargetPosition;

    /// Metres between the centres of two touching bodies.
    private float TouchingDistance => UnitBody.Radius + Target!.Body.Radius;

    /// Holds the victim: only this skill can move or hit it.
    protected void Hold(IUnit victim) => _held.Take(victim);

    protected void LetGo() => _held.LetGo();

    /// Leaps to the target or its last position, but ends `shortOfIt` metres before it. The animation defines the height. The leap ends
    /// before a victim that cannot be knocked down, not on it.
    protected Routine LeapOnto(float seconds, Curve? across, float shortOfIt)
    {
        if (Target?.HasAttribute(UnitAttributesUtility.DontReactToHit) == true)
            shortOfIt = MathF.Max(shortOfIt, TouchingDistance);
        return Unit.Leap(
            seconds,
            across,
            () =>
            {
                if (HasTarget)
                    _lastTargetPosition = Target!.Body.Position;
                return _lastTargetPosition - UnitBody.Forward * shortOfIt;
            }
        );
    }

    /// Steps off a target that was not thrown away after all: it lay there already, or a wall is behind it.
    protected Routine StepOff()
    {
        if (!HasTarget)
            yield break;
        var way = (UnitBody.Position - Target!.Body.Position).Flat;
        var left = TouchingDistance - way.Length();
        if (left <= 0)
            yield break;
        var place = UnitBody.Position + (way.HasLength ? way.Normalized : -UnitBody.Forward) * left;
        yield return Wait.For(
            StateMachine.Enter<SlideToPositionState, ITargetPositionProvider, float>(new TargetPositionProvider(place), StepSeconds).Play()
        );
    }

    protected override void OnUse(ButtonState buttonState)
    {
        _lastTargetPosition = FirstTarget is { IsExist: true } target ? target.Body.Position : UnitBody.Position;
        Unit.UseSkillLayer();
        base.OnUse(buttonState);
    }

    protected override void FinalizeSkill()
    {
        LetGo();
        Unit.RestoreLayer();
        UnitBody.Gravity = true;
        Unit.Movement.DisableRootMotion = false;
        base.FinalizeSkill();
    }
}
