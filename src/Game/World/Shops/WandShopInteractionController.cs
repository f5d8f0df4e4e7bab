namespace Korrin.World;

/// A counter for wands. A hero who takes one makes a gesture with it.
public class WandShopInteractionController : EquipmentShopInteractionController
{
    /// One of these gestures is played.
    public IReadOnlyList<AnimatorTriggerInfo> EquipAnimations { get; init; } = [];

    protected override void HandleEquipmentShopStateChanged(EquipmentId equipmentId, EquipmentFamilyId family)
    {
        base.HandleEquipmentShopStateChanged(equipmentId, family);
        if (family == EquipmentFamilyId.Wand && EquipmentShop.IsEquipped(equipmentId) && EquipAnimations.Count > 0)
            Player?.Animator.SetTrigger(RandomUtility.GetRandom(EquipAnimations));
    }
}

/// A counter that the player can't leave without a wand.
public sealed class MissionWandShopInteractionController : WandShopInteractionController
{
    protected override bool CompleteInteractionOnClose => false;
    protected override bool DisableCloseButton => true;

    /// A hero who already has a wand puts it away to choose.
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
