using System.Globalization;
using Korrin.Missions;
using Korrin.Playthroughs.Missions;
using Korrin.Session;
using Korrin.Tests.Start;

namespace Korrin.Benchmarks;

/// How an automatic player fights.
public enum Manner
{
    Strikes,
    StepsAside,
    UsesEverything,
}

/// The skills that the story has given the hero, or also those that the missions have paid for.
public enum Learnt
{
    Given,
    Bought,
}

/// A fight, and the mission before which it is first to be met. Without a document it begins by itself where the hero appears.
public sealed record Match(string Place, string Mission, string? Document = null, float Longest = 300);

/// What a fight has led to. Health and blows are shares of the hero's full health. Losses: by whom the hero was hurt, and how much.
public sealed record Outcome(bool IsWon, float Seconds, float Health, float HeaviestBlow, string Losses)
{
    public override string ToString() =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"{(IsWon ? "won" : "lost")}, {Seconds:0} s, {Health * 100:0} % left, heaviest blow {HeaviestBlow * 100:0} %, {Losses}"
        );
}

/// One fight of one hero by an automatic player.
public sealed record Trial(string Place, string Hero, Manner Manner, Learnt Learnt, int Seed = 0)
{
    private const float Arrival = 60;

    /// Frames between two strikes: four a second.
    private const int StrikeFrames = 15;
    private const float Reach = 2;

    /// Metres from which wizards shoot, unless they only strike. A boss's weak spot is hit best from nearby.
    private const float WandReach = 10;
    private const float Earshot = 60;
    private const float StepAside = 5;

    /// Metres within which players wait for a boss who can't be hurt. Who only strikes wants to be the first.
    private const float Handy = 12;
    private const float HandyForStrikes = 6;

    /// Frames between two threads that pull the hero to an enemy, and between two presses in a window.
    private const int ThreadFrames = 360;
    private const int WindowFrames = 30;

    /// Seconds after which a fallen hero has lost: a victory meanwhile would revive him.
    private const float Fall = 1.2f;

    public static readonly IReadOnlyList<Match> Fights =
    [
        new("BranchOffice1", "SoupOfTheDay"),
        new("OpenAirStage1", "RoomToLet"),
        new("SaltCellar1", "RoomToLet"),
        new("WhiteGarden1", "AFavourFirst"),
        new("Boathouse1", "LoseNicely"),
        new("DiggingSite1", "ViewFromAbove"),
        new("BigWheel", "Heave"),
        new("ClockTower", "ThePilot"),
        new("ColdFeet", "SoupOfTheDay", "Encounters/DressRehearsal"),
        new("EncoreTheatre", "SoupOfTheDay", "Arena/OpenStage", Longest: 900),
    ];

    /// The heroes, and the mission before which each usually joins.
    public static readonly IReadOnlyDictionary<string, string> Heroes = new Dictionary<string, string>
    {
        ["Zidavo"] = "NothingUrgent",
        ["Vezi"] = "SoupOfTheDay",
        ["WizardMain"] = "AFavourFirst",
        ["WizardCompanion"] = "AFavourFirst",
        ["Zarirovid"] = "LoseNicely",
        ["WizardGirl"] = "Dibs",
        ["Ruvizuri"] = "Dibs",
        ["HackerGirl"] = "Dibs",
        ["RidiVir"] = "Heavy",
        ["Ruror"] = "Heave",
        ["Vuvivor"] = "Figurehead",
        ["WizardBoy"] = "Below",
    };

    private static readonly string[] Story =
    [
        "NothingUrgent",
        "Uphill",
        "Catch",
        "SoupOfTheDay",
        "RoomToLet",
        "AFavourFirst",
        "LoseNicely",
        "Dibs",
        "ViewFromAbove",
        "Heavy",
        "Heave",
        "Figurehead",
        "AllHands",
        "Below",
        "ThePilot",
        "SupperAtSeven",
    ];

    [Newtonsoft.Json.JsonIgnore]
    public bool IsToBeWon => Manner != Manner.Strikes;

    public Outcome Fight()
    {
        var match = Fights.First(fight => fight.Place == Place);
        // A boss is met in his own mission only, also by those who join later.
        var isBoss = match.Place is "BigWheel" or "ClockTower";
        var mission = isBoss ? match.Mission : Story[Math.Max(Array.IndexOf(Story, match.Mission), Array.IndexOf(Story, Heroes[Hero]))];
        using var game = new RunningGame { Mission = mission }.UntilPlay();
        var courier = new Courier(game);
        var player = game.Services.Get<IPlayerProvider>();
        Prepare(game);
        courier.Appear(Places.Get(new(Place)).Position);
        var isWon = false;
        var losses = new Dictionary<string, int>();
        var heaviest = 0f;
        game.Services.Get<ISignalObservable>().Subscribe<CampCompletedSignal>(() => isWon = true);
        game.Services.Get<ISignalObservable>()
            .Subscribe<SubtractUnitHealthSignal>(hit =>
            {
                if (hit.Unit != player.Unit)
                    return;
                var by = $"{hit.Sender?.Stats.Preset.Id} {hit.Sender?.CombatManager.ActiveSkills?.RunningSkill?.Key}".Trim();
                losses[by] = losses.GetValueOrDefault(by) + hit.SubtractedHealth;
                heaviest = MathF.Max(heaviest, (float)hit.SubtractedHealth / hit.Unit.Health.MaxHp);
            });
        if (match.Document is { } document)
            Begin(game, document, () => isWon = true).Forget();
        var seconds = Play(game, courier, match.Longest, () => isWon, () => isWon = true);
        return new(
            isWon,
            seconds,
            player.Unit!.Health.Normalize,
            heaviest,
            string.Join(", ", losses.OrderByDescending(loss => loss.Value).Take(4).Select(loss => $"{loss.Key} {loss.Value}"))
        );
    }

    /// Plays until the fight is over. Returns its seconds.
    private float Play(RunningGame game, Courier courier, float longest, Func<bool> isWon, Action win)
    {
        var enemies = game.Services.Get<IActiveEnemyProvider>();
        var player = game.Services.Get<IPlayerProvider>();
        var views = game.Services.Get<IViewNavigationTrackingService>();
        var reflexes = new Reflexes(game, Seed, Manner == Manner.Strikes ? 0 : 0.9f, changesHero: Manner == Manner.UsesEverything);
        var hasWand = Manner != Manner.Strikes && Hero.StartsWith("Wizard", StringComparison.Ordinal);
        IUnit? boss = null;
        var begun = double.NaN;
        var stood = Clock.Now;
        for (var arrived = Clock.Now; double.IsNaN(begun) ? Clock.Now < arrived + Arrival : Clock.Now < begun + longest; )
        {
            game.Update();
            if (player.Unit is not { IsExist: true } hero)
                continue;
            boss ??= enemies.AliveEnemies.FirstOrDefault(enemy => enemy.HasAttribute(UnitAttributesUtility.Boss));
            if (boss is { IsExist: false } or { State.Health.CurrentValue: <= 0 })
                win();
            if (!hero.State.IsDead)
                stood = Clock.Now;
            if (isWon() || Clock.Now > stood + Fall)
                return (float)(stood - begun);
            if (!views.IsCurrentViewBattleScreen && Clock.Frame % WindowFrames == 0)
                game.Player.Press("Interaction");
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
                game.Update(5 * Seed); // otherwise each fight would go like the last
            }
            if (Manner != Manner.Strikes && reflexes.Evade(Clock.Frame, hero, near) is { } attacker)
            {
                var away = (hero.Body.Position - attacker.Body.Position).Flat;
                courier.Steer(hero.Body.Position + new Vector3(away.Z, 0, -away.X).Normalized * StepAside);
                continue;
            }
            if (Manner == Manner.UsesEverything)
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
                    courier.KeepMoving(boss.Body.Position, within: Manner == Manner.Strikes ? HandyForStrikes : Handy);
                continue;
            }
            var distance = Vector3.Distance(target.Body.Position.Flat, hero.Body.Position.Flat) - target.Body.Radius;
            var isInReach = distance < (hasWand && target != boss ? WandReach : Reach);
            if (isInReach && hasWand)
                game.Player.Move(Vector2.Zero);
            else
                courier.Steer(target.Body.Position);
            if (isInReach && Clock.Frame % StrikeFrames == 0)
                game.Player.Press("Attack");
        }
        return longest;
    }

    private static async Task Begin(RunningGame game, string document, Action win)
    {
        var mission = Assets.Load<MissionConfig>($"Missions/{document}");
        var run = await game.Services.Get<IMissionFactory>().CreateAndPrepareAsync(GameplayActivityType.Encounter, mission, 0, default);
        if ((await run.StartAsync(default)).IsSuccess)
            win();
    }

    /// The hero goes on, learns what the missions have paid for, the cheapest skill first, and takes the newest gadget.
    private void Prepare(RunningGame game)
    {
        var hero = new CharacterId(Hero);
        var squad = game.Services.Get<IHeroesSquadService>();
        game.Services.Get<ICharacterService>().Unlock(hero, ResourcePrice.Zero);
        squad.TryAddMember(hero);
        var skills = game.Services.Get<ICharacterSkillService>();
        while (
            Learnt == Learnt.Bought
            && skills
                .GetUnlockedSkills(hero)
                .Where(skill => !skill.IsObtained && skills.CanObtain(skill.Id, isForFree: false))
                .MinBy(skill => ((ResourcePrice)skill.LevelUpPrice).Resources.Sum(part => part.Amount))
                is { } next
        )
            skills.Obtain(next.Id, isForFree: false);
        var gadgets = game.Services.Get<IGadgetService>();
        if (gadgets.GetGadgets(hero).LastOrDefault(gadget => gadgets.IsGadgetObtained(gadget.Id)) is { } newest)
            gadgets.ForceEquipGadget(newest.Id);
        squad.TrySelectMember(hero);
        game.Update(30);
        Scenes.FindAll<HeroSenseDetector>().ForEach(sense => sense.IsOn = false); // nobody looks around, and it takes a sixth of the time
    }
}
