/*
 * Passes on the character's own stats, read anew at each call.
 */
namespace Korrin.Units.CoreUnit;

public sealed class PlayerUnitLevelStatsProvider(Character character) : IUnitLevelStatsProvider
{
    public IReadOnlyList<Stat> GetStats() => character.Stats;
}
