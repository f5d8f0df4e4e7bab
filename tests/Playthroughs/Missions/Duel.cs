using Korrin.Missions;
using Korrin.Tests.Start;
using Xunit.Abstractions;

namespace Korrin.Playthroughs.Missions;

/// An average player against the two bosses: attacks without haste, evades more than half of the attacks, and changes the hero when one is
/// weak.
public sealed class Duel(ITestOutputHelper output)
{
    private const float LongestFight = 300;

    [Theory]
    [InlineData("Heave", "BigWheel", false, 2)]
    [InlineData("ThePilot", "ClockTower", true, 1)]
    public void Is_won_in_a_few_minutes(string mission, string place, bool isLearnt, int seed)
    {
        // Even a good player loses now and then.
        var isWon = false;
        var seconds = 0f;
        for (var attempt = 0; attempt < 3 && !isWon; attempt++)
            (isWon, seconds) = Fight(mission, place, isLearnt, seed + attempt, attentive: 0.6f, changesHero: true);
        Assert.True(isWon, $"{mission}: lost three times, the last after {seconds:0} s");
        Assert.InRange(seconds, 60, 240);
    }

    [Theory]
    [InlineData("Heave", "BigWheel", false, 2)]
    [InlineData("ThePilot", "ClockTower", true, 1)]
    public void Is_lost_by_who_only_strikes(string mission, string place, bool isLearnt, int seed)
    {
        // A weak player wins about one time in three by luck. Three fights would not distinguish this from a boss who is too easy.
        const int fights = 7;
        var wins = 0;
        for (var attempt = 0; attempt < fights; attempt++)
            if (Fight(mission, place, isLearnt, seed, attentive: 0, changesHero: false, waits: 13 * attempt).IsWon)
                wins++;
        Assert.InRange(wins, 0, fights / 2);
    }

    /// With his fists alone, and without any input of the player.
    [Fact]
    public void Goes_well_while_the_players_hands_rest()
    {
        // He sometimes loses early.
        for (var attempt = 0; attempt < 3; attempt++)
            if (FightAlone("Heave", "BigWheel", attempt) < 0.67f)
                return;
        Assert.Fail("Beaten three times before much was done");
    }

    [Fact]
    public void Goes_on_alone_after_a_defeat()
    {
        using var game = new RunningGame { Mission = "ThePilot" }.UntilPlay();
        var courier = new Courier(game);
        courier.Appear(Places.Get(new("ClockTower")).Position);
        game.Services.Get<IAutoBattleManager>().IsEnabled = true;
        var player = game.Services.Get<IPlayerProvider>();
        for (var defeat = 0; defeat < 2; defeat++)
        {
            courier.WaitFor("He is beaten", () => player.Unit is { State.IsDead: true }, 600);
            courier.WaitFor("He comes to", () => player.Unit is { IsActive: true, State.IsDead: false }, 60);
            courier.WaitFor("He strikes", () => player.Unit!.CombatManager.ActiveSkills is { RunningSkill.Family: "Attack" }, 60);
        }
        Assert.NoErrors(game.Errors);
    }

    /// A player who has skipped the way down, or continues on another day, may stand still for a moment.
    [Fact]
    public void Begins_without_the_players_first_step()
    {
        using var game = new RunningGame { Mission = "ThePilot", Stage = 3 }.UntilPlay();
        var enemies = game.Services.Get<IActiveEnemyProvider>();
        new Courier(game).WaitFor("He begins", () => enemies.AliveEnemies.Any(enemy => enemy is { State.HasAgro: true }), 8);
    }

    /// At any place of the fight, with any wall, window or stairs behind the hero.
    [Fact]
    public void Nothing_in_the_pilots_hall_hides_the_hero()
    {
        using var game = new RunningGame { Mission = "ThePilot", Stage = 3 }.UntilPlay();
        game.Services.Get<IAutoBattleManager>().IsEnabled = true;
        var player = game.Services.Get<IPlayerProvider>();
        var hall = new PaintedHall("PilotHouse");
        var moments = 0;
        var hidden = new List<string>();
        for (var end = Clock.Now + 200; Clock.Now < end; game.Update(12))
        {
            if (player.Unit is not { IsActive: true, Body: { ColliderCenter: var hero } })
                continue;
            moments++;
            var eye = Graphics.MainCamera!.Transform.Position;
            if (hall.Hides(hero, eye) || hall.Hides(hero + Vector3.Up * 0.6f, eye))
                hidden.Add($"{hero:0.0} from {eye:0.0}");
        }
        Assert.True(moments > 500);
        Assert.True(hidden.Count < moments / 50, $"Hidden in {hidden.Count} of {moments} moments: {string.Join(", ", hidden)}");
    }

    /// The share of the boss's health that is left after the fight.
    private static float FightAlone(string mission, string place, int attempt)
    {
        using var game = new RunningGame { Mission = mission }.UntilPlay();
        var courier = new Courier(game) { IsLearnt = true };
        courier.Appear(Places.Get(new(place)).Position);
        var enemies = game.Services.Get<IActiveEnemyProvider>();
        var player = game.Services.Get<IPlayerProvider>();
        courier.WaitFor("The boss", () => enemies.AliveEnemies.Any(enemy => enemy.HasAttribute(UnitAttributesUtility.Boss)), 60);
        var boss = enemies.AliveEnemies.First(enemy => enemy.HasAttribute(UnitAttributesUtility.Boss));
        game.Update(47 * attempt); // else each would go like the last
        game.Services.Get<IAutoBattleManager>().IsEnabled = true;
        var left = 1f;
        for (var end = Clock.Now + LongestFight * 1.5f; Clock.Now < end && player.Unit is not { State.IsDead: true }; game.Update())
        {
            if (boss.IsExist)
                left = boss.Health.Normalize;
            if (left <= 0)
                break;
        }
        Assert.NoErrors(game.Errors);
        return left;
    }

    private (bool IsWon, float Seconds) Fight(
        string mission,
        string place,
        bool isLearnt,
        int seed,
        float attentive,
        bool changesHero,
        int waits = 0
    )
    {
        using var game = new RunningGame { Mission = mission }.UntilPlay();
        var courier = new Courier(game) { IsLearnt = isLearnt };
        courier.Appear(Places.Get(new(place)).Position);
        var enemies = game.Services.Get<IActiveEnemyProvider>();
        var player = game.Services.Get<IPlayerProvider>();
        var reflexes = new Reflexes(game, seed, attentive, changesHero);
        game.Update(waits);
        var begun = -1;
        var lastHealth = 0f;
        var taken = 0f;
        IUnit? boss = null;
        var doing = "";

        for (var frame = 0; frame < 60 * 30 || begun >= 0; frame++)
        {
            game.Update();
            if (player.Unit is not { IsActive: true } hero)
                continue;
            boss ??= enemies.AliveEnemies.FirstOrDefault(enemy => enemy.HasAttribute(UnitAttributesUtility.Boss));
            if (boss is null)
                continue;
            if (begun < 0)
                begun = frame;
            var seconds = (frame - begun) / 60f;
            if (boss is not { IsExist: true, State.IsDead: false, State.Health.CurrentValue: > 0 })
            {
                output.WriteLine($"{mission}: won after {seconds:0} s, {taken:0} taken, {reflexes.Changes} changes");
                Assert.NoErrors(game.Errors);
                return (true, seconds);
            }
            if (seconds >= LongestFight || hero.State.IsDead)
            {
                output.WriteLine($"{mission}: lost after {seconds:0} s, {taken:0} taken, {boss.State.Health.CurrentValue} left");
                return (false, seconds);
            }

            var health = hero.Health.Normalize;
            if (health < lastHealth)
                taken += (lastHealth - health) * hero.State.HealthLimit.CurrentValue;
            lastHealth = health;
            if (boss.CombatManager.ActiveSkills?.RunningSkill?.Key is { } now && now != doing)
                output.WriteLine(
                    $"{seconds, 4:0} s {doing = now}: boss {boss.State.Health.CurrentValue} at {boss.Body.Position:0.0}, hero {hero.State.Health.CurrentValue}, {enemies.AliveEnemies.Count} there"
                );
            reflexes.Evade(frame, hero, enemies.AliveEnemies);
            var target = enemies
                .AliveEnemies.Where(enemy =>
                    !enemy.HasAttribute(UnitAttributesUtility.Invulnerable)
                    && Vector3.Distance(enemy.Body.Position, hero.Body.Position) < 40
                )
                .MinBy(enemy => Vector3.Distance(enemy.Body.Position, hero.Body.Position) - (enemy == boss ? 3 : 0));
            if (target is null) // Nobody to strike: keeps moving, and near him.
            {
                courier.KeepMoving(boss.Body.Position);
                continue;
            }
            courier.Steer(target.Body.Position);
            if (Vector3.Distance(target.Body.Position.Flat, hero.Body.Position.Flat) < target.Body.Radius + 2 && frame % 18 == 0)
                game.Player.Press("Attack");
            if (attentive > 0)
                reflexes.UseSkills(frame);
        }
        throw new InvalidOperationException($"{mission}: no boss came");
    }
}
