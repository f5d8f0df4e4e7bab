/*
 * Wraps the text of an interstitial or rewarded placement and turns it back into either type;
 * wrapping needs a cast, while unwrapping is implicit and does not check which kind it came from.
 */
namespace Korrin.Common.Metagame.Core;

/// A placement of either kind, where one operation serves both.
public sealed class AdsPlacementName(string? value) : StringEntityId<AdsPlacementName>(value)
{
    public static explicit operator AdsPlacementName(InterstitialPlacementName? name) => new((string?)name);

    public static explicit operator AdsPlacementName(RewardedPlacementName? name) => new((string?)name);

    public static implicit operator InterstitialPlacementName(AdsPlacementName? name) => new((string?)name);

    public static implicit operator RewardedPlacementName(AdsPlacementName? name) => new((string?)name);
}
