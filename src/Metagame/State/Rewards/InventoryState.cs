/*
 * Holds what the player owns, one property for each kind, all created with the state so that a
 * fresh one has no nulls; InterstitialAdTokens alone has no setter and stays out of the JSON.
 */
using Newtonsoft.Json;

namespace Korrin.Common.Metagame.State;

public sealed class InventoryState
{
    public Cash Cash { get; set; } = new();
    public Toxin Toxin { get; set; } = new();
    public HeroToken HeroTokens { get; set; } = new();
    public AdToken AdTokens { get; set; } = new();

    /// Earned and spent in one moment: never saved.
    [JsonIgnore]
    public InterstitialAdToken InterstitialAdTokens { get; } = new();
    public List<CharacterParts> CharacterParts { get; set; } = [];
    public EquipmentState Equipment { get; set; } = new();
    public PotionsState Potions { get; set; } = new();
}
