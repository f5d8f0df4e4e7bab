/*
 * Reads and raises the player's balances in the current saved game. Getters ask an Inventory made
 * around the stored state, while additions of every kind meet in Add, which lets the resource
 * model change that inventory and then saves the game.
 */
namespace Korrin.Common.Metagame.Services;

/// The player's balances.
public interface IInventoryService
{
    Cash GetCash();
    void AddCash(Cash cash);
    Toxin GetToxin();
    void AddToxin(Toxin toxin);
    HeroToken GetHeroTokens();
    CharacterParts GetCharacterParts(CharacterId characterId);
    void AddCharacterParts(CharacterParts characterParts);
    int GetResourceAmount(IMatchable<IResource> resourceIdentity);
}

public sealed class InventoryService(IGameStateStorage gameStateStorage, IResourceModel resourceModel) : IInventoryService
{
    /// <summary>
    /// Made anew at each access, so no wrapper outlives the state object that the storage hands
    /// out.
    /// </summary>
    private Inventory Inventory => new(gameStateStorage.Get().Inventory);

    public Cash GetCash() => Inventory.Cash;

    public void AddCash(Cash cash) => Add(cash);

    public Toxin GetToxin() => Inventory.Toxin;

    public void AddToxin(Toxin toxin) => Add(toxin);

    public HeroToken GetHeroTokens() => Inventory.HeroTokens;

    public CharacterParts GetCharacterParts(CharacterId characterId) => Inventory.GetCharacterParts(characterId);

    public void AddCharacterParts(CharacterParts characterParts) => Add(characterParts);

    public int GetResourceAmount(IMatchable<IResource> resourceIdentity) => resourceModel.GetResourceAmount(Inventory, resourceIdentity);

    private void Add(IResource resource)
    {
        // The change must come before the save, or it would be missing from what is stored. This
        // relies on the wrapper writing through to the state it was made from.
        resourceModel.AddResource(Inventory, resource);
        gameStateStorage.Save();
    }
}
