using System.Diagnostics;
using Xunit.Abstractions;

namespace Korrin.Playthroughs.Pairs;

/// Whatever happens in the middle of whatever else, the player loses nothing and goes on. Every run tries the same few pairs.
/// Others from the shell:
/// PAIR=BelowDeck+NextHero dotnet test tests/Playthroughs --filter WhateverIsCombined   one pair
/// PAIR=BelowDeck+ …   one moment with everything; PAIR=+Fall …   everything with one incident; PAIR=+ …   the whole table
/// PAIR=Camp,Pilot+Fall,Blow …   these with those
/// SHARE=2/4 …   the second quarter of that; SEED=8 …   other pairs than usual
/// REPORT=file …   tells there at once how each pair went
public sealed class WhateverIsCombined(ITestOutputHelper output)
{
    /// So many pairs take about two minutes.
    private const int Drawn = 30;
    private const int UsualSeed = 7;

    private static string? Wanted => Environment.GetEnvironmentVariable("PAIR");

    [Fact]
    public void Nothing_is_lost_and_nobody_is_stuck()
    {
        var seed = int.TryParse(Environment.GetEnvironmentVariable("SEED"), out var given) ? given : UsualSeed;
        Tell($"Seed {seed}");
        var faults = new List<string>();
        Evening? play = null;
        foreach (var pair in Choose(seed))
        {
            var watch = Stopwatch.StartNew();
            if (play?.Past != pair.Moment.Past || pair.Moment.IsOnce)
            {
                play?.Dispose();
                play = null;
            }
            play ??= Evening.After(pair.Moment.Past);
            var found = pair.Play(play);
            Tell($"{pair}: {(found.Count == 0 ? "well" : string.Join("\n    ", found))} ({watch.Elapsed.TotalSeconds:0.0} s)");
            if (found.Count == 0)
                continue;
            faults.Add(
                $"{pair}\n    {string.Join("\n    ", found)}\n    PAIR={pair} dotnet test tests/Playthroughs -c Release --filter {nameof(WhateverIsCombined)}"
            );
            play.Dispose();
            play = null;
        }
        play?.Dispose();
        Assert.True(faults.Count == 0, $"Seed {seed}\n{string.Join('\n', faults)}");
    }

    private void Tell(string line)
    {
        output.WriteLine(line);
        if (Environment.GetEnvironmentVariable("REPORT") is { } file)
            File.AppendAllText(file, line + "\n");
    }

    private static IEnumerable<Pair> Choose(int seed)
    {
        var all = Moments.All.SelectMany(moment => Incidents.All.Select(incident => new Pair(moment, incident))).ToArray();
        if (Wanted?.Split('+') is not [var moment, var incident])
        {
            new Random(seed).Shuffle(all);
            return all.Take(Drawn);
        }
        var chosen = all.Where(pair => IsMeant(pair.Moment.Name, moment) && IsMeant(pair.Incident.Name, incident)).ToArray();
        if (Environment.GetEnvironmentVariable("SHARE")?.Split('/') is not [var share, var shares])
            return chosen;
        return chosen.Where((_, index) => index % int.Parse(shares) == int.Parse(share) - 1);
    }

    private static bool IsMeant(string name, string wanted) => wanted == "" || wanted.Split(',').Contains(name);
}
