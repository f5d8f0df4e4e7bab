namespace Korrin.Visuals;

/// How hard a hit is felt.
public sealed record HapticEffectSettings
{
    /// From damage to strength.
    public Curve DamageAmplitudeCurve { get; init; } = Curve.Constant(1);
    public HapticEffectPreset HapticEffectPreset { get; init; } = new();
}
