using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using Newtonsoft.Json;

namespace Korrin.Benchmarks;

/// How hard fights are. Automatic players fight each one several times, with a hero as strong as the story has made him by then, and tables tell
/// how often and how fast they win. Each of several processes takes the next fight whenever it has finished one.
public static class FightTable
{
    /// Whoever wins or loses most of so many fights as he should fights no more.
    private const int FirstFights = 3;
    private const string Everybody = "Everybody";

    /// Arguments: how often each fight is fought at most (10), how many run at once (one for each core), and the chosen places, heroes, players
    /// and skills. Where none is chosen all are measured, but only with the first hero.
    public static void Run(string[] args)
    {
        if (args is ["worker"])
        {
            while (Console.ReadLine() is { } task)
                Console.WriteLine(JsonConvert.SerializeObject(JsonConvert.DeserializeObject<Trial>(task)!.Fight()));
            return;
        }
        var times = args.Length > 0 ? int.Parse(args[0], CultureInfo.InvariantCulture) : 10;
        var atOnce = args.Length > 1 ? int.Parse(args[1], CultureInfo.InvariantCulture) : Environment.ProcessorCount;
        var chosen = args.Skip(2).ToHashSet();
        var heroes =
            chosen.Remove(Everybody) ? [.. Trial.Heroes.Keys]
            : Trial.Heroes.Keys.Any(chosen.Contains) ? Choose(Trial.Heroes.Keys)
            : [Trial.Heroes.Keys.First()];
        var places = Choose(Trial.Fights.Select(fight => fight.Place));
        var manners = Choose(Enum.GetNames<Manner>()).ConvertAll(Enum.Parse<Manner>);
        var skills = Choose(Enum.GetNames<Learnt>()).ConvertAll(Enum.Parse<Learnt>);
        if (chosen.Count > 0)
            throw new ArgumentException($"Unknown: {string.Join(' ', chosen)}");

        var results = new ConcurrentDictionary<Trial, List<Outcome>>();
        var trials = new ConcurrentQueue<Trial>(
            from place in places.AsEnumerable().Reverse() // bosses take longest
            from hero in heroes
            from manner in manners
            from learnt in skills
            select new Trial(place, hero, manner, learnt)
        );
        Task.WaitAll([.. Enumerable.Range(0, atOnce).Select(_ => Task.Run(() => Work(trials, results, times)))]);

        foreach (var manner in manners)
        foreach (var learnt in skills)
        {
            Console.WriteLine($"\n| {manner}, {learnt} | {string.Join(" | ", places)} |\n|---|{string.Concat(places.Select(_ => "---|"))}");
            foreach (var hero in heroes)
                Console.WriteLine(
                    $"| {hero} | {string.Join(" | ", places.Select(place => Sum(results[new(place, hero, manner, learnt)])))} |"
                );
        }

        List<string> Choose(IEnumerable<string> all)
        {
            var some = all.Where(chosen.Remove).ToList();
            return some.Count > 0 ? some : [.. all];
        }
    }

    private static void Work(ConcurrentQueue<Trial> trials, ConcurrentDictionary<Trial, List<Outcome>> results, int times)
    {
        using var process = Process.Start(
            new ProcessStartInfo(Environment.ProcessPath!, ["fights", "worker"])
            {
                RedirectStandardInput = true,
                RedirectStandardOutput = true,
            }
        )!;
        while (trials.TryDequeue(out var trial))
        {
            var all = results[trial] = [];
            while (all.Count < times && !IsClear(all, trial))
            {
                process.StandardInput.WriteLine(JsonConvert.SerializeObject(trial with { Seed = all.Count }));
                var answer = process.StandardOutput.ReadLine() ?? throw new InvalidOperationException($"{trial} has failed.");
                all.Add(JsonConvert.DeserializeObject<Outcome>(answer)!);
                Console.Error.WriteLine($"{trial.Place} {trial.Hero} {trial.Manner} {trial.Learnt} {all.Count}: {all[^1]}");
            }
        }
        process.StandardInput.Close();
        process.WaitForExit();
    }

    private static bool IsClear(List<Outcome> all, Trial trial) =>
        all.Count <= FirstFights && all.Count(one => one.IsWon == trial.IsToBeWon) * 2 > FirstFights;

    private static string Sum(List<Outcome> all)
    {
        var won = all.FindAll(one => one.IsWon);
        var like = won.Count > 0 ? won : all;
        var felled = all.Exists(one => one.HeaviestBlow >= 1) ? ", felled by one blow" : "";
        return $"{won.Count} of {all.Count}, {like.Average(one => one.Seconds):0} s, {like.Average(one => one.Health) * 100:0} %{felled}";
    }
}
