/*
 * Subscribes the three slots to the equipment service while the component is enabled.
 * UnitEquipment.Construct creates the slots, so it must run before OnEnabled.
 */
namespace Korrin.Units.CoreUnit;

/// The equipment of the player's hero: it follows what the player chooses.
public sealed class PlayerEquipment : UnitEquipment
{
    private WonHat? _hat;

    /// <summary>
    /// Only an explicit false refuses the hat: without a WonHat the comparison is null != false,
    /// which is true.
    /// </summary>
    internal override bool TakesHat => _hat?.GoesWith(new(Unit.Stats.Preset.Id), Unit.Animator.CharacterSkinId) != false;

    public void Construct(WonHat? hat = null) => _hat = hat;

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
