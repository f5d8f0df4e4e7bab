using Newtonsoft.Json;

namespace Korrin.Common.Metagame.Core;

/// Heals the hero by a share of full health.
public sealed class HealCharacterContent(float additionalNormalizedHeal) : IContent
{
    [JsonConstructor]
    public HealCharacterContent()
        : this(0.25f) { }

    public float AdditionalNormalizedHeal { get; set; } = additionalNormalizedHeal;

    /// Shares of health that differ by less than this are equal.
    public bool IsMatch(IContent? other) =>
        other is HealCharacterContent content && Math.Abs(content.AdditionalNormalizedHeal - AdditionalNormalizedHeal) < 0.1;

    public IContent Clone() => new HealCharacterContent(AdditionalNormalizedHeal);
}
