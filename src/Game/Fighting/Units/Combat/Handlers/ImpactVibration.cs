/*
 * Plays a hit's own preset if it is enabled, or else the configured one.
 */
namespace Korrin.Units.CoreUnit.Combat;

/// The player's vibration for hits.
public sealed class ImpactVibration(IConfigProviderService configProviderService)
{
    public void Play(DamageObject damage)
    {
        if (configProviderService.Get<ImpactEffectsSettings>()?.HapticEffectSettings is not { } settings)
            return;
        var preset = damage.Effects.HapticEffectPreset is { IsEnabled: true } own ? own : settings.HapticEffectPreset;
        // The amplitude follows the damage at the time of the call, after any earlier reductions.
        HapticPlayback.Play(preset, settings.DamageAmplitudeCurve.At(damage.Data.Damage));
    }
}
