/*
 * Spawns, kills and scares enemies for tests. Spawning is a side effect of choosing a name: the
 * setter arranges a situation with that enemy repeated EnemyCount times. The other two commands
 * work on the living non-static enemies.
 */
using Korrin.Scenarios;

namespace Korrin.Cheats;

/// Puts enemies in front of the hero.
public sealed class DebugEnemiesCheatOptions(IPlayerProvider playerProvider, IActiveEnemyProvider enemies) : ICheatOptions
{
    private const string Folder = "Units/Enemies";
    private static readonly AfraidModel Fear = new() { Key = "Scared", Duration = 6 };

    [CheatOption(CheatCategory.DebugEnemies, "Enemy Count", 0, Min = 1, Max = 12)]
    public int EnemyCount { get; set; } = 3;

    /// Brings the chosen enemy.
    [CheatOption(CheatCategory.DebugEnemies, "Spawn", 1, Choices = nameof(GetEnemies))]
    public string? Enemy
    {
        get;
        // There is no check for an unchanged value, so setting the same enemy again spawns again.
        // Null, or a missing hero, only stores the choice.
        set
        {
            field = value;
            if (value is not null && playerProvider.IsUnitExist)
                new Situation { Foes = [.. Enumerable.Repeat(value, EnemyCount)] }.Arrange();
        }
    }

    [CheatOption(CheatCategory.DebugEnemies, "Kill All", 2)]
    public void KillAll()
    {
        // Loops over a copy, because a death may change the collection while it is being read.
        foreach (var enemy in enemies.AliveNonStaticEnemies.ToArray())
            enemy.DeathHandler.ForceDeath();
    }

    [CheatOption(CheatCategory.DebugEnemies, "Scare All", 3)]
    public void ScareAll()
    {
        foreach (var enemy in enemies.AliveNonStaticEnemies)
            enemy.CombatManager.PassiveSkills?.Add(Fear);
    }

    /// <summary>
    /// Cuts the folder and its slash off each path: the folder has 13 characters, so
    /// "Units/Enemies/Thug" is cut at 14 and becomes "Thug". Paths containing "Shared" are left
    /// out.
    /// </summary>
    public IEnumerable<string> GetEnemies() =>
        Assets.List(Folder).Where(unit => !unit.Contains("Shared")).Select(unit => unit[(Folder.Length + 1)..]);
}
