using Korrin.Missions;
using Korrin.Playthroughs.Pairs;
using Korrin.Scenarios;
using Korrin.Tests.Start;
using Korrin.UI;
using Korrin.World;

namespace Korrin.Playthroughs.Missions;

/// A mission that is interrupted at any point leaves nothing behind, and the hero is not stuck.
public sealed class Interruptions : IDisposable
{
    /// What stages do to a hero until they end.
    private static readonly UnitAttribute[] HeldByStages =
    [
        UnitAttributesUtility.CinematicPlaying,
        UnitAttributesUtility.DisableSkills,
        UnitAttributesUtility.Racing,
        UnitAttributesUtility.Talking,
    ];

    private readonly string _file = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());

    public void Dispose()
    {
        foreach (var file in Directory.GetFiles(Path.GetTempPath(), Path.GetFileName(_file) + "*"))
            File.Delete(file);
    }

    [Fact]
    public void Every_stage_of_every_mission_can_be_broken_off()
    {
        using var game = Start();
        var players = game.Services.Get<IPlayerProvider>();
        var points = game.Services.Get<IPointsOfInterestStorage>();
        var enemies = game.Services.Get<IActiveEnemyProvider>();
        var views = game.Services.Get<IViewNavigationTrackingService>();
        var courier = new Courier(game);
        courier.SkipCutscene();
        // The story's own mission would use the same people, so it is removed.
        Wait(game, game.Services.Get<IMainQuestService>().ClearAndDestroyAsync(true, MissionClearReason.Restart, default));
        var home = players.Unit!.Body.Position;
        var marks = points.GetAll().Count;
        var fighters = enemies.AllEnemies.Count;

        foreach (var mission in Assets.All<MissionConfig>())
        {
            for (var stage = 0; stage < mission.Stages.Count; stage++)
            {
                using var end = new CancellationTokenSource();
                var running = Wait(
                    game,
                    game.Services.Get<IMissionFactory>().CreateAndPrepareAsync(GameplayActivityType.MainQuests, mission, stage, default),
                    $"{mission.Path} {stage}"
                );
                var run = running.StartAsync(end.Token);
                game.Update(30);
                end.Cancel();
                game.Update();
                Assert.True(run.IsCompleted, $"{mission.Path} {stage} does not end.");
                Wait(game, running.ClearAndDestroyAsync(true, MissionClearReason.Restart, default));
                game.Update(2);
                // The reward of a job that was broken off at its very end is still shown.
                courier.WaitFor("The reward's window is closed", () => views.IsCurrentViewBattleScreen);

                var where = $"{mission.Path}, stage {stage}";
                var player = players.Unit!; // some stages send another hero
                Assert.True(
                    player is { IsActive: true, Input.IsActive: true, State: { DisableMovementInput: false, DisableSkillInput: false } }
                        && !player.HasAnyAttribute(HeldByStages),
                    $"{where}: the hero is stuck. {string.Join(' ', player.State.Attributes.Attributes)}"
                );
                Assert.True(marks >= points.GetAll().Count, $"{where}: a mark is left.");
                // Elsewhere there are always enemies in the streets.
                var isHome = Vector3.Distance(player.Body.Position, home) < 60;
                Assert.True(!isHome || fighters >= enemies.AllEnemies.Count, $"{where}: enemies are left.");
                player.Body.Transform.Position = home;
                Assert.False(game.Services.Get<ICameraLockService>().IsLocked, $"{where}: the camera is held.");
            }
        }
        Assert.NoErrors(game.Errors);
    }

    /// The saved game continues with a stage that moves the hero in the dark. The restart comes before that is done.
    [Theory]
    [InlineData("Dibs", 2, "Oona")]
    [InlineData("LoseNicely", 2, "SaffiOnBroom")]
    [InlineData("SoupOfTheDay", 8, "GalleyValve")]
    public void A_restart_while_a_mission_is_prepared_leaves_nothing_twice(string mission, int stage, string thing)
    {
        using var game = new RunningGame { Mission = mission, Stage = stage }.UntilLogin();
        game.Update(16);
        game.Services.Get<IMissionRestartService>().InitiateRestart();
        game.Update(600);
        Assert.Single(Scenes.Loaded.SelectMany(scene => scene.Roots), root => root.Name == thing && root.IsActiveInScene);
        Assert.NoErrors(game.Errors);
    }

    /// The flight reaches its end while the screen darkens for the skip.
    [Fact]
    public void Whoever_skips_the_flight_in_its_last_moment_sees_the_hoard()
    {
        var (length, _) = Fly(int.MaxValue);
        Assert.True(Fly(length - 6).IsLight);

        static (int Frames, bool IsLight) Fly(int skippedAfter)
        {
            using var game = new RunningGame { Mission = "Figurehead", Stage = 2 }.UntilPlay();
            var hero = game.Services.Get<IPlayerProvider>().Unit!;
            var frames = 0;
            for (; hero.HasAttribute(UnitAttributesUtility.CinematicPlaying); frames++)
            {
                if (frames == skippedAfter)
                    game.Player.Press("Interaction");
                game.Update();
            }
            game.Update(600);
            return (frames, !game.Services.Get<IFadePopupService>().IsShown);
        }
    }

    [Fact]
    public void A_restart_while_the_dragon_wakes_also_ends_the_film()
    {
        using var game = new RunningGame { Mission = "Figurehead", Stage = 3 }.UntilPlay();
        var films = game.Services.Get<ICutsceneManager>();
        new Courier(game).WaitFor("It wakes", () => films.IsPlaying, 60);
        game.Update(30);
        game.Services.Get<IMissionRestartService>().InitiateRestart();
        new Courier(game).WaitFor("The restart", () => !films.IsPlaying, 5);
        game.Update();
        Assert.DoesNotContain(Scenes.FindAll<Cutscene>(), film => film.Director.IsPlaying);
    }

    [Fact]
    public void A_beaten_hero_gets_up_beside_the_fight()
    {
        using var game = Start();
        var courier = new Courier(game);
        var player = game.Services.Get<IPlayerProvider>();
        courier.SkipCutscene();
        courier.TalkTo("OttisCounter");
        courier.FollowMark(IndicatorType.ReachPoint, 10);
        game.Update(60);
        var foes = game.Services.Get<IActiveEnemyProvider>().AliveEnemies.ToArray();
        player.Unit!.DeathHandler.ForceDeath();
        // The hero's death is visible for a moment.
        game.Update(60);
        Assert.True(player.Unit.State.IsDead);
        Assert.Superset(foes.ToHashSet(), game.Services.Get<IActiveEnemyProvider>().AliveEnemies.ToHashSet());
        var fight = Assets.Load<MissionConfig>("Missions/Main/NothingUrgent").Get(new("Fight")).Position;
        courier.WaitFor(
            "The hero is up again",
            () =>
                player.Unit is { State.IsDead: false, IsActive: true, Input.IsActive: true }
                && Vector3.Distance(courier.Position, fight) is > 5 and < 15,
            meanwhile: () =>
            {
                if (Clock.Frame % 30 == 0)
                    game.Player.Press("Interaction");
            }
        );
        courier.Fight("The letter box is free", () => game.Services.Get<MainQuestChainsProgressService>().GetCompletedMissionAmount() == 1);
        Assert.NoErrors(game.Errors);
    }

    /// For example the enemies of a camp beside the beach, who don't leave when the mission ends.
    [Fact]
    public void Foes_next_door_wait_until_the_talk_is_over()
    {
        using var game = new RunningGame { Mission = "AllHands", Stage = 7 }.UntilPlay();
        var courier = new Courier(game);
        var watched = game.Services.Get<WatchedScenes>();
        game.Update(60); // after the last whistle, which would send them home
        new Situation { At = "DeckchairBeach", Foes = ["Digger", "Digger", "Digger"] }.Arrange();
        courier.WaitFor("The talk", () => watched.IsTalk);
        game.Update(30);
        var foes = game
            .Services.Get<IActiveEnemyProvider>()
            .ActiveEnemy.Where(foe => foe.Unit.Stats.Preset.Id.ToString() == "Digger")
            .ToList();
        Assert.Equal(3, foes.Count);
        for (; watched.IsTalk; game.Update())
            Assert.All(foes, foe => Assert.True(foe.Unit.HasAttribute(UnitAttributesUtility.Invisible)));
        courier.WaitFor("The fight", () => foes.TrueForAll(foe => foe.Unit.State.HasAgro), 5);
        Assert.DoesNotContain(foes, foe => foe.Unit.HasAttribute(UnitAttributesUtility.Invisible));
        Assert.NoErrors(game.Errors);
    }

    /// A spell has moved the dummy into the group of speakers.
    [Fact]
    public void A_brass_dummy_is_not_in_the_midst_of_a_talk()
    {
        using var game = new RunningGame { Mission = "AllHands", Stage = 7 }.UntilPlay();
        var watched = game.Services.Get<WatchedScenes>();
        var enemies = game.Services.Get<IActiveEnemyProvider>();
        var dummy = enemies.AliveEnemies.First(enemy => enemy.Stats.Preset.Id.ToString() == "BrassDummy");
        new Courier(game).WaitFor("The talk", () => watched.IsTalk);
        dummy.Body.Transform.Position = game.Services.Get<IPlayerProvider>().Unit!.Body.Position + Vector3.Right;
        game.Update(2);
        for (; watched.IsTalk; game.Update())
            Assert.True(dummy.HasAttribute(UnitAttributesUtility.Invisible));
        game.Update(2);
        Assert.False(dummy.HasAttribute(UnitAttributesUtility.Invisible));
    }

    /// Figg, who appears at that moment, must not be in the way. A player who reads for a while first lands at the same place, because the
    /// game is paused. One who never releases the button must not swing on after the lesson has waited long enough. The same holds after a
    /// talk from the side that was skipped, and for a player who at first releases the button at once.
    [
        Theory,
        InlineData(30, false, 0),
        InlineData(300, false, 0),
        InlineData(1800, false, 0),
        InlineData(30, true, 0),
        InlineData(30, false, 2)
    ]
    public void Who_swings_for_the_first_time_as_he_is_told_comes_down_before_the_letter_box(
        int updatesUntilHeObeys,
        bool isAside,
        int taps
    )
    {
        using var game = new RunningGame { Mission = "NothingUrgent", Stage = 1 }.UntilPlay();
        var courier = new Courier(game);
        var lesson = game.Services.Get<IWindowProvider>().GetPopup<SwingLessonPopupViewModel>(asSingle: true);
        var box = Assets.Load<MissionConfig>("Missions/Main/NothingUrgent").Get(new("Box")).Position;
        var start = courier.Position;
        game.Player.Move(Vector2.UnitY);
        game.Update(60);
        game.Player.Move(Vector2.Zero);
        if (isAside)
            courier.Appear(Places.Get(new("WindowNine")).Position + new Vector3(0.5f, 0, -2.6f));
        game.Player.Press("Interaction");
        if (isAside)
            game.Player.Play("wait 1; press Interaction; wait 0.3; press Interaction".Replace("; ", "\n")); // he skips the talk
        courier.WaitFor("Hold", () => lesson.Way.Value > 0);
        for (; taps > 0; taps--)
        {
            game.Player.Hold(Key.MouseRight);
            game.Update(8);
            game.Player.Release(Key.MouseRight);
            game.Update(60);
        }
        game.Player.Hold(Key.MouseRight);
        courier.WaitFor("Let go", () => lesson.IsLettingGo.Value);
        game.Update(updatesUntilHeObeys);
        game.Player.Release(Key.MouseRight);
        courier.WaitFor("The street", () => courier.Position.Y < 1);
        Assert.InRange(Vector3.Dot(box - courier.Position, (box - start).Normalized), 2, 12);
    }

    /// Otherwise the next cutscene would begin behind the houses' question, before a house is chosen.
    [Fact]
    public void A_skipped_film_that_ends_with_a_question_is_over_when_that_is_answered()
    {
        using var game = new RunningGame { Mission = "RoomToLet" }.UntilPlay();
        var courier = new Courier(game);
        var quiz = game.Services.Get<IWindowModelsFactory>().Build<HouseTestScreenViewModel>(asSingle: true);
        courier.Appear(Places.Get(new("LeftLane")).Position);
        courier.WaitFor("The film", () => Scenes.FindAll<Cutscene>().Any(), 10);
        game.Update(90);
        game.Player.Press("Interaction");
        courier.WaitFor("The houses ask", () => quiz.ScreenState.Value == HouseTestScreenState.Question, 2);
        game.Update(30);
        Assert.DoesNotContain("TheLightStays", Scenes.FindAll<Cutscene>().Select(film => film.SceneObject.Name));
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void A_burst_hydrant_is_dry_when_the_letter_is_read()
    {
        using var game = new RunningGame { Mission = "NothingUrgent", Stage = 6 }.UntilPlay();
        var watched = game.Services.Get<WatchedScenes>();
        var hydrant = game.Services.Get<IActiveEnemyProvider>().AliveEnemies.First(unit => unit.Stats.Preset.Id == new UnitId("Hydrant"));
        game.Update(60);
        hydrant.TakeHit(ProvingGround.LabHits.Hit(100));
        game.Update(30);
        Assert.True(IsSpouting() && !watched.IsTalk);
        new Courier(game).WaitFor("The letter", () => watched.IsTalk, 5);
        game.Update(2);
        Assert.False(IsSpouting());
        Assert.NoErrors(game.Errors);

        static bool IsSpouting() => Scenes.FindAll<WaterFlowRenderer>().Exists(water => water.SceneObject.IsActiveInScene);
    }

    [Fact]
    public void What_a_fight_has_left_is_in_no_film()
    {
        using var game = new RunningGame { Mission = "ThePilot", Stage = 4 }.UntilPlay();
        var watched = game.Services.Get<WatchedScenes>();
        var there = game.Services.Get<IPlayerProvider>().Unit!.Body.Position + Vector3.Forward * 30;
        SpawnLootManager.SpawnCollectableCash(new Cash(10), there, 1);
        game.Update(2);
        var cash = Scenes.Find<CollectableLoot>()!.Find<Figure>(In.AllChildren)!.SceneObject;
        Assert.True(cash.IsActive);
        var courier = new Courier(game);
        courier.ComeToDelivery();
        courier.Use();
        courier.WaitFor("The invitation", () => watched.IsScene, 30);
        game.Update(2);
        Assert.False(cash.IsActive);
        Assert.NoErrors(game.Errors);
    }

    /// The camera looks past his shoulder, where his moving arms could hide the speaker.
    [Fact]
    public void A_hero_beside_the_lens_hides_nobody_who_speaks()
    {
        using var game = new RunningGame { Mission = "SupperAtSeven" }.UntilPlay();
        var courier = new Courier(game);
        var watched = game.Services.Get<WatchedScenes>();
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        courier.Appear(Places.Get(new("LokKitchen")).Position);
        courier.WaitFor("Supper", () => watched.IsScene);
        game.Update(60);
        Assert.False(hero.HasAttribute(UnitAttributesUtility.Invisible));
        var isHidden = false;
        for (; watched.IsScene; game.Update())
            isHidden = hero.HasAttribute(UnitAttributesUtility.Invisible);
        Assert.True(isHidden);
        game.Update();
        Assert.False(hero.HasAttribute(UnitAttributesUtility.Invisible));
        Assert.NoErrors(game.Errors);
    }

    /// Stewards attack the noodle stand, and others stand in the galley.
    [Fact]
    public void Foes_say_only_the_lines_of_their_own_fight()
    {
        using var game = new RunningGame { Mission = "SoupOfTheDay", Stage = 2 }.UntilPlay();
        new Situation { Scuffle = "LuggageCheck" }.Arrange();
        var hints = game.Services.Get<IWindowProvider>().GetPopup<HintsPopupViewModel>(asSingle: true);
        var said = new HashSet<string>();
        for (var frame = 0; frame < 900; frame++)
        {
            game.Update();
            said.UnionWith(hints.Bubbles.Select(bubble => bubble.MessageId.Value));
        }
        Assert.Contains("say/StewardStowed", said);
        Assert.DoesNotContain("shout/LuggageCheck", said);
    }

    [Theory]
    [InlineData("AllHands", 6, true)]
    [InlineData("Below", 3, false)]
    public void News_waits_after_a_lost_fight_and_in_the_halls(string mission, int stage, bool falls)
    {
        using var game = new RunningGame { Mission = mission, Stage = stage }.UntilPlay();
        var hands = game.Services.Get<IHeroHands>();
        game.Update(120);
        if (falls)
            game.Services.Get<IPlayerProvider>().Unit!.DeathHandler.ForceDeath();
        for (var frame = 0; frame < 900; frame++)
        {
            game.Update();
            Assert.False(hands.AreIdle, $"News could come after {frame} updates.");
        }
    }

    [Fact]
    public void The_tip_jar_goes_when_a_talk_begins_and_waits_until_it_is_over()
    {
        using var game = new RunningGame { Mission = "Below", Stage = 6 }.UntilPlay();
        var courier = new Courier(game);
        var watched = game.Services.Get<WatchedScenes>();
        var times = game.Services.Get<IGameConfigProvider>().Get().InstantMoney;
        times.MinCooldownTime = times.MaxCooldownTime = 1;
        game.Services.Get<IWindowProvider>().GetPopup<InstantMoneyViewModel>(asSingle: true).AnimationCompleted.Execute();
        var jar = Scenes.Find<InstantMoneyView>()!.Jar.SceneObject;
        courier.WaitFor("The jar", () => jar.IsActive, 10);
        courier.Appear(Assets.Load<MissionConfig>("Missions/Main/Below").Get(new("Chairs")).Position);
        courier.WaitFor("The talk", () => watched.IsTalk, 10);
        game.Update(30); // it fades
        var frames = 0;
        for (; watched.IsTalk; game.Update(), frames++)
            Assert.False(jar.IsActive, $"The jar is there {frames} updates into the talk.");
        Assert.True(frames > 120);
        Assert.NoErrors(game.Errors);
    }

    /// Five parcels have to be delivered in 150 seconds. The player cannot leave the counter without a wand, and has to hold the rope.
    [Theory]
    [InlineData("RoomToLet", 0, "LeftLane", 160)]
    [InlineData("Figurehead", 0, "PierEnd", 20)]
    [InlineData("Catch", 2, "VeziQuay+-5.6+0+-40.2", 20)]
    public void A_job_s_clock_stands_still_while_the_story_holds_the_hero(string mission, int stage, string place, float seconds)
    {
        using var play = Evening.After(new(mission) { Stage = stage });
        var clock = TakeParcels(play);
        play.GoTo(place);
        if (mission == "RoomToLet")
            play.Courier.AnswerHouses();
        play.Courier.WaitFor("The hero is held", () => play.Hero is { Input.IsActive: false, State.IsCinematicPlaying: true });
        play.Wait(seconds);
        Assert.False(clock.IsActive.Value);
        Assert.True(play.Get<ISideQuestService>().HasAcceptedMission());
        play.ComeToRest();
        play.Courier.WaitFor("The clock again", () => clock.IsActive.Value);
        Assert.InRange(clock.Time.Value, 130, 150);
    }

    /// The receiver holds the hero for a moment.
    [Fact]
    public void A_job_s_clock_runs_on_at_the_door_during_a_mission()
    {
        using var play = Evening.After(new("Heavy") { Stage = 2 });
        var clock = TakeParcels(play);
        var door = play.Courier.FindMark(IndicatorType.Delivery)!.Value;
        play.Hero.Body.Transform.Position = door + new Vector3(2, 0.3f, 2);
        for (var frame = 0; frame < 300; frame++, play.Game.Update())
            Assert.True(clock.IsActive.Value, $"Hidden in frame {frame}");
        Assert.NotEqual(door, play.Courier.FindMark(IndicatorType.Delivery));
    }

    private static TimerPopupViewModel TakeParcels(Evening play)
    {
        var clock = play.Get<IWindowProvider>().GetPopup<TimerPopupViewModel>(asSingle: true);
        play.TakeJob("StreetJobs", "Express");
        play.Courier.WaitFor("The clock", () => clock.IsActive.Value, 20);
        return clock;
    }

    /// The last fight is still being cleared when the player restarts.
    [Fact]
    public void A_restart_right_after_a_mission_leaves_the_mark_of_the_next()
    {
        using var play = Evening.After(new("Heave") { Stage = 1 });
        var errands = new Errands(play.Game.Player);
        var story = play.Get<MainQuestChainsProgressService>();
        var before = story.GetCompletedMissionAmount();
        play.Courier.WaitFor(
            "The mission is over",
            () => story.GetCompletedMissionAmount() > before,
            150,
            () =>
            {
                errands.Update();
                if (Clock.Frame % 30 == 0)
                    foreach (var foe in play.Get<IActiveEnemyProvider>().AliveEnemies.Where(foe => foe.State.HasAgro).ToArray())
                        foe.Health.Subtract(foe.Health.MaxHp / 8);
            }
        );
        play.Game.Player.ReleaseAll();
        play.Wait(0.5f);
        play.Get<ISignalObserver>().Fire(new MissionRestartSignal(MissionRestartReason.RestartMission));
        play.Wait(6);
        play.ComeToRest();
        Assert.NotNull(play.Courier.FindMark(IndicatorType.ReachPoint));
    }

    /// One mission ends at the place where the next one begins.
    [Fact]
    public void Thanks_come_before_the_next_mission_s_scene()
    {
        using var game = new RunningGame { Mission = "Below", Stage = 7 }.UntilPlay();
        var courier = new Courier(game);
        var story = game.Services.Get<MainQuestChainsProgressService>();
        var cutscenes = game.Services.Get<ICutsceneManager>();
        var before = story.GetCompletedMissionAmount();
        courier.WaitFor("The mission is complete", () => story.GetCompletedMissionAmount() > before, 60);
        game.Player.ReleaseAll();
        courier.Appear(Places.Get(new("ClockTower")).Position);
        for (var frame = 0; Scenes.Find<UnlockGadgetScreenView>() is not { SceneObject.IsActiveInScene: true }; frame++)
        {
            Assert.True(frame < 1200, "Nobody is thanked.");
            game.Update();
            Assert.False(cutscenes.IsPlaying, "The scene begins before the thanks.");
        }
        game.Update(180);
        game.Player.Press(Key.Escape);
        for (var frame = 0; frame < 600 && !cutscenes.IsPlaying; frame++)
            game.Update();
        Assert.True(cutscenes.IsPlaying);
        Assert.NoErrors(game.Errors);
    }

    /// The person who pays also offers new jobs.
    [Fact]
    public void Thanks_come_before_the_next_job_can_be_taken()
    {
        using var game = new RunningGame { Mission = "Figurehead", Stage = 5 }.UntilPlay();
        var courier = new Courier(game);
        var offers = game.Services.Get<IInteractableButtonsService>().ActiveButtons;
        var story = game.Services.Get<MainQuestChainsProgressService>();
        var before = story.GetCompletedMissionAmount();
        courier.TalkTo("OttisCounter");
        courier.WaitFor("The mission is complete", () => story.GetCompletedMissionAmount() > before, 60);
        for (var frame = 0; Scenes.Find<ClaimCashScreenView>() is not { SceneObject.IsActiveInScene: true }; frame++)
        {
            Assert.True(frame < 1200, "Nobody is thanked.");
            game.Update();
            Assert.Empty(offers);
        }
        courier.WaitFor("She has a job", () => offers.Count > 0);
        Assert.NoErrors(game.Errors);
    }

    /// Beside the fight for a camp, next to a counter with a shopkeeper, and where a gang stands in the street.
    [Fact]
    public void Whoever_is_beaten_elsewhere_wakes_in_peace_and_on_their_own_feet()
    {
        using var game = new RunningGame { Mission = "Heavy" }.UntilPlay();
        var courier = new Courier(game);
        var player = game.Services.Get<IPlayerProvider>();
        var camps = Assets.Load<CampMissionDatabase>("Settings/Camps").Camps.SelectMany(set => set.DatabaseEntities).ToList();
        var things = Scenes.FindAll<StandsAt>();
        foreach (var place in new[] { "WhiteGarden2", "BranchOffice2", "PointTaken", "LokKitchen", "BlanketHouse" })
        {
            courier.Appear(Places.Get(new(place)).Position + Vector3.UnitX * 20);
            player.Unit!.DeathHandler.ForceDeath();
            courier.WaitFor("The hero is up again", () => player.Unit is { State.IsDead: false, IsActive: true, Input.IsActive: true });
            game.Update(60);
            var at = courier.Position;
            var foes = game
                .Services.Get<IActiveEnemyProvider>()
                .AliveEnemies.Where(enemy => Vector3.Distance(enemy.Body.Position, at) < 20 && !Courier.IsOfTheStreet(enemy));
            Assert.NoErrors(foes.Select(foe => $"{place}: {foe.Stats.Preset.Id} at {foe.Body.Position:0}, the hero at {at:0}"));
            Assert.DoesNotContain(camps, camp => Vector3.Distance(camp.Config.Get(camp.Config.Stages[0].PositionId).Position, at) < 35);
            Assert.DoesNotContain(things, thing => thing.IsAlive && Vector3.Distance(thing.Transform.Position, at) < 1.5f);
            Assert.True(player.Unit!.State.IsOnGround);
        }
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void Whoever_is_beaten_below_deck_begins_again_below_deck()
    {
        using var game = new RunningGame { Mission = "ThePilot" }.UntilPlay();
        var courier = new Courier(game);
        courier.Appear(Places.Get(new("ClockTower")).Position);
        courier.WaitFor("The bridge", IsBelow);
        game.Update(120);
        game.Services.Get<IPlayerProvider>().Unit!.DeathHandler.ForceDeath();
        courier.WaitFor(
            "The hero is up again",
            () => game.Services.Get<IPlayerProvider>().Unit is { State.IsDead: false, IsActive: true, Input.IsActive: true },
            meanwhile: () =>
            {
                if (Clock.Frame % 30 == 0)
                    game.Player.Press("Interaction");
            }
        );
        game.Update(120);
        Assert.True(IsBelow(), $"The hero is at {courier.Position}.");
        Assert.NoErrors(game.Errors);

        bool IsBelow() => Vector3.Distance(courier.Position, Places.Get(new("PilotHouse")).Position) < 40;
    }

    private RunningGame Start()
    {
        var game = new RunningGame(new FileValues(_file)).UntilLogin();
        game.Update(60);
        return game;
    }

    internal static void Wait(RunningGame game, Task task, string what = "It")
    {
        for (var frame = 0; !task.IsCompleted && frame < 600; frame++)
            game.Update();
        Assert.True(
            task.IsCompletedSuccessfully,
            task.Exception?.ToString()
                ?? $"{what} takes more than ten seconds. {game.Services.Get<IViewNavigationTrackingService>().CurrentViewName} {string.Join('\n', game.Errors)}"
        );
    }

    internal static T Wait<T>(RunningGame game, Task<T> task, string what = "It")
    {
        Wait(game, (Task)task, what);
        return task.Result;
    }
}
