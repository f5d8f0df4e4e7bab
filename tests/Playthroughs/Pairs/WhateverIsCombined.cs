using System.Diagnostics;
using Xunit.Abstractions;

namespace Korrin.Playthroughs.Pairs;

/// Whatever happens in the middle of whatever else, the player loses nothing and goes on. From the shell:
/// PAIR=BelowDeck+NextHero dotnet test tests/Playthroughs --filter WhateverIsCombined   one pair
/// PAIR=BelowDeck+ …   one moment with everything; PAIR=+Fall …   everything with one incident; PAIR=+ …   the whole table
/// PAIR=Camp,Pilot+Fall,Blow …   these with those
/// SHARE=2/4 …   the second quarter of that; SEED=7 …   the pairs that another run has drawn
/// REPORT=file …   tells there at once how each pair went
public sealed class WhateverIsCombined(ITestOutputHelper output)
{
    private const int Drawn = 100;

    /// The time limit. A slow machine runs fewer pairs.
    private static readonly TimeSpan Enough = TimeSpan.FromMinutes(2);

    private static string? Wanted => Environment.GetEnvironmentVariable("PAIR");

    [Fact]
    public void Nothing_is_lost_and_nobody_is_stuck()
    {
        var seed = int.TryParse(Environment.GetEnvironmentVariable("SEED"), out var given) ? given : Random.Shared.Next(10000);
        Tell($"Seed {seed}");
        var faults = new List<string>();
        Evening? play = null;
        var evening = Stopwatch.StartNew();
        foreach (var pair in Choose(seed).TakeWhile(_ => Wanted is not null || evening.Elapsed < Enough))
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
