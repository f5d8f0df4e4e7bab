namespace Korrin.Units.CoreUnit.Skills;

/// What finishing moves from above share: the victim is taken out of the world and waits for them.
public abstract class LeapingFinisherSkill<T>(IUnit unit, T model, IConfigProviderService configs) : StrikeSkill<T>(unit, model, configs)
    where T : ActiveSkillModel
{
    /// Seconds of the step off whoever is still there.
    private const float StepSeconds = 0.2f;

    private readonly HeldUnit _held = new();
    private Vector3 _lastTargetPosition;

    /// Metres from middle to middle.
    private float TouchingDistance => UnitBody.Radius + Target!.Body.Radius;

    /// Takes hold of the victim: nothing but this skill moves or hits it.
    protected void Hold(IUnit victim) => _held.Take(victim);

    protected void LetGo() => _held.LetGo();

    /// Leaps to the target or where it was last, and so many metres short of it. The animation says how high.
    /// Whom no blow throws off its feet is met from ahead.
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
