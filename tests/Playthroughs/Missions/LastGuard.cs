using Korrin.Missions;
using Korrin.Tests.Start;

namespace Korrin.Playthroughs.Missions;

public sealed class LastGuard
{
    /// The pilot calls four guards and kneels when they are beaten. Only then can he be hurt. A wizard's storm goes on for a while after the
    /// last guard has fallen to it.
    [Theory]
    [InlineData("WizardMain")]
    [InlineData("WizardGirl")]
    public void The_pilot_kneels_also_when_his_last_guard_falls_to_a_big_finish(string who)
    {
        using var game = new RunningGame { Mission = "ThePilot", Stage = 3 }.UntilPlay();
        var courier = new Courier(game) { IsLearnt = true };
        var enemies = game.Services.Get<IActiveEnemyProvider>();
        var player = game.Services.Get<IPlayerProvider>();
        game.Services.Get<IHeroesSquadService>().TrySelectMember(new(who));
        courier.WaitFor("The pilot", () => enemies.AliveEnemies.Any(enemy => enemy.HasAttribute(UnitAttributesUtility.Boss)));
        var pilot = enemies.AliveEnemies.First(enemy => enemy.HasAttribute(UnitAttributesUtility.Boss));
        var attacks = new List<string>();
        var begun = 0d;
        var isPressed = false;
        for (var end = Clock.Now + 60; Clock.Now < end && attacks is not [.., "NightWatch", _]; game.Update())
        {
            if (player.Unit is not { IsActive: true } hero)
                continue;
            hero.Health.Normalize = 1;
            hero.State.Attributes.TryRemove(UnitAttributesUtility.JustSpawned);
            if (pilot.CombatManager.ActiveSkills!.RunningSkill?.Key.Split('_')[^1] is { } attack && attack != attacks.LastOrDefault())
            {
                attacks.Add(attack);
                begun = Clock.Now;
            }
            if (Clock.Now < begun + 4)
                continue;

            // All that he has called falls, but for the last guard.
            var isWatch = attacks[^1] == "NightWatch";
            var called = enemies.AliveEnemies.Where(enemy => enemy != pilot && enemy.DistanceBetweenCenters(pilot) < 60).ToArray();
            foreach (var one in called.Skip(isWatch ? 1 : 0))
                one.DeathHandler.ForceDeath();
            if (!isWatch || isPressed || called is not [var last])
                continue;
            last.State.SetHealth(Math.Min(last.State.Health.CurrentValue, 30));
            courier.Steer(last.Body.Position);
            if (last.DistanceBetweenCenters(hero) > 2.5f)
                continue;
            hero.State.SetSkillEnergy(100);
            game.Player.Press("Ultimate");
            isPressed = true;
        }
        Assert.True(isPressed);
        Assert.Equal("Kneel", attacks[^1]);
    }
}
