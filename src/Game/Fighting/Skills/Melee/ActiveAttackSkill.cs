namespace Korrin.Units.CoreUnit.Skills;

/// Strikes a series of blows. When a victim dies early, the finishing blow follows and ends the series.
public class ActiveAttackSkill(IUnit unit, AttackSkillModel model, IConfigProviderService configs)
    : AbstractActiveSkill<AttackSkillModel>(unit, model, configs)
{
    /// Seconds after the end of an animation in which its hit still counts.
    private const float LatestHit = 0.15f;

    /// Seconds until a rushing body damages the same unit again.
    private const float BetweenTouches = 0.3f;

    private AbstractLongAttack? _longAttack;
    private int _currentAttackIndex;
    private bool _isDamageSent;
    private bool _isAttackMissed;
    private bool _isTargetDead;
    private bool _isFinalAttack;

    public override Vector2 UsageRange => Data.Combo.OptimalUsageDistance;

    protected bool ContinueAttack { get; set; }

    /// Whether the next blow comes without another press.
    protected virtual bool ContinuesByItself => false;

    private IReadOnlyList<DamageObject> Attacks => Data.Combo.Attacks;

    /// Requests the next blow. Returns false so that the press also counts for others: another skill may follow this one or interrupt it.
    public override bool TryContinue(ButtonState btnState)
    {
        if (CanTriggerUse(btnState) && !_isTargetDead)
            ContinueAttack = true;
        return false;
    }

    protected override void OnUse(ButtonState buttonState)
    {
        SkillTarget = new EmptySkillTarget(Unit);
        _currentAttackIndex = 0;
        _isTargetDead = false;
        _isFinalAttack = false;
        RegisterAnimatorEvents();
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        while (_currentAttackIndex < Attacks.Count)
        {
            _isDamageSent = false;
            _isAttackMissed = false;
            ContinueAttack = ContinuesByItself || Data.ContinueFirstAttack && _currentAttackIndex == 0;
            var attack = _currentAttackIndex;
            TurnToEnemy();
            yield return Wait.For(Unit.StartThreatAnimation(Attacks[attack].AttackTrigger, () => _isDamageSent || _isAttackMissed));
            for (var late = 0f; !_isDamageSent && late <= LatestHit; late += Clock.Delta)
                yield return Wait.Frame;

            if (_isFinalAttack || _isTargetDead && !SelectFinalAttack(_currentAttackIndex))
                break;
            if (_isTargetDead)
                continue;
            _currentAttackIndex = Math.Max(_currentAttackIndex, attack + 1);
            if (!ContinueAttack)
                yield break;
        }
        yield return Wait.Seconds(Data.FinalAttackDuration);
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName == AnimatorEventsConfig.CHECK_FOR_HIT)
            Strike();
        else if (eventName == AnimatorEventsConfig.CHECK_FOR_HIT_START && _currentAttackIndex < Attacks.Count)
        {
            _longAttack ??= UnitBody.Transform.Find<AbstractLongAttack>(In.AllChildren);
            _longAttack?.DamageSending += CheckIsDamageSent;
            _longAttack?.StartCheckHit(BuildDamage(), Unit.GetTargetTeams(InteractionMode.Opposite), BetweenTouches);
        }
        else if (eventName == AnimatorEventsConfig.CHECK_FOR_HIT_END)
            StopTouching();
    }

    protected override void FinalizeSkill()
    {
        StopTouching();
        base.FinalizeSkill();
    }

    protected override void TargetUnitDead() => _isTargetDead = true;

    /// Each hit is a blow of the series, also if one animation has several.
    private void Strike()
    {
        if (_currentAttackIndex >= Attacks.Count)
            return;
        var hit = Unit.CombatManager.TrySendDamage(BuildDamage());
        _isAttackMissed = hit.Count == 0;
        CheckIsDamageSent(hit);
        if (!_isTargetDead)
            _currentAttackIndex++;
    }

    private DamageObject BuildDamage()
    {
        var attack = Attacks[_currentAttackIndex];
        var damage = Data.Mark is null ? ConstructDamage(attack) : ConstructMarkedDamage(attack);
        if (_isFinalAttack || _currentAttackIndex == Attacks.Count - 1)
            damage.AddAttribute(DamageAttributesUtility.ComboFinished);
        return damage;
    }

    private void CheckIsDamageSent(List<IUnit> hit)
    {
        _isDamageSent = true;
        CheckIsTargetDead(hit);
    }

    private void StopTouching()
    {
        _longAttack?.DamageSending -= CheckIsDamageSent;
        _longAttack?.StopCheckHit();
    }

    /// Whether another blow must finish the victim. False when the killing blow already was a finishing one.
    private bool SelectFinalAttack(int killer)
    {
        if (killer == Attacks.Count - 1 || Attacks[killer].HasAttribute(DamageAttributesUtility.KnockDown))
            return false;
        _currentAttackIndex = Data.Combo.FindFinalAttack(killer);
        return _isFinalAttack = true;
    }
}

/// Always strikes the whole series. Not available against a target in the air.
public sealed class BotActiveAttackSkill(IUnit unit, AttackSkillModel model, IConfigProviderService configs, EffectsPoolsManger effects)
    : ActiveAttackSkill(unit, model, configs)
{
    private readonly DangerMark _mark = new(effects);

    protected override bool ContinuesByItself => true;

    public override bool IsAvailable(string family, ButtonState buttonState) =>
        Unit.EnemyController?.Target is not { IsExist: true, State.IsOnGround: false } && base.IsAvailable(family, buttonState);

    protected override void OnUse(ButtonState buttonState)
    {
        base.OnUse(buttonState);
        Unit.Animator.Effects.CreateAndPlayEffect(Data.WindUpEffect);
        if (Data.Mark is { } mark)
            _mark.Announce(Unit, Data.Combo.Attacks[0], Data.Combo.Attacks[0].AttackTrigger, mark);
    }

    protected override void FinalizeSkill()
    {
        _mark.Hide();
        base.FinalizeSkill();
    }
}
