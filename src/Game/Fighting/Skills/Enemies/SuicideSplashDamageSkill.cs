/*
 * Blows the unit up, after a threat animation if one is set. Explode is called by the animation's
 * hit event and at the end of SkillSequence, which covers a skill without an animation.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class SuicideSplashDamageSkillModel : ActiveSkillModel
{
    /// The damage of the explosion. Its trigger plays the animation before it; without one the explosion comes at once.
    public required DamageObject SplashDamage { get; init; }

    /// Metres.
    public float SplashRadius { get; init; } = 3;
    public EffectPreset? EffectPreset { get; init; }

    public override float AttackImpact => SplashDamage.Data.Damage;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<SuicideSplashDamageSkill>(unit, this);
}

/// Explodes. It damages friends and enemies around, and dies.
public sealed class SuicideSplashDamageSkill(IUnit unit, SuicideSplashDamageSkillModel model, IConfigProviderService configs)
    : AbstractActiveSkill<SuicideSplashDamageSkillModel>(unit, model, configs)
{
    protected override Routine SkillSequence()
    {
        RegisterAnimatorEvents();
        // A trigger with an empty parameter name counts as none, just like null.
        if (Data.SplashDamage.AttackTrigger is { ParameterName: not "" } swelling)
            yield return Wait.For(Unit.StartThreatAnimation(swelling, null));
        Explode();
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName == AnimatorEventsConfig.CHECK_FOR_HIT)
            Explode();
    }

    private void Explode()
    {
        Unit.Animator.Effects.CreateAndPlayEffect(Data.EffectPreset);
        var targets = UnitUtils.GetTargetsOnGround(UnitBody.Position, Data.SplashRadius, [Unit], UnitTeam.Neutral);
        // Without targets no damage is sent, but the unit still disappears and dies. The damage
        // goes out before ForceDeath, while its sender is still alive.
        if (targets.Count > 0)
            Unit.CombatManager.SendDamage(ConstructDamage(Data.SplashDamage), targets);
        // Hides the body, so that only the effect is seen from here on.
        Unit.State.Attributes.TryApply(UnitAttributesUtility.Invisible);
        Unit.DeathHandler.ForceDeath();
    }
}
