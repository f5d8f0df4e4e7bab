/*
 * Decides which hits vibrate and leaves the playing to ImpactVibration.
 */
using static Korrin.Units.CoreUnit.DamageAttributesUtility;

namespace Korrin.Units.CoreUnit.Combat;

public sealed class ImpactEffectsHandlerBuilder : DamageHandlerBuilder<ImpactEffectsHandler>;

/// Plays the vibration of a hit.
public sealed class ImpactEffectsHandler(ImpactVibration vibration) : AbstractDamageHandler
{
    /// <summary>
    /// Hits on enemies vibrate even without a preset of their own, as ImpactVibration has a
    /// default. Hits on other teams need an enabled preset.
    /// </summary>
    public override bool CanHandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args) =>
        !receivedDamage.HasAttribute(IgnoreImpactEffect)
        && (unit.Team == UnitTeam.Enemy || receivedDamage.Effects.HapticEffectPreset is { IsEnabled: true });

    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args)
    {
        vibration.Play(receivedDamage);
        return true;
    }
}
