/*
 * Flashes the victim in a set colour, unless the hit's effects are off.
 */
namespace Korrin.Units.CoreUnit.Combat;

public sealed class HitFlashHandlerBuilder : DamageHandlerBuilder<HitFlashHandler>
{
    public Color Color { get; init; } = Color.White;

    /// The strength of the colour over the damage.
    public Curve Strength { get; init; } = Curve.Constant(0.65f);
    public float Seconds { get; init; } = 0.12f;
}

/// Makes the victim flash.
public sealed class HitFlashHandler(HitFlashHandlerBuilder settings) : AbstractDamageHandler
{
    public override bool CanHandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args) =>
        receivedDamage.Effects.ShowFX;

    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args)
    {
        // The strength follows the damage at this point in the list, so armour or shields weaken
        // the flash only if they run earlier. The default curve gives 0.65 for any damage.
        unit.Animator.Visuals.Flash(settings.Color, settings.Strength.At(receivedDamage.Data.Damage), settings.Seconds);
        return true;
    }
}
