/*
 * Keeps whole amounts by string key, and one separate count beside them.
 */
namespace Korrin.Common.Metagame.State;

public sealed class PotionsState
{
    public int WrongAmount { get; set; }
    public Dictionary<string, int> Potions { get; set; } = [];
}
