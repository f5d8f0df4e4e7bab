using Korrin.Missions;
using Korrin.Playthroughs.Pairs;
using Korrin.Tests.Start;
using Korrin.UI;

namespace Korrin.Playthroughs;

/// Gangs, camps and the neighbours who help against them stand where the city has room for them.
public sealed class GangsAndCamps
{
    private const int Second = 60;
    private static readonly Layers Walls = Layers.Of("stage", "Environment");

    /// Which of its groups a gang sends is chosen by chance: here all of them come.
    [Theory]
    [InlineData("BlanketHouse")]
    [InlineData("NorthLane")]
    public void No_gang_stands_in_a_house(string place)
    {
        using var game = new RunningGame { Mission = "Dibs" }.UntilPlay();
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var gang = Scenes.FindAll<TriggerEnemySpawnGroupController>().Single(one => one.SceneObject.Name == place);
        var (middle, groups) = (gang.Transform.Position, gang.PresetIdSet);
        gang.SceneObject.Destroy();
        var walls = new Collider[8];
        List<string> walled = [];
        foreach (var group in groups)
        {
            hero.Body.Transform.Position = (middle + Vector3.Forward * 19) with { Y = 12 };
            game.Update(Second);
            var foes = game
                .Services.Get<IEnemySpawnGroupWrapperFactory>()
                .Create(group)
                .Spawn(middle, Quaternion.Identity, default)
                .ToArray();
            game.Player.Press("Jump");
            for (var i = 0; i < 25 * Second; i++) // time enough to come out
            {
                hero.Health.Normalize = 1;
                game.Update();
            }
            walled.AddRange(
                from foe in foes
                where
                    Physics.Overlap(
                        Shape.Sphere(0.3f),
                        new(foe.Body.Position + Vector3.Up * 0.9f, Quaternion.Identity),
                        new HitFilter(Walls),
                        walls
                    ) > 0
                select $"{group}: {foe.Stats.Preset.Id} at {foe.Body.Position:0.0} in a {walls[0].SceneObject.Name}"
            );
            foreach (var foe in foes)
                foe.DeathHandler.ForceDeath();
            game.Update(6 * Second);
        }
        Assert.True(walled.Count == 0, string.Join('\n', walled));
    }

    [Fact]
    public void Enemies_who_fall_off_a_roof_are_back_on_it_and_stay()
    {
        using var play = Evening.After(new("ViewFromAbove") { Stage = 6 });
        var roof = new Vector3(101.5f, 118, 134.5f);
        play.Courier.Appear(roof);
        play.TakeStep();
        play.Wait(6);
        var foes = play.Get<IActiveEnemyProvider>().AliveEnemies.Where(foe => foe.Body.Position.Y > roof.Y - 2).ToArray();
        Assert.NotEmpty(foes);
        foreach (var foe in foes)
            foe.Body.Transform.Position = new(93, roof.Y - 10, 134);
        play.Courier.WaitFor("They are back", () => Array.TrueForAll(foes, foe => foe.Body.Position.Y > roof.Y - 2), 12);
        Assert.Distinct(foes.Select(foe => $"{foe.Body.Position:0.0}"));
        for (var i = 0; i < 12 * Second; i++)
        {
            play.Hero.Health.Normalize = 1;
            play.Game.Update();
        }
        Assert.All(foes, foe => Assert.True(!foe.State.IsDead && foe.Body.Position.Y > roof.Y - 2, $"{foe.Body.Position:0}"));
    }

    [Fact]
    public void A_fight_is_not_half_won_by_whoever_walks_back_to_it()
    {
        using var play = Evening.After(new("Uphill"));
        var task = play.Get<IWindowProvider>().GetPopup<ProgressBarPopupViewModel>(asSingle: true);
        var steps = Places.Get(new("MarbleSteps")).Position;
        play.Courier.Appear(steps);
        Live(12);
        foreach (var place in new[] { Places.Get(new("PaperclipPlaza")).Position, steps + Vector3.Forward * 50 })
        {
            play.Courier.Appear(place);
            Live(2);
        }
        Assert.Equal(("task/ClearSteps", 0f), (task.HeaderId.Value, task.Progress.Value));

        void Live(int seconds)
        {
            for (var i = 0; i < seconds * Second; i++)
            {
                play.Hero.Health.Normalize = 1;
                play.Game.Update();
            }
        }
    }

    [Fact]
    public void An_enemy_who_follows_the_hero_does_not_vanish()
    {
        using var game = new RunningGame { Mission = "Heave" }.UntilPlay();
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var camp = Places.Get(new("DiggingSite1")).Position;
        hero.Body.Transform.Position = camp + Vector3.Up;
        game.Update(6 * Second);
        game.Player.Press("Jump");
        var foe = game.Services.Get<IActiveEnemyProvider>().AliveEnemies.MinBy(foe => Vector3.Distance(foe.Body.Position, camp))!;
        var street = Enumerable
            .Range(0, 24)
            .Select(i => camp + Vector3.Forward.Turned(i * 15) * 58)
            .First(at => Navigation.TryFindPoint(at, 1, Areas.All, out _));
        hero.Body.Transform.Position = street + Vector3.Up;
        foe.Body.Transform.Position = street + Vector3.Right * 2;
        for (var i = 0; i < 5 * Second; i++)
        {
            hero.Health.Normalize = 1;
            game.Update();
        }
        Assert.InRange(Vector3.Distance(foe.Body.Position, hero.Body.Position), 0, 15);
    }

    [Theory]
    [InlineData("WheelBeach", 0)]
    [InlineData("Bandstand", 1)]
    public void The_bather_helps_who_has_cleared_a_camp(string place, int camp)
    {
        using var game = new RunningGame { Mission = "Heave" }.UntilPlay();
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        game.Services.Get<ICampMissionProgressService>().GetState(new("OpenAirStage")).MissionCompletionCounters[camp] = 1;
        Scenes.Find<CollectNotesPuzzleController>()!.ForceComplete(); // until then no gang comes to the bandstand
        var gang = Scenes.FindAll<TriggerEnemySpawnGroupController>().Single(one => one.SceneObject.Name == place);
        hero.Body.Transform.Position = gang.Transform.Position + Vector3.Up * 3;
        game.Update(Second);
        game.Player.Press("Jump");
        var friends = game.Services.Get<TemporaryCompanionsManager>();
        var fought = 0;
        for (var i = 0; i < 40 * Second && friends.ActiveHeroesUnits.Count == 0; i++)
        {
            hero.Health.Normalize = 1;
            fought += hero.HasAttribute(UnitAttributesUtility.InBattle) ? 1 : 0;
            game.Update();
        }
        Assert.True(friends.ActiveHeroesUnits.Count > 0, $"Nobody came in {fought / Second} seconds of fight.");
    }

    [Theory]
    [InlineData("SaltCellar", 1, "Chinatown")]
    public void A_camp_counts_for_its_own_district_wherever_the_last_blow_falls(string camps, int number, string district)
    {
        using var game = new RunningGame { Mission = "Heave" }.UntilPlay();
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var camp = Places.Get(new($"{camps}{number}")).Position;
        var enemies = game.Services.Get<IActiveEnemyProvider>();
        var districts = game.Services.Get<IDistrictIdProvider>();
        var cleared = game.Services.Get<ICampMissionProgressService>().GetState(new(camps)).MissionCompletionCounters;
        hero.Body.Transform.Position = camp + Vector3.Up;
        game.Update(6 * Second); // the fight begins
        var free = new GroundSpots { Radius = 0.6f, Layers = Walls };
        var beyond = Enumerable
            .Range(0, 24 * 6)
            .Select(i => camp + Vector3.Forward.Turned(i % 24 * 15) * (6 + i / 24 * 2))
            .FirstOrDefault(at => districts.GetDistrictId(at) != new DistrictId(district) && free.TryFind(at, out _), camp);
        hero.Body.Transform.Position = beyond + Vector3.Up;
        for (var i = 0; i < 60 * Second && cleared.Count == 0; i++)
        {
            hero.Health.Normalize = 1;
            if (i > Second && i % (Second / 2) == 0)
                foreach (var enemy in enemies.AliveEnemies.Where(enemy => Vector3.Distance(enemy.Body.Position, camp) < 40).ToArray())
                {
                    enemy.Health.Normalize = 0;
                    enemy.DeathHandler.Death();
                }
            game.Update();
        }
        Assert.Single(cleared);
        var counts = game.Services.Get<IDistrictProvider>().GetDistrict(new(district)).AllActivities;
        Assert.True(
            counts.Single(count => count.Id.ToString() == $"Camps_{camps}").Current == 1,
            $"Cleared from {Vector3.Distance(hero.Body.Position, camp):0} m away, and not counted."
        );
    }
}
