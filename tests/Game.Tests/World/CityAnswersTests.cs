using Korrin.Tests.Start;

namespace Korrin.Tests.World;

/// The city reacts to the player, shows the way and has weather.
public sealed class CityAnswersTests
{
    [Fact]
    public void Lemonade_heals_salt_pays_doors_open_and_old_threads_burn()
    {
        using var game = new RunningGame { Mission = "ViewFromAbove" }.UntilPlay();
        game.Update(120);
        var hero = game.Services.Get<IPlayerProvider>().Unit!;

        // Two breakable things in one place would both answer the same blow.
        Assert.Distinct(Scenes.FindAll<DestroyableObject>().Select(thing => thing.Transform.Position));

        var jar = Scenes.Find<WorldHealObjectController>()!;
        hero.Health.Normalize = 0.8f;
        hero.Body.Transform.Position = jar.Transform.Position with { Y = jar.Transform.Position.Y - 0.8f } + Vector3.Right * 1.6f;
        game.Update(30);
        Assert.Equal(1, hero.Health.Normalize);
        Assert.False(jar.SceneObject.IsActive);

        var door = Scenes.Find<InteractiveDoorInteractionBuilder>()!;
        hero.Body.Transform.Position = door.Transform.Position + door.Transform.Forward * 1.5f;
        game.Update(120);
        Assert.True(door.DoorMoveTransform.IsOpened);
        hero.Body.Transform.Position = Places.Get(new("PaperclipPlaza")).Position + Vector3.Up * 0.2f;
        game.Update(120);
        Assert.True(door.DoorMoveTransform.IsClosed);

        var threads = Scenes.Find<BurningWebController>()!;
        Assert.All(threads.Webs, entry => Assert.True(entry.Web.IsActive));
        Assert.True(game.Services.Get<IWorldPuzzleProvider>().TryGet(new("CandleStairs"), out var candles));
        // The fire bowl at the top of the stairs is close enough to burn the middle thread.
        ((LightCandlesPuzzleController)candles)
            .CandleSet[3]
            .RequestLightOn();
        game.Update(60 * 3);
        Assert.Equal(["Left", "Right"], threads.Webs.Where(entry => entry.Web.IsActive).Select(entry => entry.Web.Name).Order());
        ((IForceCompletableWorldPuzzleController)candles).ForceComplete();
        game.Update(60 * 7);
        game.Player.Press(Key.E); // puts away the drawing that was found there
        game.Update(60 * 4);
        Assert.All(threads.Webs, entry => Assert.False(entry.Web.IsActive));
        // Forcing the puzzle's completion also makes the candles burn for ever.
        Assert.All(
            Scenes.Find<LightCandlesPuzzleController>()!.CandleSet,
            candle => Assert.True(candle.Transform.FindRecursive("Forever")!.SceneObject.IsActive)
        );

        // The smallest gear waits until it is switched on.
        var gears = Scenes.FindAll<GearController>();
        var small = gears.Find(gear => gear.DisabledByDefault)!;
        var before = small.Transform.LocalRotation;
        game.Update(30);
        Assert.Equal(before, small.Transform.LocalRotation);
        small.Activate();
        game.Update(30);
        Assert.NotEqual(before, small.Transform.LocalRotation);
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void Whoever_got_below_the_village_stands_on_it_again()
    {
        using var game = new RunningGame { Mission = "ViewFromAbove" }.UntilPlay();
        var body = game.Services.Get<IPlayerProvider>().Unit!.Body;
        var lane = Places.Get(new("LeftLane")).Position;
        body.Transform.Position = lane + Vector3.Up * 0.2f;
        game.Update(60);
        body.Transform.Position = lane with { Y = 2 };
        game.Update(120);
        Assert.InRange(body.Position.Y, lane.Y - 1, lane.Y + 2);
        // Nor do enemies start inside a hill, however steep it is at the end of their row. Places below deck are not changed.
        Assert.InRange(Places.OutOfHill(lane with { Y = 2 }).Y, lane.Y - 1, lane.Y + 1);
        var deep = Places.Get(new("PilotHouse")).Position;
        Assert.InRange(Places.OutOfHill(deep).Y, deep.Y - 0.1f, deep.Y + 0.1f);
    }

    /// If the hero left the light of a hall, the whole hall would become dark.
    [Fact]
    public void The_light_of_a_hall_below_deck_reaches_into_its_corners()
    {
        using var game = new RunningGame { Mission = "ThePilot" }.UntilPlay();
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var dark = new List<string>();
        foreach (var hall in Art.City.BelowDeck.Spots)
            for (var angle = 0; angle < 360; angle += 15)
            {
                var high = Places.Get(new(hall.Id)).Position + Vector3.Up * 6;
                var way = Vector3.Forward.Turned(angle);
                Assert.True(Physics.Cast(new Ray(high, way), 60, Layers.Of("stage", "Environment"), out var wall));
                hero.Body.Transform.Position = wall.Point - way * 0.5f;
                game.Update(2);
                if (Graphics.Air.Room is null)
                    dark.Add($"{hall.Id} at {wall.Point:0.0}");
            }
        Assert.NoErrors(dark);
    }

    [Fact]
    public void No_gang_disturbs_a_guide_or_what_it_leads_to_or_a_tune()
    {
        using var game = new RunningGame { Mission = "SupperAtSeven" }.UntilPlay();
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        foreach (
            var (name, isQuiet) in new[] { ("MarbleSteps", true), ("AbacusAlley", true), ("UnderTheRing", false), ("Bandstand", true) }
        )
            Assert.Equal(isQuiet, IsQuietAt(name));
        Scenes.Find<CollectNotesPuzzleController>()!.ForceComplete();
        hero.Body.Transform.Position = Places.Get(new("PaperclipPlaza")).Position;
        game.Update(60);
        Assert.False(IsQuietAt("Bandstand"));
        Assert.NoErrors(game.Errors);

        bool IsQuietAt(string name)
        {
            var gang = Scenes.FindAll<TriggerEnemySpawnGroupController>().Single(one => one.SceneObject.Name == name);
            hero.Body.Transform.Position = gang.Transform.Position + Vector3.Forward * 12;
            game.Update(60);
            return gang.SpawnedUnits.Count == 0;
        }
    }

    /// In a fight nobody can cook, nor ask the cook for work.
    [Fact]
    public void No_gang_stands_before_a_pot()
    {
        using var game = new RunningGame { Mission = "RoomToLet" }.UntilPlay();
        var gangs = Scenes.FindAll<TriggerEnemySpawnGroupController>();
        foreach (var table in Scenes.FindAll<PotionMakingTable>())
            Assert.DoesNotContain(
                gangs,
                gang => Vector3.Distance(gang.Transform.Position, table.Transform.Position) < gang.DetectPlayerRadius
            );
    }

    [Fact]
    public void Who_falls_below_everything_twice_comes_to_the_nearest_mark()
    {
        using var game = new RunningGame { Mission = "SupperAtSeven" }.UntilPlay();
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var beach = Places.Get(new("DeckchairBeach")).Position;
        for (var i = 0; i < 2; i++) // the second time the last land was no good
        {
            hero.Body.Transform.Position = beach with { Y = -90 };
            game.Update(60);
        }
        Assert.InRange(Vector3.Distance(hero.Body.Position, beach), 0, 15);
        Assert.True(hero.IsActive);
    }

    /// Whoever takes a step after waking would be beaten again.
    [Theory]
    [InlineData("EncoreTheatre"), InlineData("Bandstand"), InlineData("CompassLawn"), InlineData("Kitehouse")]
    public void The_fallen_wake_where_no_gang_appears(string fellAt)
    {
        using var game = new RunningGame { Mission = "SupperAtSeven" }.UntilPlay();
        var wakesAt = game.Services.Get<Korrin.Missions.Refuges>().Find(Places.Get(new(fellAt)).Position)!.Position;
        foreach (var gang in Scenes.FindAll<TriggerEnemySpawnGroupController>())
            Assert.True(Vector3.Distance(gang.Transform.Position, wakesAt) > gang.DetectPlayerRadius + 3, gang.SceneObject.Name);
    }

    /// Otherwise the mission would begin by itself, or those who beat him would still be near.
    [Theory]
    [InlineData("SoupOfTheDay", "MarketHall"), InlineData("RoomToLet", "LeftLane"), InlineData("ThePilot", "ClockTower")]
    public void The_fallen_wake_outside_the_next_mission(string mission, string start)
    {
        using var game = new RunningGame { Mission = mission }.UntilPlay();
        var begins = Places.Get(new(start)).Position;
        for (var side = 0; side < 360; side += 45)
        {
            var fellAt = begins + Vector3.Forward.Turned(side) * 22;
            var wakesAt = game.Services.Get<Korrin.Missions.Refuges>().Find(fellAt)!.Position;
            Assert.True(Vector3.Distance(wakesAt, begins) > 9, $"{wakesAt:0}");
            Assert.True(Vector3.Distance(wakesAt, fellAt) >= 15, $"{wakesAt:0} after a fall at {fellAt:0}");
        }
    }

    [Fact]
    public void Whoever_loses_a_camp_has_a_short_way_back()
    {
        using var game = new RunningGame { Mission = "SupperAtSeven" }.UntilPlay();
        game.Update(120);
        var refuges = game.Services.Get<Korrin.Missions.Refuges>();
        var camps = game
            .Services.Get<Korrin.Missions.ICampMissionDatabase>()
            .Get(new SceneId("City"))
            .SelectMany(set => set.DatabaseEntities);
        var far = new List<string>();
        foreach (var camp in camps)
        {
            var fight = camp.Config.Get(camp.Config.Stages[0].PositionId).Position;
            var metres = Vector3.Distance(refuges.Find(fight)!.Position, fight);
            if (metres > 85)
                far.Add($"{camp.Config.MissionId}: {metres:0} m");
        }
        Assert.Empty(far);
    }

    /// Otherwise the scene that begins there would interrupt the fight.
    [Theory]
    [InlineData("Uphill", "MarbleSteps", false), InlineData("Catch", "UnderTheRing", true)]
    public void Gangs_keep_away_from_where_the_story_waits(string mission, string place, bool comes)
    {
        using var game = new RunningGame { Mission = mission }.UntilPlay();
        var gang = Scenes.FindAll<TriggerEnemySpawnGroupController>().Single(one => one.SceneObject.Name == place);
        game.Services.Get<IPlayerProvider>().Unit!.Body.Transform.Position = gang.Transform.Position + Vector3.Forward * 12;
        game.Update(60);
        Assert.Equal(comes, gang.SpawnedUnits.Count > 0);
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void A_line_on_the_ground_leads_to_the_goal_and_marks_know_the_doors()
    {
        using var game = new RunningGame { Mission = "ViewFromAbove" }.UntilPlay();
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        hero.Body.Transform.Position = Places.Get(new("PaperclipPlaza")).Position + Vector3.Up * 0.2f;
        game.Update(60 * 20);
        var goal = Places.Get(new("MarbleSteps")).Position;
        using (game.Services.Get<INavigationService>().CreateStaticNavigation(new(goal)))
        {
            game.Update(30);
            var line = Scenes.Find<NavigationLinePresenter>()!.Line;
            Assert.True(line.Count > 20, $"{line.Count} points");
            Assert.True(Vector3.Distance(line.Point(0), hero.Body.Position) < 0.5f);
            Assert.True(
                Vector3.Distance(line.Point(line.Count - 1), goal) < 1.5f,
                $"ends at {line.Point(line.Count - 1)} instead of {goal}"
            );
            for (var i = 1; i < line.Count; i++)
                Assert.True(Vector3.Distance(line.Point(i - 1), line.Point(i)) < 1.5f);

            // A hero who steps aside is not led back to the old line.
            var way = line.Point(4) - line.Point(0);
            hero.Body.Transform.Position += new Vector3(way.Z, 0, -way.X).Normalized * 3;
            game.Update(90);
            Assert.True(Vector3.Dot((line.Point(5) - line.Point(0)).Normalized, way.Normalized) > 0.7f);

            // The part of the line that the hero has walked disappears.
            var length = line.Count;
            hero.Body.Transform.Position = line.Point(line.Count / 2);
            game.Update(90);
            Assert.True(line.Count < length * 0.7f, $"{line.Count} of {length}");
        }
        game.Update();
        Assert.Null(Scenes.Find<NavigationLinePresenter>());

        var marks = game.Services.Get<ITargetPositionValidator>();
        Assert.Equal(goal, marks.ValidateTargetPoint(goal, null, out var isDoor));
        Assert.False(isDoor);
        var below = Places.Get(new("GalleyDeck")).Position;
        var hatch = marks.ValidateTargetPoint(below, null, out isDoor);
        Assert.True(isDoor && hatch.Y > -5, $"{hatch}");
        var loading = game.Services.Get<ISceneLoadService>().LoadAdditiveAsync("GalleyDeck");
        for (var i = 0; i < 600 && !loading.IsCompleted; i++)
            game.Update();
        game.Update(5);
        hero.Body.Transform.Position = below + Vector3.Up * 0.2f;
        game.Update(5);
        Assert.Equal(below, marks.ValidateTargetPoint(below, null, out isDoor));
        var stairs = marks.ValidateTargetPoint(goal, null, out isDoor);
        Assert.True(isDoor && stairs.Y < -15, $"{stairs}");
        Assert.True(marks.IsInReach(goal, null));

        // The purser's office has no door, so marks in the street would lead into its walls.
        var office = Places.Get(new("PurserOffice")).Position;
        hero.Body.Transform.Position = office + Vector3.Up * 0.2f;
        Assert.False(marks.IsInReach(goal, null));
        Assert.True(marks.IsInReach(office, null));
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void Bad_weather_comes_when_a_mission_calls_and_the_storm_ends_with_the_letter()
    {
        using var game = new RunningGame { Mission = "AllHands" }.UntilPlay();
        Assert.NotNull(Graphics.Air.Storm);
        var signals = game.Services.Get<ISignalObserver>();
        signals.Fire(new SetBadWeatherSignal(true));
        game.Update(60 * 20);
        Assert.InRange(Graphics.Air.Dust, 0.5f, 1);
        signals.Fire(new SetBadWeatherSignal(false));
        game.Update(60 * 20);
        Assert.Equal(0, Graphics.Air.Dust);

        game.Services.SkipStoryTo(new("SupperAtSeven"));
        game.Update(60 * 45);
        Assert.Null(Graphics.Air.Storm);
    }
}
