using Korrin.Missions;
using Korrin.Tests.Start;
using Xunit.Abstractions;

namespace Korrin.Playthroughs.Missions;

public sealed class Duel(ITestOutputHelper output)
{
    [Theory, InlineData("Heave", "BigWheel", false, 1), InlineData("Heave", "BigWheel", false, 2), InlineData("Heave", "BigWheel", true, 1), InlineData("Heave", "BigWheel", true, 2), InlineData("ThePilot", "ClockTower", false, 1), InlineData("ThePilot", "ClockTower", false, 2), InlineData("ThePilot", "ClockTower", true, 1), InlineData("ThePilot", "ClockTower", true, 2)]
    public void Fight(string mission, string place, bool isLearnt, int seed)
    {
        using var game = new RunningGame { Mission = mission }.UntilPlay();
        var courier = new Courier(game);
        if (isLearnt) game.Services.Get<ICheatService>().UnlockAllCharacterSkills(new("Zidavo"));
        courier.Appear(Places.Get(new(place)).Position);
        var enemies = game.Services.Get<IActiveEnemyProvider>();
        var player = game.Services.Get<IPlayerProvider>();
        var progress = game.Services.Get<MainQuestChainsProgressService>();
        var dice = new Random(seed);
        var before = progress.GetCompletedMissionAmount();
        var (evadeAt, begun, taken, last) = (-1, -1, 0f, 400f);
        var (switches, switched) = (0, 0);
        HashSet<object> seen = [];
        for (var frame = 0; frame < 60 * 420 && progress.GetCompletedMissionAmount() == before; frame++)
        {
            game.Update();
            if (player.Unit is not { IsActive: true } hero) continue;
            var health = hero.State.Health.CurrentValue;
            if (health < last) taken += last - health;
            last = health;
            var boss = enemies.AliveEnemies.FirstOrDefault(enemy => enemy.State.HealthLimit.CurrentValue > 2000);
            if (boss is not null && begun < 0) begun = frame;
            if (boss is null && begun >= 0) { output.WriteLine($"OVER {mission} learnt {isLearnt}: {(hero.State.IsDead || health <= 0 ? "LOST" : "won")} after {(frame - begun) / 60} s, taken {taken}, {switches} switches"); break; }
            if (hero.State.IsDead) { output.WriteLine($"OVER {mission} learnt {isLearnt}: LOST after {(frame - begun) / 60} s, taken {taken}, boss {boss?.State.Health.CurrentValue}, {switches} switches"); break; }
            if (health < hero.State.HealthLimit.CurrentValue * 0.35f && frame > switched + 300 && switches < 3) { game.Player.Press("NextHero"); switched = frame; switches++; last = 0; }
            if (frame % 600 == 0 && seed == 1 && boss is not null && hero.Body.Position.Y - boss.Body.Position.Y > 2.5f)
            {
                Physics.Cast(new(hero.Body.Position + Vector3.Down * 0.05f, Vector3.Down), 3, Layers.All, out var under);
                output.WriteLine($"ABOVE hero {hero.Body.Position:0.00} boss {boss.Body.Position:0.00} h {boss.Body.Height} r {boss.Body.Radius} ground {hero.Body.IsGrounded} {hero.State.IsOnGround} detected {hero.Body.DetectedGroundPosition} around {hero.CombatManager.EnemyAround.Count} under {under.Collider?.SceneObject.Name} {under.Collider?.SceneObject.Layer} {under.Point} {hero.Movement.CurrentMoveTactic}");
            }
            if (frame % 600 == 0 && seed == 1)
                output.WriteLine($"{(frame - begun) / 60,4} hero {health} energy {hero.State.SkillEnergy} boss {boss?.State.Health.CurrentValue} {boss?.CombatManager.ActiveSkills?.RunningSkill?.Key} {(boss is null ? 0 : Vector3.Distance(boss.Body.Position, hero.Body.Position)):0.0} m, others {enemies.AliveEnemies.Count(enemy => enemy != boss && Vector3.Distance(enemy.Body.Position, hero.Body.Position) < 30)} taken {taken} {hero.CombatManager.ActiveSkills?.RunningSkill?.Key}");
            var nearest = enemies.AliveEnemies.Where(enemy => !enemy.HasAttribute(UnitAttributesUtility.Invulnerable)).MinBy(enemy => Vector3.DistanceSquared(enemy.Body.Position, hero.Body.Position) * (enemy == boss ? 0.5f : 1));
            foreach (var enemy in enemies.AliveEnemies)
                if (enemy.CombatManager.ActiveSkills?.RunningSkill is { } skill && Vector3.Distance(enemy.Body.Position, hero.Body.Position) < 7)
                {
                    if (seen.Add(skill) && dice.NextSingle() < 0.6f) evadeAt = frame + dice.Next(14, 32);
                }
                else foreach (var known in enemy.CombatManager.ActiveSkills?.AllSkills ?? []) seen.Remove(known);
            if (frame == evadeAt) game.Player.Press("Evade");
            if (nearest is null || Vector3.Distance(nearest.Body.Position, hero.Body.Position) > 40)
            {
                // Nobody to strike: keeps moving round the middle.
                courier.Steer(hero.Body.Position + new Vector3(MathF.Sin(frame / 90f), 0, MathF.Cos(frame / 90f)) * 5);
                continue;
            }
            courier.Steer(nearest.Body.Position);
            var reach = nearest.Body.Radius + 2;
            if (Vector3.Distance(nearest.Body.Position, hero.Body.Position) < reach && frame % 18 == 0) game.Player.Press("Attack");
            if (frame % 300 == 150) game.Player.Press("Special");
            if (frame % 420 == 30) game.Player.Press("Gadget");
            if (frame % 240 == 70) game.Player.Press("Ultimate");
        }
        output.WriteLine(string.Join('\n', game.Errors));
    }
}
