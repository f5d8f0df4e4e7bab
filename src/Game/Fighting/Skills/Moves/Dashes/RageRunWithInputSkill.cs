namespace Korrin.Units.CoreUnit.Skills;

public sealed class RageRunWithInputSkillModel : ActiveSkillModel
{
    public AnimatorTriggerInfo StartRunAnimation { get; init; } = new();
    public AnimatorTriggerInfo RunAnimation { get; init; } = new();
    public AnimatorTriggerInfo StopRunAnimation { get; init; } = new();

    /// Degrees a second, with the stick all the way to the side.
    public float TurnSpeed { get; init; }

    /// Metres a second.
    public float RunSpeed { get; init; } = 12;
    public DamageObject LongAttackDamage { get; init; } = new();

    /// Seconds that the run lasts after the last press.
    public float RunTime { get; init; }

    /// Seconds at the start in which the unit cannot be hit.
    public float EvadeTime { get; init; }

    /// The condition that ends the run.
    public UnitConditionPreset? RunInterruptCondition { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<RageRunWithInputSkill>(unit, this);
}

/// Runs as long as the button is pressed again in time, and knocks away everybody in the way.
public sealed class RageRunWithInputSkill(
    IUnit unit,
    RageRunWithInputSkillModel model,
    IConfigProviderService configs,
    IInputManager inputManager
) : RushSkill<RageRunWithInputSkillModel>(unit, model, configs)
{
    private readonly CoroutineContainer _evasion = new();
    private bool _allowContinue;

    public override bool TryContinue(ButtonState btnState) => _allowContinue = true;

    protected override void OnUse(ButtonState buttonState)
    {
        TryInitTarget(FirstTarget);
        TurnTo(FirstTarget);
        base.OnUse(buttonState);
    }

    protected override Routine SkillSequence()
    {
        _evasion.Start(Evade());
        yield return Wait.For(StartTrigger(Data.StartRunAnimation));
        Unit.Animator.SetTrigger(Data.RunAnimation);
        StartTouching(Data.LongAttackDamage);
        _allowContinue = false;
        for (var time = 0f; time < Data.RunTime; time += Clock.Delta)
        {
            if (Data.RunInterruptCondition?.Condition.IsPassed(Unit) == true)
            {
                Interrupt();
                yield break;
            }
            if (_allowContinue)
            {
                time = 0;
                _allowContinue = false;
            }
            UnitBody.Transform.Rotation *= Quaternion.Angles(0, Data.TurnSpeed * inputManager.Input.Value.Direction.X * Clock.Delta, 0);
            UnitBody.Move(UnitBody.Forward * (Data.RunSpeed * Clock.Delta));
            yield return Wait.Frame;
        }
        StopTouching();
        Unit.Animator.SetTrigger(Data.StopRunAnimation);
    }

    protected override void FinalizeSkill()
    {
        _evasion.Stop();
        base.FinalizeSkill();
    }

    private Routine Evade()
    {
        Unit.State.Attributes.TryApply(UnitAttributesUtility.Evading);
        yield return Wait.Seconds(Data.EvadeTime);
        Unit.State.Attributes.TryRemove(UnitAttributesUtility.Evading);
    }
}
