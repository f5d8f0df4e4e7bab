namespace Korrin.Units.CoreUnit.Combat;

/// What the player's hands feel of a hit.
public sealed class ImpactVibration(IConfigProviderService configProviderService)
{
    public void Play(DamageObject damage)
    {
        if (configProviderService.Get<ImpactEffectsSettings>()?.HapticEffectSettings is not { } settings)
            return;
        var preset = damage.Effects.HapticEffectPreset is { IsEnabled: true } own ? own : settings.HapticEffectPreset;
        HapticPlayback.Play(preset, settings.DamageAmplitudeCurve.At(damage.Data.Damage));
    }
}
