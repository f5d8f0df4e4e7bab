/*
 * Picks the call that shows the hit's effect, by whether it is detached and whether it has a spell
 * colour.
 */
namespace Korrin.Units.CoreUnit.Combat;

public sealed class HitEffectHandlerBuilder : DamageHandlerBuilder<HitEffectHandler>;

/// Shows the hit effect where the hit lands.
public sealed class HitEffectHandler : AbstractDamageHandler
{
    public override bool CanHandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args) =>
        receivedDamage.Effects.ShowFX;

    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args)
    {
        // A hit without an effect name shows nothing but still goes on to the next handlers.
        if (receivedDamage.GetHitEffect() is not { } effect || string.IsNullOrEmpty(effect))
            return true;
        var look = receivedDamage.Effects;
        var shown = unit.Animator.Effects;
        // Detached effects are shown without a bone, others at TargetBone. The case with both
        // flags must come first, since the one for DetachEffect alone matches too and would lose
        // the colour.
        switch (look)
        {
            case { DetachEffect: true, HasSpellColor: true }:
                shown.ShowHitEffect(effect, look.SpellColor);
                break;
            case { DetachEffect: true }:
                shown.ShowHitEffect(effect);
                break;
            case { HasSpellColor: true }:
                shown.ShowHitEffect(effect, look.TargetBone, look.SpellColor);
                break;
            default:
                shown.ShowHitEffect(effect, look.TargetBone);
                break;
        }
        return true;
    }
}
