/*
 * Keeps the gadgets a hero owns and the ids of those equipped, both in the GadgetSetState it is
 * given. Gadget objects are made on demand by the factory and not kept, so ownership and equipment
 * are judged from the state at each call. A gadget has to be added before it can be equipped, and
 * its family must be free.
 */
namespace Korrin.Common.Metagame.Entities;

/// The gadgets of one hero. Of each family one can be carried at a time.
public sealed class GadgetSet(GadgetSetState state, IGadgetFactory gadgetFactory)
{
    public IReadOnlyList<Gadget> Gadgets => [.. state.Gadgets.Select(gadgetFactory.Create)];
    public IReadOnlyList<GadgetFamilyId> GadgetFamilyIds => [.. Gadgets.Select(gadget => gadget.FamilyId).Distinct()];
    /// <summary>
    /// Follows the order of equipping. An equipped id with no owned gadget gives null from
    /// FindGadget, and OfType drops it.
    /// </summary>
    public IReadOnlyList<Gadget> EquippedGadgets => [.. state.EquippedGadgets.Select(FindGadget).OfType<Gadget>()];

    public Gadget? FindGadget(GadgetId gadgetId)
    {
        gadgetId.NotEmpty();
        return state.Gadgets.Find(gadget => gadget.Id == gadgetId) is { } found ? gadgetFactory.Create(found) : null;
    }

    public bool HasGadget(GadgetId gadgetId) => FindGadget(gadgetId) is not null;

    public bool IsGadgetEquipped(GadgetId gadgetId) => state.EquippedGadgets.Contains(gadgetId.NotEmpty());

    public IReadOnlyList<Gadget> GetGadgetsByFamily(GadgetFamilyId gadgetFamilyId) =>
        [.. Gadgets.Where(gadget => gadget.FamilyId == gadgetFamilyId)];

    public bool CanEquipGadget(GadgetId gadgetId) => FindGadget(gadgetId) is { } gadget && EquippedOf(gadget.FamilyId) is null;

    public bool CanUnequipGadget(GadgetId gadgetId) => FindGadget(gadgetId) is { } gadget && EquippedOf(gadget.FamilyId) is not null;

    public bool AddGadget(GadgetId gadgetId)
    {
        // Ownership is tested before the factory runs, because creating by id also teaches the
        // default skills.
        if (HasGadget(gadgetId))
            return false;
        state.Gadgets.Add(gadgetFactory.Create(gadgetId).State);
        return true;
    }

    public void EquipGadget(GadgetId gadgetId)
    {
        // Nothing is swapped out here: if another gadget of the family is equipped this throws, so
        // free the family first, for example with TryUnequipGadget.
        if (!CanEquipGadget(gadgetId))
            throw new InvalidOperationException($"The gadget with id {gadgetId} can't be equipped now");
        state.EquippedGadgets.Add(gadgetId);
    }

    public void UnequipGadget(GadgetId gadgetId)
    {
        if (!CanUnequipGadget(gadgetId))
            throw new InvalidOperationException($"The gadget with id {gadgetId} can't be unequipped now");
        state.EquippedGadgets.Remove(gadgetId);
    }

    public bool TryUnequipGadget(GadgetFamilyId gadgetFamilyId, out GadgetId? unequippedGadgetId)
    {
        // With nothing of the family equipped the id comes out null and the result is false.
        unequippedGadgetId = EquippedOf(gadgetFamilyId.NotEmpty())?.Id;
        return unequippedGadgetId is not null && state.EquippedGadgets.Remove(unequippedGadgetId);
    }

    private Gadget? EquippedOf(GadgetFamilyId family) => EquippedGadgets.FirstOrDefault(gadget => gadget.FamilyId == family);
}
