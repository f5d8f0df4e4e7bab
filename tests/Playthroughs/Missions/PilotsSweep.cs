using Korrin.Tests.Start;

namespace Korrin.Playthroughs.Missions;

public sealed class PilotsSweep
{
    /// Nobody has less health than Saffi.
    [Fact]
    public void Whoever_has_full_health_gets_up_after_the_pilots_sweep() => Assert.InRange(HealthAfterSweep(), 0.01f, 0.5f);

    /// It takes a person so long to see that the whole bridge is marked, and to press the key.
    [Theory]
    [InlineData(0.35f)]
    [InlineData(0.6f)]
    public void Whoever_steps_aside_on_sight_escapes_it(float seconds) => Assert.Equal(1, HealthAfterSweep(seconds));

    private static float HealthAfterSweep(float? stepsAsideAfter = null)
    {
        using var game = new RunningGame { Mission = "ThePilot", Stage = 3 }.UntilPlay();
        game.Services.Get<ICharacterService>().Unlock(new("WizardGirl"), ResourcePrice.Zero);
        game.Services.Get<IHeroesSquadService>().TryAddMember(new("WizardGirl"));
        game.Services.Get<IHeroesSquadService>().TrySelectMember(new("WizardGirl"));
        game.Update(30);
        var courier = new Courier(game);
        var enemies = game.Services.Get<IActiveEnemyProvider>();
        var player = game.Services.Get<IPlayerProvider>();
        courier.WaitFor("The pilot", () => FindPilot() is not null);
        var pilot = FindPilot()!;
        courier.WaitFor(
            "His sweep",
            IsSweeping,
            120,
            () =>
            {
                player.Unit!.Health.Restore();
                foreach (var steward in enemies.AliveEnemies.Where(one => one != pilot && one.DistanceBetweenCenters(pilot) < 60).ToArray())
                    steward.DeathHandler.ForceDeath();
            }
        );
        // On his bridge, where whoever strikes him stands.
        var beside = pilot.Body.Position + pilot.Body.Forward.Turned(90) * 1.6f;
        var stepsAsideAt = Clock.Now + (stepsAsideAfter ?? double.PositiveInfinity);
        courier.WaitFor(
            "Its mark",
            () => !IsSweeping() || Clock.Now >= stepsAsideAt,
            10,
            () => player.Unit!.Body.Transform.Position = beside
        );
        if (stepsAsideAfter is not null)
            game.Player.Press("Evade");
        courier.WaitFor("Its end", () => !IsSweeping(), 10);
        return player.Unit!.Health.Normalize;

        IUnit? FindPilot() => enemies.AliveEnemies.FirstOrDefault(enemy => enemy.HasAttribute(UnitAttributesUtility.Boss));

        bool IsSweeping() => pilot.CombatManager.ActiveSkills!.RunningSkill?.Key == "Enemy_Bosses_Sweep";
    }
}
