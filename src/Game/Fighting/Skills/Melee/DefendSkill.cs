namespace Korrin.Units.CoreUnit.Skills;

public class DefendSkillModel : ActiveSkillModel
{
    public AnimatorTriggerInfo? OpeningAnimation { get; init; }
    public AnimatorTriggerInfo LoopAnimation { get; init; } = new();

    /// Whether a blow, a step or the same button ends it.
    public bool IsEndedByDisturbance { get; init; }

    /// What the unit holds meanwhile.
    public IReadOnlyList<UnitAttribute> Attributes { get; init; } = [];

    public override IActiveSkill CreateSkill(IUnit unit, Container container) =>
        new DefendSkill<DefendSkillModel>(unit, this, container.Get<IConfigProviderService>());
}

/// Defends itself until something else comes up.
public class DefendSkill<T>(IUnit unit, T model, IConfigProviderService configs) : AbstractActiveSkill<T>(unit, model, configs)
    where T : DefendSkillModel
{
    private bool _isDisturbed;

    public override bool TryContinue(ButtonState btnState) => Data.IsEndedByDisturbance && btnState == ButtonState.Press && Disturb();

    protected override Routine SkillSequence()
    {
        _isDisturbed = false;
        Unit.State.Attributes.TryApply(Data.Attributes);
        if (Data.IsEndedByDisturbance)
            Unit.Events.Subscribe<TakeDamageSignal>(OnBlow);
        if (Data.OpeningAnimation is { } opening)
            yield return Wait.For(StartTrigger(opening));
        yield return Wait.For(StartTrigger(Data.LoopAnimation));
        // Whoever came running has to let go of the stick first.
        var stood = false;
        while (Unit.IsExist && !_isDisturbed)
        {
            var stands = Unit.State.StickDirection.IsZero();
            if (Data.IsEndedByDisturbance && stood && !stands)
                break;
            stood |= stands;
            yield return Wait.Frame;
        }
        Unit.Animator.InterruptToIdle();
    }

    protected override void FinalizeSkill()
    {
        Unit.Events.Unsubscribe<TakeDamageSignal>(OnBlow);
        Unit.State.Attributes.TryRemove(Data.Attributes);
        base.FinalizeSkill();
    }

    private void OnBlow(TakeDamageSignal blow) => Disturb();

    private bool Disturb() => _isDisturbed = true;
}
