namespace Korrin.Units.CoreUnit.Skills;

public sealed class UltimateSkillModel : ActiveSkillModel
{
    public ComboModel? Combo { get; init; }
    public DrawIn? DrawIn { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<UltimateSkill>(unit, this);
}

/// A whole combo without another press, for all who are near.
public sealed class UltimateSkill(IUnit unit, UltimateSkillModel model, IConfigProviderService configs)
    : AbstractActiveSkill<UltimateSkillModel>(unit, model, configs)
{
    private readonly DrawnUnits _drawn = new(unit);
    private int _currentAttackIndex;

    private IReadOnlyList<DamageObject> Attacks => Data.Combo?.Attacks ?? [];

    public override bool IsAvailable(string family, ButtonState buttonState) => base.IsAvailable(family, buttonState) && Attacks.Count > 0;

    protected override void OnUse(ButtonState buttonState)
    {
        TryInitTarget(Unit);
        RegisterAnimatorEvents();
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        for (_currentAttackIndex = 0; _currentAttackIndex < Attacks.Count; _currentAttackIndex++)
            yield return Wait.For(StartTrigger(Attacks[_currentAttackIndex].AttackTrigger));
    }

    /// Who is hit by it is hit by the hero, whatever skill it was.
    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName == AnimatorEventsConfig.WEB_YANK)
            Draw(_drawn, Data.DrawIn);
        if (eventName != AnimatorEventsConfig.CHECK_FOR_HIT || _currentAttackIndex >= Attacks.Count)
            return;
        var damage = new DamageObject(Attacks[_currentAttackIndex]);
        damage.TemporaryData.Priority = BreakPriority;
        if (_currentAttackIndex == Attacks.Count - 1)
            damage.AddAttribute(DamageAttributesUtility.ComboFinished);
        Unit.CombatManager.TrySendDamage(damage);
    }

    protected override void FinalizeSkill()
    {
        _drawn.LetGo();
        base.FinalizeSkill();
    }
}
