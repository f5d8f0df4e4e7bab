/*
 * Names the interstitial placements to be replaced, none of them by default.
 */
namespace Korrin.Common.Metagame.Configuration.Data;

public sealed class InterstitialReplaceWithRewardedConfig
{
    public List<InterstitialPlacementName> ReplacedPlacements { get; set; } = [];
}
