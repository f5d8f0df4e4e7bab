using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using Korrin.Missions;
using Korrin.Playthroughs.Missions;
using Korrin.Tests.Start;

namespace Korrin.Benchmarks;

/// How hard fights are. Three kinds of automatic players fight each one several times, with the heroes that the story has given them by then,
/// and a table tells how often and how fast they win. Each kind fights each fight in a process of its own.
public static class FightTable
{
    private const float LongestFight = 300;
    private const float Arrival = 60;

    /// Frames between two strikes: four a second.
    private const int StrikeFrames = 15;
    private const float Reach = 2;
    private const float Earshot = 60;
    private const float StepAside = 5;

    /// Metres within which players wait for a boss who can't be hurt. Who only strikes wants to be the first.
    private const float Handy = 12;
    private const float HandyForStrikes = 6;

    /// Frames between two threads that pull the hero to an enemy.
    private const int ThreadFrames = 360;

    private static readonly Fight[] Fights =
    [
        new("BranchOffice1", "RoomToLet"),
        new("OpenAirStage1", "Dibs"),
        new("DiggingSite1", "Heave"),
        new("Boathouse1", "Heave"),
        new("SaltCellar1", "ThePilot"),
        new("BigWheel", "Heave"),
        new("ClockTower", "ThePilot"),
    ];

    private enum Manner
    {
        Strikes,
        StepsAside,
        UsesEverything,
    }

    /// Arguments: how often each fight is fought (10), how many run at once (one for each core), and the places of the fights (all).
    public static void Run(string[] args)
    {
        if (args is ["one", var place, var how, .. var seeds])
        {
            var fight = Fights.First(each => each.Place == place);
            foreach (var seed in seeds)
                Console.WriteLine(Play(fight, Enum.Parse<Manner>(how), int.Parse(seed, CultureInfo.InvariantCulture)));
            return;
        }
        var times = args.Length > 0 ? int.Parse(args[0], CultureInfo.InvariantCulture) : 10;
        var atOnce = args.Length > 1 ? int.Parse(args[1], CultureInfo.InvariantCulture) : Environment.ProcessorCount;
        var chosen = Fights.Where(fight => args.Length < 3 || args[2..].Contains(fight.Place)).ToList();
        var manners = Enum.GetValues<Manner>();
        var results = new ConcurrentDictionary<(Fight, Manner), List<Result>>();
        Parallel.ForEach(
            from fight in chosen
            from manner in manners
            select (fight, manner),
            new ParallelOptions { MaxDegreeOfParallelism = atOnce },
            one => results[one] = PlayApart(one.fight, one.manner, times)
        );

        Console.WriteLine($"| won of {times}, seconds | {string.Join(" | ", manners)} |");
        Console.WriteLine($"|---|{string.Concat(manners.Select(_ => "---|"))}");
        foreach (var fight in chosen)
            Console.WriteLine($"| {fight.Place}, {fight.Mission} | {string.Join(" | ", manners.Select(manner => Sum(fight, manner)))} |");

        string Sum(Fight fight, Manner manner)
        {
            var all = results[(fight, manner)];
            var won = all.Where(one => one.IsWon).ToList();
            return won.Count == 0
                ? $"0, lost after {all.Average(one => one.Seconds):0} s"
                : $"{won.Count}, {won.Average(one => one.Seconds):0} s, {won.Average(one => one.Health) * 100:0} % left";
        }
    }

    private static List<Result> PlayApart(Fight fight, Manner manner, int times)
    {
        using var process = Process.Start(
            new ProcessStartInfo(
                Environment.ProcessPath!,
                ["fights", "one", fight.Place, $"{manner}", .. Enumerable.Range(0, times).Select(seed => $"{seed}")]
            )
            {
                RedirectStandardOutput = true,
            }
        )!;
        var results = process.StandardOutput.ReadToEnd().Split('\n').Select(Result.Parse).OfType<Result>().ToList();
        return results.Count == times ? results : throw new InvalidOperationException($"{fight.Place}, {manner}: {results.Count} fights");
    }

    private static Result Play(Fight fight, Manner manner, int seed)
    {
        using var game = new RunningGame { Mission = fight.Mission }.UntilPlay();
        var courier = new Courier(game);
        Prepare(game);
        courier.Appear(Places.Get(new(fight.Place)).Position);
        var enemies = game.Services.Get<IActiveEnemyProvider>();
        var player = game.Services.Get<IPlayerProvider>();
        var reflexes = new Reflexes(game, seed, manner == Manner.Strikes ? 0 : 0.9f, changesHero: manner == Manner.UsesEverything);
        var isWon = false;
        game.Services.Get<ISignalObservable>().Subscribe<CampCompletedSignal>(() => isWon = true);
        IUnit? boss = null;
        var begun = double.NaN;
        for (var arrived = Clock.Now; double.IsNaN(begun) ? Clock.Now < arrived + Arrival : Clock.Now < begun + LongestFight; )
        {
            game.Update();
            if (player.Unit is not { IsExist: true } hero)
                continue;
            boss ??= enemies.AliveEnemies.FirstOrDefault(enemy => enemy.HasAttribute(UnitAttributesUtility.Boss));
            isWon |= boss is { IsExist: false } or { State.Health.CurrentValue: <= 0 };
            if (isWon || hero.State.IsDead)
                return new(isWon, (float)(Clock.Now - begun), hero.Health.Normalize);
            if (!hero.IsActive)
                continue;
            var near = enemies
                .AliveEnemies.Where(enemy =>
                    !Courier.IsOfTheStreet(enemy) && Vector3.Distance(enemy.Body.Position, hero.Body.Position) < Earshot
                )
                .ToList();
            if (double.IsNaN(begun) && near.Count > 0)
            {
                begun = Clock.Now;
                game.Update(5 * seed); // otherwise each fight would go like the last
            }
            if (manner != Manner.Strikes && reflexes.Evade(Clock.Frame, hero, near) is { } attacker)
            {
                var away = (hero.Body.Position - attacker.Body.Position).Flat;
                courier.Steer(hero.Body.Position + new Vector3(away.Z, 0, -away.X).Normalized * StepAside);
                continue;
            }
            if (manner == Manner.UsesEverything)
            {
                reflexes.UseSkills(Clock.Frame);
                if (Clock.Frame % ThreadFrames == 0)
                    game.Player.Press("Web");
            }
            var target = near.Where(enemy => !enemy.HasAttribute(UnitAttributesUtility.Invulnerable))
                .MinBy(enemy => Vector3.Distance(enemy.Body.Position, hero.Body.Position));
            if (target is null)
            {
                // Nobody to strike: keeps moving, and near the boss.
                if (boss is null)
                    game.Player.Move(Vector2.Zero);
                else
                    courier.KeepMoving(boss.Body.Position, within: manner == Manner.Strikes ? HandyForStrikes : Handy);
                continue;
            }
            courier.Steer(target.Body.Position);
            if (
                Vector3.Distance(target.Body.Position.Flat, hero.Body.Position.Flat) < target.Body.Radius + Reach
                && Clock.Frame % StrikeFrames == 0
            )
                game.Player.Press("Attack");
        }
        return new(false, LongestFight, player.Unit!.Health.Normalize);
    }

    /// The hero learns what the missions have paid for, the cheapest skill first, and takes the newest gadget.
    private static void Prepare(RunningGame game)
    {
        var skills = game.Services.Get<ICharacterSkillService>();
        var hero = game.State.CharacterSet.SelectedCharacter!;
        while (
            skills
                .GetUnlockedSkills(hero)
                .Where(skill => !skill.IsObtained && skills.CanObtain(skill.Id, isForFree: false))
                .MinBy(skill => ((ResourcePrice)skill.LevelUpPrice).Resources.Sum(part => part.Amount))
                is { } next
        )
            skills.Obtain(next.Id, isForFree: false);
        var gadgets = game.Services.Get<IGadgetService>();
        if (gadgets.GetGadgets(hero).LastOrDefault(gadget => gadgets.IsGadgetObtained(gadget.Id)) is { } newest)
            gadgets.ForceEquipGadget(newest.Id);
    }

    private sealed record Fight(string Place, string Mission);

    /// Seconds, and the share of the hero's health that is left.
    private sealed record Result(bool IsWon, float Seconds, float Health)
    {
        public static Result? Parse(string line) =>
            line.Split(' ') is [var isWon, var seconds, var health]
            && bool.TryParse(isWon, out var won)
            && float.TryParse(seconds, CultureInfo.InvariantCulture, out var time)
            && float.TryParse(health, CultureInfo.InvariantCulture, out var left)
                ? new(won, time, left)
                : null;

        public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{IsWon} {Seconds} {Health}");
    }
}
