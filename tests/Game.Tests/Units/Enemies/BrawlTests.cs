using Korrin.ProvingGround;
using Xunit.Abstractions;

namespace Korrin.Tests.Units;

public sealed class BrawlTests(ITestOutputHelper output)
{
    /// Updates: bosses take their time, but somebody is always hurt.
    private const int LongestFight = 60 * 1200, LongestTruce = 60 * 60;

    [Fact]
    public void Every_fight_comes_to_an_end()
    {
        var first = int.Parse(Environment.GetEnvironmentVariable("BRAWL") ?? "0");
        var faults = new List<string>();
        for (var seed = first; seed < first + int.Parse(Environment.GetEnvironmentVariable("BRAWLS") ?? "20"); seed++)
            if (Fight(seed) is { } fault) faults.Add($"{seed}: {fault}");
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    private string? Fight(int seed)
    {
        using var engine = new EngineHost(new() { IsVirtual = true, Files = new FolderFiles(Lab.AssetsFolder) });
        var errors = new List<string>();
        engine.Log.Written += line =>
        {
            if (line.Level == LogLevel.Error) errors.Add(line.Message);
        };
        var brawl = new Brawl(new(seed));
        var (updates, lastBlow, health) = (0, 0, 0);
        while (!brawl.IsOver && updates - lastBlow < LongestTruce && updates++ < LongestFight)
        {
            brawl.Play();
            engine.Update();
            var left = brawl.Enemies.Append(brawl.Hero).Sum(unit => unit.State.Health.CurrentValue);
            if (left != health) (health, lastBlow) = (left, updates);
        }
        output.WriteLine($"{seed}: {updates / 60} s, hero {brawl.Hero.State.Health.CurrentValue}, {string.Join(' ', brawl.Enemies.Select(enemy => $"{enemy.Stats.Preset.Id} {enemy.State.Health.CurrentValue}"))}");
        if (errors.Count > 0) return string.Join(" | ", errors.Distinct().Take(3));
        return brawl.IsOver ? null : "goes on: " + string.Join(", ", brawl.Enemies.Where(enemy => !enemy.State.IsDead)
            .Select(enemy => $"{enemy.Stats.Preset.Id} {enemy.EnemyController!.DebugState} at {enemy.Body.Position} with {enemy.State.Health.CurrentValue}, does {enemy.CombatManager.ActiveSkills?.RunningSkill?.Key}, is {enemy.State.Attributes}, radius {enemy.Body.Radius}")) + $"; hero at {brawl.Hero.Body.Position}, does {brawl.Hero.CombatManager.ActiveSkills?.RunningSkill?.Key}, is {brawl.Hero.State.Attributes}";
    }
}
