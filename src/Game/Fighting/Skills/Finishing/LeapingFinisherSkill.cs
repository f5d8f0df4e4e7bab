namespace Korrin.Units.CoreUnit.Skills;

/// What finishing moves from above share: the victim is taken out of the world and waits for them.
public abstract class LeapingFinisherSkill<T>(IUnit unit, T model, IConfigProviderService configs) : StrikeSkill<T>(unit, model, configs)
    where T : ActiveSkillModel
{
    private readonly HeldUnit _held = new();
    private Vector3 _lastTargetPosition;

    /// Takes hold of the victim: nothing but this skill moves or hits it.
    protected void Hold(IUnit victim) => _held.Take(victim);

    protected void LetGo() => _held.LetGo();

    /// Leaps to the target or where it was last, and so many metres short of it. The animation says how high.
    protected Routine LeapOnto(float seconds, Curve? across, float shortOfIt) =>
        Unit.Leap(
            seconds,
            across,
            () =>
            {
                if (HasTarget)
                    _lastTargetPosition = Target!.Body.Position;
                return _lastTargetPosition - UnitBody.Forward * shortOfIt;
            }
        );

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
