/*
 * Derived skills supply the sequence and decide when touching starts and stops, while this class
 * runs the hit check and cleans up in FinalizeSkill.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// The base of skills that hit with the body itself.
public abstract class RushSkill<T>(IUnit unit, T model, IConfigProviderService configs) : AbstractActiveSkill<T>(unit, model, configs)
    where T : ActiveSkillModel
{
    /// Seconds until the same unit is hit again.
    private const float BetweenTouches = 0.3f;

    private AbstractLongAttack? _longAttack;

    protected override void OnUse(ButtonState buttonState)
    {
        RegisterAnimatorEvents();
        StartSkillSequence();
    }

    protected void StartTouching(DamageObject damage)
    {
        // A failed search leaves null, so nothing is hit and the next call searches again.
        _longAttack ??= UnitBody.Transform.Find<AbstractLongAttack>(In.AllChildren);
        _longAttack?.StartCheckHit(ConstructDamage(damage), Unit.GetTargetTeams(InteractionMode.Opposite), BetweenTouches);
    }

    protected void StopTouching() => _longAttack?.StopCheckHit();

    protected override void FinalizeSkill()
    {
        // A sequence that ends early may not have stopped the hit check itself.
        StopTouching();
        Unit.State.Attributes.TryRemove(UnitAttributesUtility.Evading);
        Unit.ResetSkinLookDirection();
        base.FinalizeSkill();
    }
}
