/*
 * Kinds of offers, by which OfferRarityConfig looks up frames and colours.
 */
namespace Korrin.UI;

public enum OfferRarity
{
    None,
    Common,
    Rare,
    Vip,
    Secret,
}
