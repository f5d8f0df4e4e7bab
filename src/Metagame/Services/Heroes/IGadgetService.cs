namespace Korrin.Common.Metagame.Services;

/// Takes gadgets along and puts them away. Nothing happens to the gadgets of heroes whom the player does not have.
public interface IGadgetService
{
    bool IsGadgetObtained(GadgetId gadgetId);

    /// Puts a gadget in the place of the one of its family that is carried now.
    void ForceEquipGadget(GadgetId gadgetId);
    void UnequipGadget(GadgetId gadgetId);
    IReadOnlyList<Gadget> GetGadgets(CharacterId characterId);
}

public sealed class GadgetService(
    IGameStateStorage gameStateStorage,
    ICharacterSetFactory characterSetFactory,
    ISignalObserver signalObserver,
    IGadgetConfiguration gadgetConfiguration
) : IGadgetService
{
    private CharacterSet Heroes => characterSetFactory.Create(gameStateStorage.Get().CharacterSet);

    public bool IsGadgetObtained(GadgetId gadgetId) => GadgetsWith(gadgetId)?.HasGadget(gadgetId) ?? false;

    public void ForceEquipGadget(GadgetId gadgetId)
    {
        if (GadgetsWith(gadgetId) is not { } gadgets)
            return;
        if (gadgets.FindGadget(gadgetId) is { } gadget && gadgets.TryUnequipGadget(gadget.FamilyId, out var before))
            signalObserver.Fire(new GadgetUnequippedSignal(before!));
        gadgets.EquipGadget(gadgetId);
        gameStateStorage.Save();
        signalObserver.Fire(new GadgetEquippedSignal(gadgetId));
    }

    public void UnequipGadget(GadgetId gadgetId)
    {
        if (GadgetsWith(gadgetId) is not { } gadgets)
            return;
        gadgets.UnequipGadget(gadgetId);
        gameStateStorage.Save();
        signalObserver.Fire(new GadgetUnequippedSignal(gadgetId));
    }

    public IReadOnlyList<Gadget> GetGadgets(CharacterId characterId) =>
        Heroes.FindCharacter(characterId)?.GadgetSet.Gadgets
        ?? throw new InvalidOperationException($"The player does not have {characterId}.");

    /// The gadgets of the gadget's hero. A lent hero has only what came with them: what the player wins meanwhile waits until they join.
    private GadgetSet? GadgetsWith(GadgetId gadgetId)
    {
        var heroes = Heroes;
        var hero = gadgetConfiguration.GetCharacter(gadgetId);
        var gadgets = heroes.FindCharacter(hero)?.GadgetSet;
        return heroes.IsTemporaryCharacter(hero) && !gadgets!.HasGadget(gadgetId) ? null : gadgets;
    }
}
