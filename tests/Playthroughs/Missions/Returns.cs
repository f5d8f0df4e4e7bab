using Korrin.Missions;
using Korrin.ProvingGround;
using Korrin.Tests.Start;

namespace Korrin.Playthroughs.Missions;

/// After a defeat, a new try or a restart, the player continues with the lost task, close to it.
public sealed class Returns
{
    /// Metres within which a task is visible without a mark.
    private const float Near = 100;

    public static TheoryData<string> Missions =>
        [
            .. Directory
                .GetFiles(Path.Combine(Lab.AssetsFolder, "Missions/Main"))
                .Select(file => Path.GetFileNameWithoutExtension(file))
                .Order(),
        ];

    [Theory]
    [MemberData(nameof(Missions))]
    public void Every_stage_goes_on_after_a_fall_and_a_new_try(string name)
    {
        using var game = new RunningGame { Mission = name }.UntilPlay();
        var player = game.Services.Get<IPlayerProvider>();
        var progress = game.Services.Get<MainQuestChainsProgressService>();
        var mission = Assets.Load<MissionConfig>("Missions/Main/" + name);
        var story = game.State.MainQuestSetProgress;
        var before = progress.GetCompletedMissionAmount();
        var faults = new List<string>();
        for (var stage = 0; stage < mission.Stages.Count; stage++)
        {
            Look("a new try", () => game.Services.Get<IMissionRestartService>().InitiateRestart());
            Look("a fall", () => player.Unit!.DeathHandler.ForceDeath(), 240);

            void Look(string after, Action lose, int lasts = 150)
            {
                LeaveWindow(game);
                var chain = story.MissionChainSetProgress.Single();
                story.AcceptedMissionChainId = chain.ChainId;
                chain.CompletedMissionsAmount = before;
                chain.MissionProgress = new() { StagesCompleted = stage };
                lose();
                game.Update(lasts);
                if (progress.GetCompletedMissionAmount() > before)
                    return; // that was the last of it
                if (FindFault(game, mission, stage) is { } fault)
                    faults.Add($"{name} {stage} {mission.Stages[stage].GetType().Name} after {after}: {fault}");
            }
        }
        Assert.NoErrors(faults.Concat(game.Errors));
    }

    [Theory]
    [MemberData(nameof(Missions))]
    public void Every_stage_goes_on_another_day(string name)
    {
        var faults = new List<string>();
        var before = 0;
        var stages = 1;
        for (var stage = 0; stage < stages; stage++)
        {
            using var game = new RunningGame { Mission = name, Stage = stage }.UntilPlay();
            var mission = Assets.Load<MissionConfig>("Missions/Main/" + name);
            stages = mission.Stages.Count;
            var completed = game.Services.Get<MainQuestChainsProgressService>().GetCompletedMissionAmount();
            if (stage == 0)
                before = completed;
            if (stage == 0 || mission.FindStage(stage) < stage)
                continue; // begins where another one does
            if (completed == before && FindFault(game, mission, stage) is { } fault)
                faults.Add($"{name} {stage} {mission.Stages[stage].GetType().Name}: {fault}");
            faults.AddRange(game.Errors);
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public void Nobody_strikes_whoever_wakes_before_their_first_step()
    {
        using var game = new RunningGame { Mission = "Dibs", Stage = 4 }.UntilPlay();
        var player = game.Services.Get<IPlayerProvider>();
        var courier = new Courier(game);
        player.Unit!.DeathHandler.ForceDeath();
        game.Update(60);
        courier.WaitFor("The hero wakes", () => player.Unit is { State.IsDead: false, IsActive: true });
        game.Update(60 * 7);
        Assert.Equal((false, 1), (player.Unit!.State.IsDead, player.Unit.State.HealthNormalized));
        Assert.Contains(game.Services.Get<IActiveEnemyProvider>().AliveEnemies, enemy => enemy.DistanceBetweenCenters(player.Unit) < 30);
        courier.WaitFor("The enemies don't wait for ever", () => player.Unit.State.HealthNormalized < 1, 20);
        Assert.NoErrors(game.Errors);
    }

    /// If the game is restarted during the Pilot's speech, the speech begins again.
    [Fact]
    public void Whoever_began_some_stages_back_still_has_the_lost_fight_before_them()
    {
        using var game = new RunningGame { Mission = "ThePilot", Stage = 2 }.UntilPlay();
        var enemies = game.Services.Get<IActiveEnemyProvider>();
        for (var fall = 0; fall < 2; fall++)
        {
            new Courier(game).WaitFor(
                "The Pilot",
                () => enemies.AliveEnemies.Any(enemy => enemy.HasAttribute(UnitAttributesUtility.Boss)),
                20
            );
            game.Services.Get<IPlayerProvider>().Unit!.DeathHandler.ForceDeath();
            game.Update(240);
        }
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void What_was_taken_from_the_hoard_is_gone_for_the_next_try()
    {
        using var game = new RunningGame { Mission = "Figurehead", Stage = 3 }.UntilPlay();
        game.Update(180); // the hour changes in the dark
        var hoard = game.Services.Get<IPlayerProvider>().Unit!.Body.Position;
        Assert.NotEqual(0, Take());
        game.Services.Get<IMissionRestartService>().InitiateRestart();
        Assert.Equal(0, Take());

        int Take()
        {
            var cash = game.State.Inventory.Cash.Amount;
            game.Update(180);
            game.Services.Get<IPlayerProvider>().Unit!.Body.Transform.Position = hoard + Vector3.Forward * -4;
            game.Update(300);
            return game.State.Inventory.Cash.Amount - cash;
        }
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void A_friend_who_was_beaten_in_a_mission_comes_back()
    {
        using var game = new RunningGame { Mission = "Below", Stage = 2 }.UntilPlay();
        var companions = game.Services.Get<ICompanionsManager>();
        var friends = companions.Companions.ToArray();
        Assert.Equal(2, friends.Length);
        friends[0].DeathHandler.ForceDeath();
        game.Update(700);
        Assert.Equal(2, companions.Companions.Count(friend => friend is { IsExist: true, State.IsDead: false }));
        Assert.NoErrors(game.Errors);
    }

    /// A defeat cancels the task, but it can be taken again.
    [Fact]
    public void Every_favour_and_job_goes_on_after_a_new_try_and_may_be_taken_again_after_a_fall()
    {
        using var game = new RunningGame { Mission = "Heave" }.UntilPlay();
        game.Update(300); // until the first offers are out
        var service = game.Services.Get<ISideQuestService>();
        var player = game.Services.Get<IPlayerProvider>();
        var points = game.Services.Get<IPointsOfInterestStorage>();
        var home = player.Unit!.Body.Position;
        var all = game.State.SideQuestSetProgress;
        var faults = new List<string>();
        foreach (var chain in game.Services.Get<ISideQuestChainsDatabase>().GetAllChains())
        {
            for (var done = 0; done < chain.Missions.Count; done++)
            {
                var entry = chain.Missions[done];
                if (entry.LaunchMethod is not WaitForMissionChainTriggeredMethodConfig)
                    continue;
                Take("at first");
                if (Clock.Scale > 0) // else an offer wants an answer first
                    game.Services.Get<SideQuestsController>().BeginAgain();
                game.Update(240);
                if (!service.HasAcceptedMission() || !points.GetAll().OfType<MissionPointOfInterest>().Any())
                    faults.Add($"{entry.MissionConfig.Path} does not begin again: taken is {service.HasAcceptedMission()}");
                game.Services.Get<IMissionRestartService>().InitiateRestart();
                game.Update(150);
                if (service.HasAcceptedMission() == entry.UnacceptAfterFail)
                    faults.Add($"{entry.MissionConfig.Path} after a new try: taken is {service.HasAcceptedMission()}");
                if (entry.UnacceptAfterFail)
                    Take("after a new try");
                LeaveWindow(game);
                player.Unit!.DeathHandler.ForceDeath();
                game.Update(300);
                if (service.HasAcceptedMission())
                    faults.Add($"{entry.MissionConfig.Path} is kept after a fall");
                Take("after a fall");
                game.Services.Get<SideQuestChainsProgressService>().UnacceptCurrentChain();
                game.Services.Get<IMissionRestartService>().InitiateRestart();
                game.Update(150);

                void Take(string when)
                {
                    var start = entry.MissionConfig.Stages[0].PositionId;
                    player.Unit!.Body.Transform.Position = start.IsNone() ? home : entry.MissionConfig.Get(start).Position + Vector3.Up;
                    if (all.MissionChainSetProgress.Find(progress => progress.ChainId == chain.ChainId) is { } progress)
                        progress.CompletedMissionsAmount = done;
                    game.Services.Get<ITriggerService>().Trigger(chain.ChainId);
                    game.Update(120);
                    if (!service.HasAcceptedMission())
                        faults.Add($"{entry.MissionConfig.Path} can't be taken {when}");
                    else if (!points.GetAll().OfType<MissionPointOfInterest>().Any())
                        faults.Add($"{entry.MissionConfig.Path} has no mark {when}");
                }
            }
        }
        Assert.NoErrors(faults.Concat(game.Errors));
    }

    [Fact]
    public void Whoever_begins_a_job_again_stands_where_he_took_it_and_the_story_leaves_him_there()
    {
        using var game = new RunningGame { Mission = "Heavy" }.UntilPlay();
        game.Update(300); // until the first offers are out
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var plaza = Places.Get(new("PaperclipPlaza")).Position;
        hero.Body.Transform.Position = plaza + Vector3.Up * 0.2f;
        game.Update(30);
        game.Services.Get<ITriggerService>().Trigger(game.Services.SkipJobsTo(new("Express"))!);
        game.Update(180);
        hero.Body.Transform.Position = Places.Get(new("MarketHall")).Position + Vector3.Up;
        game.Update(60);
        game.Player.Press("OpenSettings");
        game.Update(30);
        game.Services.Get<IWindowModelsFactory>().Build<SettingsPopupViewModel>(asSingle: true).RestartMission.Execute();
        game.Update(300);
        Assert.Equal(
            (true, true),
            (
                game.Services.Get<ISideQuestService>().HasAcceptedMission(),
                game.Services.Get<IWorldCollectablesProgressService>().IsCarried(new("Parcel"))
            )
        );
        Assert.InRange(Vector3.Distance(hero.Body.Position, plaza), 0, 3);
        Assert.NoErrors(game.Errors);
    }

    /// The job is about to take the hero below deck.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_job_that_is_broken_off_on_the_way_to_its_next_part_is_over(bool beginsAgain)
    {
        using var game = new RunningGame { Mission = "Heavy" }.UntilPlay();
        game.Update(300); // until the first offers are out
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var jobs = game.Services.Get<ISideQuestService>();
        var chain = game.Services.SkipJobsTo(new("LeftLuggage"))!;
        var home = hero.Body.Position;
        game.Services.Get<ITriggerService>().Trigger(chain);
        game.Update(60);
        hero.Body.Transform.Position = Assets.Load<MissionConfig>("Missions/Jobs/LeftLuggage").Get(new("Hatch")).Position;
        for (var i = 0; i < 600 && hero.IsActive; i++)
            game.Update();
        if (beginsAgain)
            game.Services.Get<SideQuestsController>().BeginAgain();
        else
            game.Services.Get<SideQuestsController>().PutOff();
        game.Update(300);
        Assert.Equal(beginsAgain, jobs.HasAcceptedMission());
        if (beginsAgain)
            Assert.InRange(Vector3.Distance(hero.Body.Position, home), 0, 3);
        else
            game.Services.Get<ITriggerService>().Trigger(chain);
        game.Update(60);
        Assert.True(jobs.HasAcceptedMission());
        Assert.NoErrors(game.Errors);
    }

    [Theory]
    [InlineData("ThePilot", 0)]
    [InlineData("Heavy", 1)] // a fight at the other end of the city
    [InlineData("Heavy", 2)] // a way there
    [InlineData("Heavy", 1, "camp")]
    [InlineData("AFavourFirst", 1, "job")]
    [InlineData("ThePilot", 0, null, "JadeRoofs")] // a terrace above the streets
    public void Another_day_begins_where_the_last_one_ended(
        string mission,
        int stage,
        string? meanwhile = null,
        string at = "PaperclipPlaza"
    )
    {
        var values = new MemoryValues();
        var place = Places.Get(new(at)).Position;
        using (var game = new RunningGame(values) { Mission = mission, Stage = stage }.UntilPlay())
        {
            game.Update(60);
            if (meanwhile == "camp")
                FightForCamp(game);
            if (meanwhile == "job")
                game.Services.Get<ITriggerService>().Trigger(game.Services.SkipJobsTo(new("Express"))!);
            game.Services.Get<IPlayerProvider>().Unit!.Body.Transform.Position = place + Vector3.Up;
            game.Update(600); // until the camp is given up
        }
        using var next = new RunningGame(values).UntilPlay();
        Assert.InRange(Vector3.Distance(next.Services.Get<IPlayerProvider>().Unit!.Body.Position, place), 0, 3);

        static void FightForCamp(RunningGame game)
        {
            var hero = game.Services.Get<IPlayerProvider>().Unit!;
            var camp = game.Services.Get<IPointsOfInterestStorage>().GetAll().OfType<CampPointOfInterest>().First();
            hero.Body.Transform.Position = camp.PositionProvider.Position + Vector3.Up;
            game.Update(240);
            Assert.Contains(game.Services.Get<IActiveEnemyProvider>().AliveEnemies, enemy => enemy.DistanceBetweenCenters(hero) < 30);
        }
    }

    [Fact]
    public void Whoever_has_seen_the_story_s_end_goes_on_where_he_was()
    {
        var values = new MemoryValues();
        var pier = Places.Get(new("PierEnd")).Position;
        using (var game = new RunningGame(values) { Mission = "SupperAtSeven", Stage = 7 }.UntilPlay())
        {
            var story = game.Services.Get<IMainQuestService>();
            for (var update = 0; story.HasAcceptedMission(); update++)
            {
                Assert.True(update < 1800, "The story does not end.");
                game.Update();
            }
            game.Services.Get<IPlayerProvider>().Unit!.Body.Transform.Position = pier + Vector3.Up * 0.2f;
            game.Update(300);
        }
        using var next = new RunningGame(values).UntilPlay();
        Assert.Equal(0, Vector3.Distance(next.Services.Get<IPlayerProvider>().Unit!.Body.Position, pier), 3f);
    }

    [Fact]
    public void A_camp_that_was_left_stands_there_another_day()
    {
        var values = new MemoryValues();
        var office = Places.Get(new("BranchOffice3")).Position;
        using (var game = new RunningGame(values) { Mission = "ThePilot" }.UntilPlay())
        {
            game.Services.Get<IPlayerProvider>().Unit!.Body.Transform.Position = office + Vector3.Up;
            game.Update(180);
        }
        using var next = new RunningGame(values).UntilPlay();
        Assert.Contains(
            next.Services.Get<IPointsOfInterestStorage>().GetAll().OfType<CampPointOfInterest>(),
            camp => Vector3.Distance(camp.PositionProvider.Position, office) < 30
        );
    }

    [Fact]
    public void Who_has_lost_the_race_is_told_to_land_and_then_may_go_where_he_likes_and_finds_it_again()
    {
        using var game = new RunningGame { Mission = "LoseNicely", Stage = 1 }.UntilPlay();
        var player = game.Services.Get<IPlayerProvider>();
        var tower = Places.Get(new("ClockTower")).Position;
        var market = Places.Get(new("MarketHall")).Position;
        var news = game.Services.Get<IWindowProvider>().GetPopup<HintsPopupViewModel>(asSingle: true).GlobalHints;
        var cards = Scenes.Find<HeroSquadView>()!.Canvas;
        game.Update(600);
        Assert.Equal((true, false), (IsRacing(), cards.IsOn));
        new Courier(game).WaitFor("The way out", () => news.Any(line => line.LabelLocalizationId.Value == "mission/FailedRaceLost"), 110);
        game.Update(600);
        Assert.Equal((true, false), (IsRacing(), cards.IsOn));

        player.Unit!.State.Attributes.TryRemove(UnitAttributesUtility.FloatInAir);
        game.Update(180); // for two seconds he may get on again
        Assert.True(cards.IsOn);
        player.Unit!.Body.Transform.Position = market + Vector3.Up;
        game.Update(600);
        Assert.InRange(Vector3.Distance(player.Unit!.Body.Position, market), 0, 3);
        Assert.Contains(
            game.Services.Get<IPointsOfInterestStorage>().GetAll().OfType<MissionPointOfInterest>(),
            mark => Vector3.Distance(mark.PositionProvider.Position, tower) < 3
        );
        var task = game.Services.Get<IWindowProvider>().GetPopup<ProgressBarPopupViewModel>(asSingle: true).HeaderId;
        Assert.Equal("task/MeetSaffi", task.Value);

        player.Unit.Body.Transform.Position = tower + Vector3.Up;
        game.Update(600);
        Assert.Equal((true, "task/WinRace"), (IsRacing(), task.Value));
        Assert.NoErrors(game.Errors);

        bool IsRacing() => player.Unit!.HasAttribute(UnitAttributesUtility.FloatInAir);
    }

    [Fact]
    public void The_loose_rope_lies_beside_the_wheel_for_whoever_comes_back_to_tie_it_and_is_gone_after_that()
    {
        using var game = new RunningGame { Mission = "Below", Stage = 4 }.UntilPlay();
        var rope = Assert.Single(Scenes.FindAll<Figure>(), figure => figure.SceneObject.Name == "LooseRope").SceneObject;
        var courier = new Courier(game);
        courier.TieKnot();
        courier.WaitFor("The knot is shown", () => game.Services.Get<WatchedScenes>().IsTalk, 20);
        Assert.False(rope is { IsAlive: true, IsActiveInScene: true });
        Assert.NoErrors(game.Errors);
    }

    /// The pilot who stands at the wheel in a scene must be gone when the one for the fight appears.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void There_is_one_pilot_however_one_comes_to_the_fight(bool isSkipped)
    {
        var values = new MemoryValues();
        using (var game = new RunningGame(values) { Mission = "ThePilot" }.UntilPlay())
        {
            var courier = new Courier(game);
            courier.Appear(Places.Get(new("ClockTower")).Position);
            if (isSkipped)
                courier.SkipCutscene();
            Meet(game, "at first");
            game.Player.Press("NextHero");
            Meet(game, "with another hero");
            game.Services.Get<IMissionRestartService>().InitiateRestart();
            Meet(game, "after a new try");
            game.Services.Get<IPlayerProvider>().Unit!.DeathHandler.ForceDeath();
            game.Update(900);
            Meet(game, "after a fall");
        }
        using var next = new RunningGame(values).UntilPlay();
        Meet(next, "another day");

        static void Meet(RunningGame game, string when)
        {
            var enemies = game.Services.Get<IActiveEnemyProvider>();
            game.Update(60);
            new Courier(game).WaitFor($"The pilot {when}", () => enemies.AliveEnemies.Any(IsPilot), 90);
            game.Update(30);
            var pilots = Scenes.FindAll<Figure>().Count(figure => Path.GetFileName(figure.Costume.Path) == "Zezizer");
            Assert.True(pilots == 1, $"{pilots} pilots {when}");
        }

        static bool IsPilot(IUnit enemy) => enemy.HasAttribute(UnitAttributesUtility.Boss);
    }

    /// Also if an earlier version has forgotten the job, but not its parcel.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_left_in_the_middle_of_a_job_comes_back_with_empty_hands_and_is_told(bool isForgotten)
    {
        var values = new MemoryValues();
        using (var game = new RunningGame(values) { Mission = "Heavy" }.UntilPlay())
        {
            game.Update(300); // until the first offers are out
            game.Services.Get<ITriggerService>().Trigger(game.Services.SkipJobsTo(new("Express"))!);
            game.Update(180);
            Assert.True(IsCarried(game));
            if (isForgotten)
                game.Services.Get<SideQuestChainsProgressService>().UnacceptCurrentChain();
        }
        using var next = new RunningGame(values).UntilPlay();
        Assert.False(IsCarried(next));
        var told = Texts.Get("mission/FailedGivenUp");
        for (var i = 0; i < 600 && !IsTold(); i++)
            next.Update();
        Assert.True(IsTold());

        static bool IsCarried(RunningGame game) => game.Services.Get<IWorldCollectablesProgressService>().IsCarried(new("Parcel"));
        bool IsTold() => Scenes.FindAll<Label>().Any(label => label.Text == told);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_left_during_the_throw_or_the_last_words_of_a_job_is_paid_the_next_time(bool isInAir)
    {
        var values = new MemoryValues();
        int cash;
        int deeds;
        using (var game = new RunningGame(values) { Mission = "Heavy" }.UntilPlay())
        {
            game.Update(300); // until the first offers are out
            var courier = new Courier(game);
            game.Services.Get<ITriggerService>().Trigger(game.Services.SkipJobsTo(new("ParcelKitehouse"))!);
            courier.ComeToDelivery();
            var things = game.Services.Get<IWorldCollectablesProgressService>();
            courier.WaitFor("The throw", () => !things.IsCarried(new("Parcel")));
            Assert.NotNull(courier.FindMark(IndicatorType.Delivery));
            if (!isInAir)
            {
                courier.WaitFor("They talk", () => courier.FindMark(IndicatorType.Delivery) is null);
                game.Update(30);
            }
            Assert.True(game.Services.Get<ISideQuestService>().HasAcceptedMission());
            cash = game.State.Inventory.Cash.Amount;
            deeds = game.State.InternalStats.ActivityAmount;
        }
        using var next = new RunningGame(values).UntilPlay();
        next.Update(600);
        Assert.False(next.Services.Get<ISideQuestService>().HasAcceptedMission());
        Assert.Equal((cash + 450, deeds + 1), (next.State.Inventory.Cash.Amount, next.State.InternalStats.ActivityAmount));
        Assert.NoErrors(next.Errors);
    }

    /// Nobody falls behind a window that pauses the game.
    private static void LeaveWindow(RunningGame game)
    {
        if (Clock.Scale == 0)
            game.Services.Get<IUINavigator>().Show<BattleScreenViewModel>();
    }

    /// Checks that this stage or a later one moves or leads the hero to the right place.
    private static string? FindFault(RunningGame game, MissionConfig mission, int stage)
    {
        var config = mission.Stages[stage];
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var now = game.State.MainQuestSetProgress.MissionChainSetProgress.Single().MissionProgress.StagesCompleted;
        var marks = game
            .Services.Get<IPointsOfInterestStorage>()
            .GetAll()
            .OfType<MissionPointOfInterest>()
            .Select(mark => mark.PositionProvider.Position)
            .ToList();
        var isLed =
            now != stage
            || config.PositionId.IsNone()
            || config is PlayCutsceneConfig && game.Services.Get<WatchedScenes>().IsWatching // a film takes him along
            || mission.Get(config.PositionId).Position is var goal
                && (Vector3.Distance(goal, hero.Body.Position) < Near || marks.Exists(mark => Vector3.Distance(mark, goal) < 8));
        return now >= mission.FindStage(stage) && !hero.State.IsDead && isLed
            ? null
            : $"goes on with {now}, the hero is at {hero.Body.Position:0}, marks {string.Join(", ", marks.Select(mark => $"{mark:0}"))}";
    }
}
