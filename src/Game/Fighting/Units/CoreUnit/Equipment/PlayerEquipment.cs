namespace Korrin.Units.CoreUnit;

/// The equipment of the player's hero: it follows what the player chooses.
public sealed class PlayerEquipment : UnitEquipment
{
    protected override void OnEnabled()
    {
        BroomSlot.SubscribeToEquipmentEvents();
        WandSlot.SubscribeToEquipmentEvents();
        HatSlot.SubscribeToEquipmentEvents();
    }

    protected override void OnDisabled()
    {
        BroomSlot.UnsubscribeFromEquipmentEvents();
        WandSlot.UnsubscribeFromEquipmentEvents();
        HatSlot.UnsubscribeFromEquipmentEvents();
    }
}
