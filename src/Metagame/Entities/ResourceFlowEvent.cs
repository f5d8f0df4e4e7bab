/*
 * Holds the fixed set of reasons under which resource movements can be booked, each an id made
 * from the name of its own field. Because nameof supplies the text, renaming a field also changes
 * the id.
 */
namespace Korrin.Common.Metagame.Entities;

/// Reasons for gifts and payments.
public static class ResourceFlowEvent
{
    /// <summary>
    /// Made from the text BuyClothes; data stored under that text would no longer match after a
    /// rename.
    /// </summary>
    public static readonly ResourceFlowEventId BuyClothes = new(nameof(BuyClothes));
    public static readonly ResourceFlowEventId BuyAmmo = new(nameof(BuyAmmo));
    public static readonly ResourceFlowEventId BuyVehicle = new(nameof(BuyVehicle));
    public static readonly ResourceFlowEventId CompleteMission = new(nameof(CompleteMission));
    public static readonly ResourceFlowEventId CompleteChallenge = new(nameof(CompleteChallenge));
    public static readonly ResourceFlowEventId CompleteOutpost = new(nameof(CompleteOutpost));
    public static readonly ResourceFlowEventId CompleteEncounter = new(nameof(CompleteEncounter));
    public static readonly ResourceFlowEventId CompleteSideMission = new(nameof(CompleteSideMission));
    public static readonly ResourceFlowEventId ClaimCollectableLoot = new(nameof(ClaimCollectableLoot));
    public static readonly ResourceFlowEventId BuyCashOffer = new(nameof(BuyCashOffer));
    public static readonly ResourceFlowEventId Cheat = new(nameof(Cheat));
}
