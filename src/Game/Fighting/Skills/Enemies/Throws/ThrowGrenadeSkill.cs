/*
 * Two skills that throw a grenade from the hand: one at the first target found, the other at the
 * target of TargetFromTokenSkill and no farther than its range. Both leave the object to
 * ThrownFromHand: they take the grenade at the start, throw it at the animation's throw event and
 * put it away at the end. The token model inherits its settings from the plain one.
 */
namespace Korrin.Units.CoreUnit.Skills;

public class ThrowGrenadeSkillModel : AbstractThrowSkillModel
{
    public DamageObject Damage { get; init; } = new();
    public float SplashRadius { get; init; } = 2;

    public override float AttackImpact => Damage.Data.Damage;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<ThrowGrenadeSkill>(unit, this);
}

/// Throws a grenade at its target.
public sealed class ThrowGrenadeSkill : AbstractActiveSkill<ThrowGrenadeSkillModel>
{
    private readonly ThrownFromHand<GrenadeContainer> _grenade;
    private IUnit? _target;

    /// <summary>
    /// The callback runs whenever a grenade is created in the hand, before its Init, so the damage
    /// is built at that moment and not once for the skill.
    /// </summary>
    public ThrowGrenadeSkill(IUnit unit, ThrowGrenadeSkillModel model, IConfigProviderService configs)
        : base(unit, model, configs) =>
        _grenade = new(unit, model, grenade => grenade.SetSplashDamage(ConstructDamage(model.Damage), model.SplashRadius));

    protected override Routine SkillSequence()
    {
        _target = FirstTarget;
        TryInitTarget(_target);
        RegisterAnimatorEvents();
        TurnTo(_target);
        // Clears what an earlier run may have left. Take does nothing while a live grenade is
        // held, so without this an old one would be thrown with its old damage.
        _grenade.PutAway();
        _grenade.Take();
        yield return Wait.For(StartTrigger(Data.ThrowTrigger));
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName == AnimatorEventsConfig.THROW)
            _grenade.ThrowAt(_target);
    }

    protected override void FinalizeSkill()
    {
        // Removes the grenade if the skill ends before the throw. After a throw nothing is held
        // any more, so the one in flight is left alone.
        _grenade.PutAway();
        base.FinalizeSkill();
    }
}

/// For enemies: at a target out of range the grenade falls short.
public sealed class ThrowGrenadeFromTokenSkillModel : ThrowGrenadeSkillModel
{
    /// <summary>
    /// Without this override the inherited one would create a ThrowGrenadeSkill, which has no range
    /// check.
    /// </summary>
    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<ThrowGrenadeFromTokenSkill>(unit, this);
}

public sealed class ThrowGrenadeFromTokenSkill : TargetFromTokenSkill<ThrowGrenadeFromTokenSkillModel>
{
    private readonly ThrownFromHand<GrenadeContainer> _grenade;

    public ThrowGrenadeFromTokenSkill(
        IUnit unit,
        ThrowGrenadeFromTokenSkillModel model,
        IConfigProviderService configs,
        IPlayerProvider playerProvider
    )
        : base(unit, model, configs, playerProvider) =>
        _grenade = new(unit, model, grenade => grenade.SetSplashDamage(ConstructDamage(model.Damage), model.SplashRadius));

    protected override Routine SkillSequence()
    {
        RegisterAnimatorEvents();
        TurnTo(Target);
        _grenade.PutAway();
        _grenade.Take();
        yield return Wait.For(Unit.StartThreatAnimation(Data.ThrowTrigger, null));
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName != AnimatorEventsConfig.THROW)
            return;
        // With a ThrowDistance of 10, a target 14 metres away gets a grenade that is thrown at a
        // point 10 metres ahead of the unit. The same happens when there is no target.
        if (Target is { } target && Unit.DistanceBetweenCenters(target) <= Data.ThrowDistance)
            _grenade.ThrowAt(target);
        else
            _grenade.Throw(_grenade.Ahead);
    }

    protected override void FinalizeSkill()
    {
        _grenade.PutAway();
        base.FinalizeSkill();
    }
}
