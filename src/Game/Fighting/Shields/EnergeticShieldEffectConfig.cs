namespace Korrin.Session;

/// How shields and what they throw back light up. Curves run over the share of their seconds.
public sealed class EnergeticShieldEffectConfig : Asset
{
    public float MinimalVisibility { get; init; } = 0.6f;

    /// How much clearer the shield is seen for each hit after the first that it still takes.
    public float StrengthVisibilityBonus { get; init; } = 0.2f;
    public required Curve HighlightHitVisibilityMultiplier { get; init; }
    public float HighlightHitVisibilityMultiplierDuration { get; init; }
    public required Curve ReflectiveHighlightHitVisibility { get; init; }
    public float ReflectiveHighlightHitVisibilityDuration { get; init; }
}
