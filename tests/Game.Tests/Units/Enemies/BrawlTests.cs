using Korrin.ProvingGround;
using Xunit.Abstractions;

namespace Korrin.Tests.Units;

public sealed class BrawlTests(ITestOutputHelper output)
{
    /// In updates. Fights with bosses take long, but somebody must always lose health.
    private const int LongestFight = 60 * 1200;
    private const int LongestTruce = 60 * 60;
    private const int LongestRest = 60 * 15;
    private const int LongestFit = 60 * 12;
    private const float Fidget = 0.2f;

    /// For more runs: BRAWLS=1000 dotnet test tests/Game.Tests --filter BrawlTests
    [Fact]
    public void Every_fight_comes_to_an_end()
    {
        var first = int.Parse(Environment.GetEnvironmentVariable("BRAWL") ?? "0");
        var faults = new List<string>();
        for (var seed = first; seed < first + int.Parse(Environment.GetEnvironmentVariable("BRAWLS") ?? "20"); seed++)
            if (Fight(seed) is { } fault)
                faults.Add($"{seed}: {fault}");
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    private string? Fight(int seed)
    {
        using var engine = new EngineHost(new() { IsVirtual = true, Files = new FolderFiles(Lab.AssetsFolder) });
        var errors = new List<string>();
        engine.Log.Written += line =>
        {
            if (line.Level == LogLevel.Error)
                errors.Add(line.Message);
        };
        var brawl = new Brawl(new(seed));
        var rests = new Dictionary<IUnit, (Vector3 Place, int Since)>();
        var fits = new Dictionary<IUnit, int>();
        var updates = 0;
        var lastBlow = 0;
        var health = 0;
        while (!brawl.IsOver && updates - lastBlow < LongestTruce && updates++ < LongestFight)
        {
            brawl.Play();
            engine.Update();
            var left = brawl.Enemies.Append(brawl.Hero).Sum(unit => unit.State.Health.CurrentValue);
            if (left != health)
            {
                health = left;
                lastBlow = updates;
            }
            foreach (var enemy in brawl.Enemies)
                if (updates - RestsSince(enemy) > LongestRest)
                    return $"{enemy.Stats.Preset.Id} stands still for fifteen seconds after {updates / 60} s: {Tell(enemy)}";
                else if (IsSenseless(enemy) && (fits[enemy] = fits.GetValueOrDefault(enemy) + 1) > LongestFit)
                    return $"{enemy.Stats.Preset.Id} does not come to its senses after {updates / 60} s: {Tell(enemy)}; the hero is {brawl.Hero.Stats.Preset.Id}";
        }
        output.WriteLine(
            $"{seed}: {updates / 60} s, hero {brawl.Hero.State.Health.CurrentValue}, {string.Join(' ', brawl.Enemies.Select(enemy => $"{enemy.Stats.Preset.Id} {enemy.State.Health.CurrentValue}"))}"
        );
        if (errors.Count > 0)
            return string.Join(" | ", errors.Distinct().Take(3));
        return brawl.IsOver
            ? null
            : "goes on: "
                + string.Join(", ", brawl.Enemies.Where(enemy => !enemy.State.IsDead).Select(Tell))
                + $"; hero at {brawl.Hero.Body.Position}, does {brawl.Hero.CombatManager.ActiveSkills?.RunningSkill?.Key}, is {brawl.Hero.State.Attributes}";

        bool IsSenseless(IUnit enemy)
        {
            var isSo =
                enemy is { IsExist: true, IsActive: true, State.IsDead: false }
                && (enemy.HasAttribute(UnitAttributesUtility.Stunned) || enemy.CombatManager.ReactionManager is { HasActive: true });
            if (!isSo)
                fits[enemy] = 0;
            return isSo;
        }

        // An enemy who acts, is hit or waits at a post is not idle.
        int RestsSince(IUnit enemy)
        {
            var place = enemy.Body.Position;
            var isBusy =
                enemy is not { IsExist: true, IsActive: true, State.IsDead: false }
                || enemy.HasAnyAttribute([
                    UnitAttributesUtility.StaticUnit,
                    UnitAttributesUtility.ForceStopMovement,
                    UnitAttributesUtility.Stunned,
                ])
                || enemy.CombatManager.ActiveSkills is { HasRunningSkill: true }
                || enemy.CombatManager.ReactionManager is { HasActive: true };
            if (isBusy || !rests.TryGetValue(enemy, out var rest) || Vector3.Distance(rest.Place, place) > Fidget)
                rests[enemy] = rest = (place, updates);
            return rest.Since;
        }

        static string Tell(IUnit enemy) =>
            $"{enemy.Stats.Preset.Id} {enemy.EnemyController!.DebugState} at {enemy.Body.Position} with {enemy.State.Health.CurrentValue}, does {enemy.CombatManager.ActiveSkills?.RunningSkill?.Key}, is {enemy.State.Attributes}, suffers {string.Join(" ", enemy.CombatManager.ReactionManager!.ActiveReactions)}, radius {enemy.Body.Radius}";
    }
}
