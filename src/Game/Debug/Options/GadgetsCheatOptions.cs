/*
 * Gives the hero a chosen gadget by applying it as content through the cheat service. The choices
 * are the gadgets configured for the hero selected in the saved game.
 */
namespace Korrin.Cheats;

public sealed class GadgetsCheatOptions(
    IGameStateStorage gameStateStorage,
    ICheatService cheatService,
    IGadgetConfiguration gadgetConfiguration
) : ICheatOptions
{
    public bool IsEnabled => false;

    [CheatOption(CheatCategory.Gadgets, "Select Gadget", 0, Choices = nameof(GetSelectedCharacterGadgets))]
    public GadgetId? GadgetId { get; set; }

    [CheatOption(CheatCategory.Gadgets, "Equip", 1)]
    public void UnlockGadget()
    {
        // The content asks to be equipped at once, so no separate equip step follows.
        if (GadgetId is { } gadget)
            cheatService.ApplyContent(new GadgetContent(gadget, equipImmediately: true));
    }

    public IReadOnlyList<GadgetId> GetSelectedCharacterGadgets() =>
        gadgetConfiguration.GetCharacterGadgets(gameStateStorage.Get().CharacterSet.SelectedCharacter!);
}
