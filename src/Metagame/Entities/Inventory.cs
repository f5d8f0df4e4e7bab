/*
 * Opens the saved InventoryState to the code that adds, takes and counts resources. Currencies and
 * equipment are passed straight through, while hero parts are a list searched by hero, which both
 * adding and taking reach through GetCharacterParts.
 */
namespace Korrin.Common.Metagame.Entities;

/// The player's currencies. The resources are the saved ones themselves, so subscribers see every change.
public sealed class Inventory
{
    private readonly InventoryState _state;

    public Inventory(InventoryState state)
    {
        AssertUtils.NotNull(state, nameof(state));
        _state = state;
    }

    public Cash Cash => _state.Cash;
    public Toxin Toxin => _state.Toxin;
    public HeroToken HeroTokens => _state.HeroTokens;
    public AdToken AdTokens => _state.AdTokens;
    public InterstitialAdToken InterstitialAdTokens => _state.InterstitialAdTokens;
    public EquipmentState EquipmentState => _state.Equipment;
    public IReadOnlyList<CharacterParts> CharacterParts => _state.CharacterParts;

    /// The parts that the player has of a hero; made on first asking.
    public CharacterParts GetCharacterParts(CharacterId characterId)
    {
        characterId.NotEmpty();
        if (_state.CharacterParts.Find(parts => parts.CharacterId == characterId) is { } held)
            return held;
        var none = new CharacterParts(characterId, 0);
        // Asking can therefore change the saved state: the zero entry is stored so that parts
        // added later to the returned object are kept.
        _state.CharacterParts.Add(none);
        return none;
    }

    public void AddCharacterParts(CharacterParts characterParts)
    {
        AssertUtils.NotNull(characterParts, nameof(characterParts));
        // The amount is merged into the hero's own entry; the object passed in is not put into the
        // list.
        GetCharacterParts(characterParts.CharacterId).Add(characterParts);
    }

    public void TakeCharacterParts(CharacterParts characterParts)
    {
        AssertUtils.NotNull(characterParts, nameof(characterParts));
        GetCharacterParts(characterParts.CharacterId).Subtract(characterParts);
    }
}
