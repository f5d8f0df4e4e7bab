/*
 * Selects heroes, unlocks them for a price and sends lent ones away, working on the saved game.
 * UnlockNext takes the next hero and the parts needed from the unlock provider and hands both to
 * Unlock, which pays and then gives the hero as content. The Can methods only ask, and change
 * nothing.
 */
namespace Korrin.Common.Metagame.Services;

/// Chooses heroes and wins new ones.
public interface ICharacterService
{
    bool CanSelect(CharacterId characterId);
    void Select(CharacterId characterId);
    Character? GetSelected();
    bool CanUnlockNext();
    bool CanUnlock(ResourcePrice unlockPrice);
    void UnlockNext();
    void Unlock(CharacterId characterId, ResourcePrice unlockPrice);
    void ApplyUnlockBoost(CharacterParts characterParts);
    bool IsTemporaryCharacter(CharacterId characterId);
    void RemoveAllTemporary();
}

public sealed class CharacterService(
    IGameStateStorage gameStateStorage,
    ICharacterSetFactory characterSetFactory,
    IPriceModel priceModel,
    IResourceModel resourceModel,
    IContentService contentService,
    ICharacterUnlockProvider characterUnlockProvider
) : ICharacterService
{
    private CharacterSet Heroes => characterSetFactory.Create(gameStateStorage.Get().CharacterSet);
    /// <summary>
    /// A new wrapper around the saved inventory on each access. What is paid or added through it
    /// has to reach that state, as the wrapper itself is not kept.
    /// </summary>
    private Inventory Inventory => new(gameStateStorage.Get().Inventory);

    public bool CanSelect(CharacterId characterId) => Heroes.CanSelectCharacter(characterId);

    public void Select(CharacterId characterId)
    {
        Heroes.SelectCharacter(characterId);
        gameStateStorage.Save();
    }

    public Character? GetSelected() => Heroes.SelectedCharacter;

    /// <summary>
    /// False when the unlock provider names no required parts, as there is no price to pay then.
    /// </summary>
    public bool CanUnlockNext() => PriceOfNext() is { } price && CanUnlock(price);

    public bool CanUnlock(ResourcePrice unlockPrice) => priceModel.CanPayPrice(Inventory, unlockPrice);

    /// <summary>
    /// Throws when no hero is next. That is found out before the price is worked out, as arguments
    /// are evaluated from left to right. Callers ask CanUnlockNext first.
    /// </summary>
    public void UnlockNext() =>
        Unlock(
            characterUnlockProvider.Get().NextCharacter ?? throw new InvalidOperationException("No characters for unlock"),
            PriceOfNext()!
        );

    /// <summary>
    /// Pays before giving the hero, so an exception from the payment leaves the hero locked. The
    /// price is the caller's: it is not compared with the unlock sequence.
    /// </summary>
    public void Unlock(CharacterId characterId, ResourcePrice unlockPrice)
    {
        priceModel.PayPrice(Inventory, unlockPrice);
        contentService.TryApplyContent(new CharacterContent(characterId, 1));
    }

    /// <summary>
    /// Only adds parts to the inventory. The hero still has to be unlocked by a separate call.
    /// </summary>
    public void ApplyUnlockBoost(CharacterParts characterParts)
    {
        resourceModel.AddResource(Inventory, characterParts);
        gameStateStorage.Save();
    }

    public bool IsTemporaryCharacter(CharacterId characterId) => Heroes.IsTemporaryCharacter(characterId);

    public void RemoveAllTemporary()
    {
        // The set is taken once for all removals, and one save follows them.
        var heroes = Heroes;
        foreach (var lent in heroes.TemporaryCharacters)
            heroes.RemoveTemporaryCharacter(lent.Id);
        gameStateStorage.Save();
    }

    private ResourcePrice? PriceOfNext() => characterUnlockProvider.Get().GetCharacterPartsRequired() is { } parts ? new([parts]) : null;
}
