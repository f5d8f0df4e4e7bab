namespace Korrin.Cheats;

/// Whoever is wanted, in front of the hero.
public sealed class DebugEnemiesCheatOptions(Container services, AllUnitsDatabase units, IPlayerProvider playerProvider, IActiveEnemyProvider enemies) : ICheatOptions
{
    private const string Folder = "Units/Enemies/";
    private const float Distance = 8; // metres
    private const float Arc = 110; // degrees

    [CheatOption(CheatCategory.DebugEnemies, "Enemy Count", 0, Min = 1, Max = 12)]
    public int EnemyCount { get; set; } = 3;

    /// Whoever is chosen comes.
    [CheatOption(CheatCategory.DebugEnemies, "Spawn", 1, Choices = nameof(GetEnemies))]
    public string? Enemy
    {
        get;
        set
        {
            field = value;
            if (value is not null && playerProvider.Unit is { } hero) Spawn(units.Get(new(value)), hero);
        }
    }

    [CheatOption(CheatCategory.DebugEnemies, "Kill All", 2)]
    public void KillAll()
    {
        foreach (var enemy in enemies.AliveNonStaticEnemies.ToArray()) enemy.DeathHandler.ForceDeath();
    }

    public IReadOnlyList<string> GetEnemies() => [.. units.AllUnits.Where(unit => unit.Path.StartsWith(Folder, StringComparison.Ordinal)).Select(unit => $"{unit.Id}").Order()];

    private void Spawn(UnitPreset preset, IUnit hero)
    {
        var gang = new List<EnemySpawnGroupEntry>();
        for (var i = 0; i < EnemyCount; i++)
        {
            var way = hero.Body.Forward.Turned(Arc * ((i + 0.5f) / EnemyCount - 0.5f));
            gang.Add(new() { Preset = preset, SpawnOffset = way * Distance, Rotation = Quaternion.Look(-way) });
        }
        services.Make<EnemySpawnGroupWrapper>(new EnemySpawnGroupConfig { Enemies = gang }).Spawn(hero.Body.Position, Quaternion.Identity, default);
    }
}
