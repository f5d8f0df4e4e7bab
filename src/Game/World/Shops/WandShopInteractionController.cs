namespace Korrin.World;

/// A counter for wands: whoever takes one tries a gesture with it.
public class WandShopInteractionController : EquipmentShopInteractionController
{
    /// Gestures, of which the hero makes one.
    public IReadOnlyList<AnimatorTriggerInfo> EquipAnimations { get; init; } = [];

    protected override void HandleEquipmentShopStateChanged(EquipmentId equipmentId, EquipmentFamilyId family)
    {
        base.HandleEquipmentShopStateChanged(equipmentId, family);
        if (family == EquipmentFamilyId.Wand && EquipmentShop.IsEquipped(equipmentId) && EquipAnimations.Count > 0)
            Player?.Animator.SetTrigger(RandomUtility.GetRandom(EquipAnimations));
    }
}

/// A counter that nobody leaves without a wand.
public sealed class MissionWandShopInteractionController : WandShopInteractionController
{
    protected override bool CompleteInteractionOnClose => false;
    protected override bool DisableCloseButton => true;

    /// A hero who has a wand already chooses with an empty hand.
    protected override void ShowScreen()
    {
        foreach (var item in Config.Items)
            if (EquipmentShop.IsEquipped(item.EquipmentId))
                EquipmentShop.Unequip(item.EquipmentId);
        base.ShowScreen();
    }

    protected override void OnPurchaseSucceeded(EquipmentShopItemConfig item)
    {
        EquipmentShop.Equip(item.EquipmentId);
        CompleteInteraction();
    }

    protected override void OnEquipSucceeded(EquipmentShopItemConfig item) => CompleteInteraction();
}
