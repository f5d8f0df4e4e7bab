namespace Korrin.Units.CoreUnit.Skills;

public class DefendSkillModel : ActiveSkillModel
{
    public AnimatorTriggerInfo? OpeningAnimation { get; init; }
    public AnimatorTriggerInfo LoopAnimation { get; init; } = new();

    /// The number of hits on the unit that end the defence. If it is above 0, moving or pressing the same button again ends the defence
    /// too. 0: none of these ends it.
    public int LastBlow { get; init; }

    /// The attributes that the unit has meanwhile.
    public IReadOnlyList<UnitAttribute> Attributes { get; init; } = [];

    public override SkillManner Manner => SkillManner.OnTheSpot;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) =>
        new DefendSkill<DefendSkillModel>(unit, this, container.Get<IConfigProviderService>());
}

/// Defends until something interrupts it.
public class DefendSkill<T>(IUnit unit, T model, IConfigProviderService configs) : AbstractActiveSkill<T>(unit, model, configs)
    where T : DefendSkillModel
{
    private int _blows;
    private bool _isDisturbed;

    private bool CanBeDisturbed => Data.LastBlow > 0;

    public override bool TryContinue(ButtonState btnState) => CanBeDisturbed && btnState == ButtonState.Press && (_isDisturbed = true);

    protected override Routine SkillSequence()
    {
        _isDisturbed = false;
        _blows = 0;
        Unit.State.Attributes.TryApply(Data.Attributes);
        if (CanBeDisturbed)
            Unit.Events.Subscribe<TakeDamageSignal>(OnBlow);
        if (Data.OpeningAnimation is { } opening)
            yield return Wait.For(StartTrigger(opening));
        yield return Wait.For(StartTrigger(Data.LoopAnimation));
        // A running player must release the stick first. Only then does a movement end the defence.
        var stood = false;
        while (Unit.IsExist && !_isDisturbed)
        {
            var stands = Unit.State.StickDirection.IsZero();
            if (CanBeDisturbed && stood && !stands)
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

    private void OnBlow(TakeDamageSignal blow) => _isDisturbed |= ++_blows >= Data.LastBlow;
}
