/*
 * Keeps which items the player owns and which one is worn in each family, directly in the saved
 * game's equipment state. Callers pass item ids; the configuration gives the family, and ActiveOf
 * and SetActive map the family to its slot. Each change is saved before its event is raised, so
 * listeners find the new state already stored.
 */
namespace Korrin.Common.Metagame.Services;

public sealed class EquipmentService(IGameStateStorage gameStateStorage, IEquipmentConfiguration equipmentConfiguration) : IEquipmentService
{
    private EquipmentState State => gameStateStorage.Get().Inventory.Equipment;

    public EquipmentId? ActiveWand => State.ActiveWand;
    public EquipmentId? ActiveBroom => State.BroomSlotState.ActiveBroom;
    public EquipmentId? ActiveBroomTrail => State.BroomSlotState.ActiveBroomTrail;
    public EquipmentId? ActiveHat => State.ActiveHat;

    public event Action<EquipmentId, EquipmentFamilyId>? Equipped;
    public event Action<EquipmentId, EquipmentFamilyId>? Unequipped;
    public event Action<EquipmentId, EquipmentFamilyId>? Added;

    public bool TryAddEquipment(EquipmentId equipmentId, bool equipImmediately)
    {
        // The result tells only whether the item was new. An owned item gives false and is still
        // put on when equipImmediately is set.
        var isNew = !HasEquipment(equipmentId);
        if (isNew)
        {
            // Looked up before the set is changed: if the lookup throws, nothing has been added.
            var family = equipmentConfiguration.GetEquipmentFamilyId(equipmentId);
            State.EquipmentSet.Add(equipmentId);
            gameStateStorage.Save();
            Added?.Invoke(equipmentId, family);
        }
        if (equipImmediately)
            Equip(equipmentId);
        return isNew;
    }

    public bool CanEquip(EquipmentId equipmentId) => HasEquipment(equipmentId);

    /// Whether the player owns an item; what is worn counts as owned.
    public bool HasEquipment(EquipmentId equipmentId)
    {
        // An id that is null or has no text is owned by nobody, and the configuration is not asked
        // for its family.
        if (string.IsNullOrEmpty(equipmentId?.ToString()))
            return false;
        return State.EquipmentSet.Contains(equipmentId)
            || ActiveOf(equipmentConfiguration.GetEquipmentFamilyId(equipmentId)) == equipmentId;
    }

    public void Equip(EquipmentId equipmentId)
    {
        // Comes first so that an id the configuration refuses leaves the worn item in place.
        var family = equipmentConfiguration.GetEquipmentFamilyId(equipmentId);
        // Empties the slot first, so listeners hear Unequipped for the old item before Equipped
        // for the new one. Putting on the item that is already worn raises both events too.
        Unequip(family);
        SetActive(family, equipmentId);
        gameStateStorage.Save();
        Equipped?.Invoke(equipmentId, family);
    }

    public void Unequip(EquipmentId equipmentId)
    {
        EquipmentFamilyId family;
        try
        {
            family = equipmentConfiguration.GetEquipmentFamilyId(equipmentId);
        }
        catch (Exception error) when (error is ArgumentException or ConfigurationException)
        {
            return; // an empty id, or an item that no document knows any more
        }
        Unequip(family);
    }

    /// <summary>
    /// Takes off the wand and the hat only; the broom and its trail stay on.
    /// </summary>
    public void Reset()
    {
        if (ActiveWand is { } wand)
            Unequip(wand);
        if (ActiveHat is { } hat)
            Unequip(hat);
    }

    private void Unequip(EquipmentFamilyId family)
    {
        // Must be read before the slot is cleared, because the event names the item taken off. An
        // empty slot is saved again but raises no event.
        var before = ActiveOf(family);
        SetActive(family, null);
        gameStateStorage.Save();
        if (before is not null)
            Unequipped?.Invoke(before, family);
    }

    /// <summary>
    /// A family without a slot gives null, so HasEquipment then depends on the owned set alone.
    /// </summary>
    private EquipmentId? ActiveOf(EquipmentFamilyId family) =>
        family == EquipmentFamilyId.Wand ? ActiveWand
        : family == EquipmentFamilyId.Broom ? ActiveBroom
        : family == EquipmentFamilyId.BroomTrail ? ActiveBroomTrail
        : family == EquipmentFamilyId.Hat ? ActiveHat
        : null;

    /// <summary>
    /// The counterpart of ActiveOf: a new family needs a branch in both. A null id empties the
    /// slot.
    /// </summary>
    private void SetActive(EquipmentFamilyId family, EquipmentId? id)
    {
        if (family == EquipmentFamilyId.Wand)
            State.ActiveWand = id!;
        else if (family == EquipmentFamilyId.Broom)
            State.BroomSlotState.ActiveBroom = id!;
        else if (family == EquipmentFamilyId.BroomTrail)
            State.BroomSlotState.ActiveBroomTrail = id!;
        else if (family == EquipmentFamilyId.Hat)
            State.ActiveHat = id!;
    }
}
