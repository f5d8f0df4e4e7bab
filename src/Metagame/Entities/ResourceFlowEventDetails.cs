/*
 * Names the finer causes of a resource movement as plain strings, which fit the Details text of
 * ResourceTransactionData. Each value equals its constant's name through nameof, so a rename
 * changes the value as well.
 */
namespace Korrin.Common.Metagame.Entities;

/// What a gift or payment was for, more exactly.
public static class ResourceFlowEventDetails
{
    /// <summary>
    /// Constants are copied into the assemblies that use them, so those must be rebuilt after a
    /// change.
    /// </summary>
    public const string RewardedAdsWatched = nameof(RewardedAdsWatched);
    public const string OfferPayment = nameof(OfferPayment);
    public const string JobReward = nameof(JobReward);
    public const string PlayerLostLoot = nameof(PlayerLostLoot);
    public const string UnitDrop = nameof(UnitDrop);
    public const string StaticWorldLoot = nameof(StaticWorldLoot);
    public const string FreePlayEventReward = nameof(FreePlayEventReward);
    public const string OutpostReward = nameof(OutpostReward);
    public const string EncounterReward = nameof(EncounterReward);
    public const string ChallengeReward = nameof(ChallengeReward);
    public const string MissionReward = nameof(MissionReward);
    public const string ButterflyDropCash = nameof(ButterflyDropCash);
    public const string RegionReward = nameof(RegionReward);
    public const string DropLootToPlayerPassiveSkill = nameof(DropLootToPlayerPassiveSkill);
}
