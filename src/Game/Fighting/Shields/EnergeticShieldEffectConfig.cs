namespace Korrin.Session;

/// How shields and the hits that they reflect light up. Curves run over the share of their duration.
public sealed class EnergeticShieldEffectConfig : Asset
{
    public float MinimalVisibility { get; init; } = 0.6f;

    /// Added visibility for each further hit that the shield still absorbs.
    public float StrengthVisibilityBonus { get; init; } = 0.2f;
    public required Curve HighlightHitVisibilityMultiplier { get; init; }
    public float HighlightHitVisibilityMultiplierDuration { get; init; }
    public required Curve ReflectiveHighlightHitVisibility { get; init; }
    public float ReflectiveHighlightHitVisibilityDuration { get; init; }
}
