/*
 * Checks and carries out the choosing and buying of outfits. SelectSkin and ObtainSkin repeat
 * their own check and throw when it fails, so callers ask CanSelectSkin or CanObtainSkin first.
 * Choosing changes the hero, saves and then fires a signal; buying pays from the inventory and
 * gives the outfit as content.
 */
namespace Korrin.Common.Metagame.Services;

/// Puts outfits on and buys them.
public interface ICharacterSkinService
{
    bool CanSelectSkin(CharacterSkinId characterSkinId);
    void SelectSkin(CharacterSkinId characterSkinId);
    bool CanObtainSkin(CharacterSkinId characterSkinId);
    void ObtainSkin(CharacterSkinId characterSkinId);
    void RefreshSkinUnlockers();
}

public sealed class CharacterSkinService(
    IGameStateStorage gameStateStorage,
    ICharacterSkinUnlockerSetProvider characterSkinUnlockerSetProvider,
    ICharacterProvider characterProvider,
    IPriceModel priceModel,
    IContentService contentService,
    ISignalObserver signalObserver,
    ICharacterSkinSetProvider characterSkinSetProvider,
    ICharacterSkinConfiguration characterSkinConfiguration
) : ICharacterSkinService
{
    private Inventory Inventory => new(gameStateStorage.Get().Inventory);

    /// <summary>
    /// Both are needed: the player has the outfit's hero, and has the outfit itself.
    /// </summary>
    public bool CanSelectSkin(CharacterSkinId characterSkinId) =>
        characterProvider.Find(characterSkinId.NotEmpty()) is not null && characterSkinSetProvider.Get().HasSkin(characterSkinId);

    public void SelectSkin(CharacterSkinId characterSkinId)
    {
        if (!CanSelectSkin(characterSkinId))
            throw new InvalidOperationException($"Can't get character for skin {characterSkinId}");
        // The hero can't be null here, because CanSelectSkin has just found them.
        characterProvider.Find(characterSkinId)!.SelectSkin(characterSkinId);
        gameStateStorage.Save();
        // Fired last, so listeners that read the hero see the new outfit.
        signalObserver.Fire(new CharacterSkinSelectedSignal(characterSkinId));
    }

    public bool CanObtainSkin(CharacterSkinId characterSkinId)
    {
        var skins = characterSkinSetProvider.Get();
        var owner = characterSkinConfiguration.GetCharacter(characterSkinId.NotEmpty());
        // Searches only the outfits that the hero still lacks, so one already owned gives false.
        if (skins.GetNotObtainedSkins(owner).FirstOrDefault(skin => skin.Id == characterSkinId) is not { } wanted)
            return false;
        // An outfit without an unlocker gives null, which is not false, and so passes. Only an
        // unlocker that is not ready blocks it. The price is checked after that.
        return characterSkinUnlockerSetProvider.Get().FindUnlocker(characterSkinId)?.CanUnlock() != false
            && priceModel.CanPayPrice(Inventory, wanted.Price);
    }

    public void ObtainSkin(CharacterSkinId characterSkinId)
    {
        if (!CanObtainSkin(characterSkinId))
            throw new InvalidOperationException($"The character's skin {characterSkinId} can't be obtained.");
        // CanObtainSkin has just confirmed that the price can be paid, so the result is not looked
        // at.
        priceModel.TryPayPrice(Inventory, characterSkinSetProvider.Get().GetSkin(characterSkinId).Price);
        contentService.TryApplyContent(new CharacterSkinContent(characterSkinId));
    }

    /// <summary>
    /// The refresh works on the saved unlocker state, so a save has to follow.
    /// </summary>
    public void RefreshSkinUnlockers()
    {
        characterSkinUnlockerSetProvider.Get().Refresh();
        gameStateStorage.Save();
    }
}
