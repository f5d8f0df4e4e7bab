using Korrin.Missions;
using Korrin.Playthroughs.Pairs;
using Korrin.Scenarios;
using Korrin.Tests.Start;

namespace Korrin.Playthroughs.Missions;

/// All tasks beside the story.
public sealed class SideRoads
{
    [Fact]
    public void Guides_lead_to_what_is_hidden()
    {
        using var game = new RunningGame { Mission = "LoseNicely" }.UntilPlay();
        var courier = new Courier(game) { IsLearnt = true };
        var solved = game.Services.Get<IRiddlesProgressService>().CompletedRiddles;

        var start = Assets.Load<MissionConfig>("Missions/Riddles/FollowThatNewt").Get(new("Pond")).Position;
        courier.Appear(start);
        var newt = courier.FindGuide();
        // If the player runs away, the newt waits at its first place.
        courier.WaitFor("It goes", () => Vector3.Distance(newt.Position, start) > 5, 20, () => courier.Steer(newt.Position));
        Assert.True(IsMarked());
        courier.Appear(Places.Get(new("PaperclipPlaza")).Position);
        Assert.True(Vector3.Distance(newt.Position, start) < 1, $"It waits at {newt.Position}.");
        Assert.False(IsMarked());
        courier.Appear(start);
        courier.WaitFor("The newt's secret", () => solved.Contains(new("FollowThatNewt")), 90, () => courier.Follow(newt));
        Assert.True(newt.IsAlive, "The player may quit while the thing rises.");

        foreach (var (riddle, begin) in new[] { ("AMarbleWithPlans", "Foot"), ("TheBenchGoesHome", "Gong"), ("OneRoomTooMany", "Corner") })
        {
            // This riddle is available only after the whole deck plan is known.
            if (riddle == "OneRoomTooMany")
                game.Services.Get<ITriggerService>().Trigger("DeckPlanComplete");
            courier.Appear(Assets.Load<MissionConfig>($"Missions/Riddles/{riddle}").Get(new(begin)).Position);
            var guide = courier.FindGuide();
            courier.WaitFor(riddle, () => solved.Contains(new(riddle)), 120, () => courier.Follow(guide));
        }

        Play(
            game,
            courier,
            "Side/TheLadle",
            ((FindObjectStageConfig)Assets.Load<MissionConfig>("Missions/Side/TheLadle").Stages[0]).StartPoint,
            () =>
            {
                var guide = courier.FindGuide();
                courier.WaitFor("The ladle leads somewhere", () => !guide.IsAlive, 120, () => courier.Follow(guide));
            }
        );
        Assert.NoErrors(game.Errors);

        bool IsMarked() =>
            game
                .Services.Get<IPointsOfInterestStorage>()
                .GetAll()
                .Any(point => Vector3.Distance(point.PositionProvider.Position, newt.Position) < 2);
    }

    [Fact]
    public void The_sweeper_leads_to_what_is_in_her_way()
    {
        using var game = new RunningGame { Mission = "LoseNicely" }.UntilPlay();
        var courier = new Courier(game) { IsLearnt = true };
        var solved = game.Services.Get<IRiddlesProgressService>().CompletedRiddles;
        AbstractUnit? FindSweeper() =>
            Scenes.FindAll<AbstractUnit>().FirstOrDefault(unit => unit.Stats.Preset.Id == new UnitId("SweeperOnHerRound"));

        courier.Appear(Places.Get(new("LadderHouse")).Position);
        courier.WaitFor("The sweeper", () => FindSweeper() is not null, 10);
        // She has a round to do, and goes after nobody.
        courier.Appear(Places.Get(new("PaperclipPlaza")).Position);
        courier.WaitFor("She goes", () => FindSweeper() is null, 10);
        courier.Appear(Places.Get(new("LadderHouse")).Position);
        courier.WaitFor("The sweeper again", () => FindSweeper() is not null, 10);
        var guide = FindSweeper()!.Body.Transform;
        var rewards = game.Services.Get<IRewardSpawner>();
        courier.WaitFor("What is in her way", () => rewards.IsTaken("ACleanCircle/Chest"), 90, () => courier.Follow(guide));
        game.Update(3);
        Assert.Contains(new("ACleanCircle"), solved); // the player may quit during the last words
        game.Update(300);
        Assert.Single(solved);
        Assert.NoErrors(game.Errors);
    }

    /// The straight way to the fight leads through the camp.
    [Fact]
    public void A_camp_gives_way_to_the_story_s_fight_beside_it()
    {
        using var game = new RunningGame { Mission = "Heavy" }.UntilPlay();
        var courier = new Courier(game);
        var enemies = game.Services.Get<IActiveEnemyProvider>();
        var story = game.Services.Get<IMainQuestService>();
        var camp = Places.Get(new("Boathouse1")).Position;
        bool IsCampFought() => enemies.ActiveEnemy.Any(enemy => enemy.EnemyGroup == new EnemyGroupId("Camp") && !enemy.Unit.State.IsDead);

        courier.Appear(camp);
        courier.WaitFor("The camp's fight", IsCampFought);
        courier.Appear(Places.Get(new("HarbourGate")).Position);
        courier.WaitFor("The story's fight is near", () => story.FightPlace is not null);
        courier.WaitFor("The camp's gang goes", () => !IsCampFought(), 5);
        courier.Appear(camp);
        game.Update(300);
        Assert.False(IsCampFought());
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void Whoever_is_sent_somewhere_finds_room_there()
    {
        using var game = new RunningGame { Mission = "Uphill" }.UntilPlay();
        var walls = new Collider[8];
        var walled =
            from chain in Assets.Load<SideQuestsDatabase>("Settings/SideQuests").MissionChains
            from job in chain.Missions
            from point in job.MissionConfig.Points
            where
                Physics.Overlap(
                    Shape.Sphere(0.3f),
                    new(point.InWorld().Position + Vector3.Up, Quaternion.Identity),
                    new HitFilter(Layers.Of("stage", "Environment")),
                    walls
                ) > 0
            select $"{job.MissionConfig.MissionId}: {point.Id} is inside of {walls[0].SceneObject.Name}";
        Assert.Empty(walled.Distinct());
    }

    [Fact]
    public void Street_jobs_take_a_sneak_an_acrobat_and_a_sprinter()
    {
        using var game = new RunningGame { Mission = "Uphill" }.UntilPlay();
        var courier = new Courier(game) { IsLearnt = true };
        Play(
            game,
            courier,
            "Jobs/ReturnToSender",
            new("Doorstep"),
            () =>
            {
                IUnit? Sender() => Scenes.FindAll<Unit>().Find(unit => unit.Stats.Preset.Id.ToString() == "Sender");
                courier.WaitFor(
                    "The sender comes home",
                    () => courier.FindMark(IndicatorType.Delivery) is not null,
                    120,
                    () =>
                    {
                        if (Sender() is { } sender && Vector3.Distance(sender.Body.Position, courier.Position) > 9)
                            courier.Steer(sender.Body.Position);
                        else
                            game.Player.Move(Vector2.Zero);
                    }
                );
                courier.FollowMark(IndicatorType.Delivery, 3);
            }
        );
        Play(
            game,
            courier,
            "Jobs/NoFeet",
            new("Start"),
            () =>
            {
                RaceCheckpointController? Next() =>
                    Scenes.FindAll<RaceCheckpointController>().Find(next => next.State == CheckpointState.ReadyToCollect);
                courier.WaitFor("The first ring", () => Next() is not null, 20);
                courier.WaitFor("The last ring on threads", () => Next() is null, 40, () => courier.Swing(Next()!.Transform.Position));
                game.Player.ReleaseAll();
            }
        );
        Play(
            game,
            courier,
            "Jobs/Express",
            new("Door1"),
            () =>
            {
                for (var i = 0; i < 5; i++)
                {
                    courier.ComeToDelivery();
                    game.Update(90);
                }
            }
        );
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void Whoever_walks_away_from_a_job_is_free_and_whoever_starts_over_is_not()
    {
        using var game = new RunningGame { Mission = "Uphill" }.UntilPlay();
        var courier = new Courier(game);
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var start = default(Vector3);
        var isOver = false;

        Begin("Jobs/ReturnToSender", new("Doorstep"));
        courier.WaitFor("He sneaks", () => hero.HasAttribute(UnitAttributesUtility.ChasingEnemy));
        WalkAway();
        Assert.False(hero.HasAttribute(UnitAttributesUtility.ChasingEnemy));

        // The rings exist already before the countdown.
        Begin("Jobs/NoFeet", new("Start"));
        courier.WaitFor("The rings", () => Scenes.FindAll<RaceCheckpointController>().Count > 0);
        WalkAway();
        Assert.Empty(Scenes.FindAll<RaceCheckpointController>());

        Begin("Jobs/NoFeet", new("Start"));
        courier.WaitFor("The first ring", () => FindRing() is not null);
        courier.Appear(start + Vector3.UnitZ * 30);
        game.Player.Press(Key.K);
        courier.WaitFor("From the top", () => Vector3.Distance(courier.Position, start) < 3, 5);
        courier.WaitFor("The first ring again", () => FindRing() is not null);
        Assert.False(isOver);
        WalkAway();
        Assert.NoErrors(game.Errors);

        void Begin(string mission, PositionId at)
        {
            var config = Assets.Load<MissionConfig>("Missions/" + mission);
            var run = game.Services.Get<IMissionWrapperFactory>().CreateMission(GameplayActivityType.SideQuests, config);
            isOver = false;
            run.OnResponseHandled += response => isOver = !response.IsSuccess;
            courier.Appear(start = config.Get(at).Position);
            run.RestartAsync().Forget();
        }

        void WalkAway()
        {
            courier.Appear(Places.Get(new("MarketHall")).Position);
            courier.WaitFor("It is given up", () => isOver, 10);
            game.Update(30);
        }

        RaceCheckpointController? FindRing() =>
            Scenes.FindAll<RaceCheckpointController>().Find(next => next.State == CheckpointState.ReadyToCollect);
    }

    [Theory]
    [InlineData("NoFeet", "Start", "RestartTimeLeft")]
    [InlineData("BestOfThree", "Saffi", "RaceLost")]
    public void Whoever_stands_still_in_a_race_sees_no_progress_but_the_last_seconds_and_why_it_begins_again(
        string race,
        string start,
        string reason
    )
    {
        using var game = new RunningGame { Mission = "Dibs" }.UntilPlay();
        var courier = new Courier(game);
        var windows = game.Services.Get<IWindowProvider>();
        var clock = windows.GetPopup<TimerPopupViewModel>(asSingle: true);
        var news = windows.GetPopup<HintsPopupViewModel>(asSingle: true).GlobalHints;
        var config = Assets.Load<MissionConfig>("Missions/Jobs/" + race);
        courier.Appear(config.Get(new(start)).Position);
        game.Services.Get<IMissionWrapperFactory>().CreateMission(GameplayActivityType.SideQuests, config).RestartAsync().Forget();

        courier.WaitFor("The last seconds", () => clock.IsActive.Value, 130);
        Assert.InRange(clock.Time.Value, 9, 10);
        var task = windows.GetPopup<ProgressBarPopupViewModel>(asSingle: true);
        Assert.True(task.IsClockEnabled.Value || task.Progress.Value < 0.1f, $"The task is done by {task.Progress.Value:0.0}.");
        game.Update(2);
        Assert.False(clock.IsChallengeTimerActive.Value || task.ProgressText.Value.Contains(':'), "A second clock tells another time.");
        courier.WaitFor("The reason", () => news.Any(line => line.LabelLocalizationId.Value == "mission/Failed" + reason), 11);
        game.Update(10);

        Assert.False(clock.IsActive.Value);
        Assert.NoErrors(game.Errors);
    }

    /// The sender waits at the place to which the story wants something brought.
    [Fact]
    public void Whoever_sneaks_after_somebody_still_does_after_a_talk_of_the_story()
    {
        using var game = new RunningGame { Mission = "Uphill", Stage = 3 }.UntilPlay();
        var courier = new Courier(game);
        var story = game.Services.Get<MainQuestChainsProgressService>();
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        game.Services.Get<ITriggerService>().Trigger(game.Services.SkipJobsTo(new("ReturnToSender"))!);
        courier.WaitFor("A job", game.Services.Get<ISideQuestService>().HasAcceptedMission);
        courier.ComeToDelivery();
        courier.WaitFor("The story's talk is over", () => story.GetCompletedMissionAmount() == 2);
        courier.WaitFor("The sender sets off", () => hero.HasAttribute(UnitAttributesUtility.ChasingEnemy));
        Assert.True(hero.HasAttribute(UnitAttributesUtility.DisableSkills), "He can strike the sender.");
        Assert.NoErrors(game.Errors);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_is_beaten_or_restarts_the_story_hears_that_the_job_is_off(bool isBeaten)
    {
        using var game = new RunningGame { Mission = "Dibs" }.UntilPlay();
        var courier = new Courier(game);
        var jobs = game.Services.Get<ISideQuestService>();
        var news = game.Services.Get<IWindowProvider>().GetPopup<HintsPopupViewModel>(asSingle: true).GlobalHints;
        game.Services.Get<ITriggerService>().Trigger(new MissionChainId("SpecialDelivery"));
        courier.WaitFor("A job", jobs.HasAcceptedMission);
        game.Update(60);

        if (isBeaten)
            game.Services.Get<ISignalObserver>().Fire(new RevivePlayerFailSignal());
        else
            game.Services.Get<IMissionRestartService>().InitiateRestart();

        courier.WaitFor("It is told", () => news.Any(IsLoss));
        Assert.False(jobs.HasAcceptedMission());

        game.Services.Get<ITriggerService>().Trigger(new MissionChainId("SpecialDelivery"));
        game.Update(120);
        Assert.True(jobs.HasAcceptedMission());
        Assert.DoesNotContain(news, IsLoss);

        static bool IsLoss(GlobalHintViewModel line) => line.LabelLocalizationId.Value == "mission/FailedGivenUp";
    }

    [Fact]
    public void Whoever_is_too_late_hears_where_to_ask_again_and_has_empty_hands()
    {
        using var game = new RunningGame { Mission = "Heavy" }.UntilPlay();
        var courier = new Courier(game);
        var jobs = game.Services.Get<ISideQuestService>();
        var things = game.Services.Get<IWorldCollectablesProgressService>();
        var news = game.Services.Get<IWindowProvider>().GetPopup<HintsPopupViewModel>(asSingle: true).GlobalHints;
        game.Update(300); // until the first offers are out
        game.Services.Get<ITriggerService>().Trigger(game.Services.SkipJobsTo(new("Express"))!);
        courier.WaitFor("The parcel", () => things.IsCarried(new("Parcel")));

        courier.WaitFor("It is told", () => news.Any(line => line.LabelLocalizationId.Value == "mission/FailedJobTimeLeft"), 160);

        Assert.False(jobs.HasAcceptedMission());
        Assert.False(things.IsCarried(new("Parcel")));
    }

    /// The fight for the autograph has no time limit.
    [Fact]
    public void Whoever_walks_away_from_a_fight_is_not_told_that_time_is_up()
    {
        using var play = Evening.After(Past.Late);
        play.Get<IContentService>().TryApplyContent(new CharacterContent(new("Ruvizuri"), 1)); // otherwise she would offer to come along
        var news = play.Get<IWindowProvider>().GetPopup<HintsPopupViewModel>(asSingle: true).GlobalHints;
        play.TakeJob("SpecialDelivery", "Autograph");
        play.Courier.Appear(Places.Get(new("EncoreTheatre")).Position);
        play.Courier.WaitFor(
            "The star",
            () => play.Get<IActiveEnemyProvider>().AliveEnemies.Any(foe => foe.Stats.Preset.Id.ToString() == "Whirler"),
            30
        );
        play.Courier.Appear(Places.Get(new("MarketHall")).Position);
        play.Courier.WaitFor(
            "The end",
            () => news.Any(line => line.LabelLocalizationId.Value.StartsWith("mission/Failed", StringComparison.Ordinal))
        );
        Assert.Contains(news, line => line.LabelLocalizationId.Value == "mission/FailedGivenUp");
    }

    [Fact]
    public void Special_deliveries_take_a_cup_of_tea_a_captain_and_a_signature()
    {
        using var game = new RunningGame { Mission = "Dibs" }.UntilPlay();
        var courier = new Courier(game) { IsLearnt = true };
        var squad = game.Services.Get<IHeroesSquadService>();
        var own = squad.SelectedMember.CharacterId;
        var player = game.Services.Get<IPlayerProvider>();
        bool IsTalking() => player.Unit!.HasAttribute(UnitAttributesUtility.Talking);

        // The first job is taken like one from the board.
        var jobs = game.Services.Get<ISideQuestService>();
        var cash = game.State.Inventory.Cash.Amount;
        game.Services.Get<ITriggerService>().Trigger(new MissionChainId("SpecialDelivery"));
        courier.WaitFor("The tea is on offer", () => courier.FindMark(IndicatorType.SideMission) is not null);
        courier.Appear(courier.FindMark(IndicatorType.SideMission)!.Value);
        courier.WaitFor("The order", IsTalking);
        game.Update(40); // until he stands where he listens
        var stand = player.Unit!.Body.Position;
        game.Player.Move(Vector2.UnitY);
        game.Update(60);
        game.Player.Move(Vector2.Zero);
        Assert.True(Vector3.Distance(stand, player.Unit.Body.Position) < 0.5f, "He runs out of the talk.");
        courier.WaitFor("The order is taken", () => !IsTalking());
        courier.Appear(courier.Position + Vector3.Up * 18);
        courier.WaitFor(
            "The biscuits come to a hero on the ground",
            () => courier.FindMark(IndicatorType.Delivery) is not null,
            meanwhile: () =>
                Assert.DoesNotContain(Scenes.FindAll<InteractableObject>(), one => one.Name.EndsWith("Biscuits") && one.Position.Y > 3)
        );
        squad.TrySelectMember(squad.Members.First(member => !member.IsSelected).CharacterId);
        game.Update(60);
        Assert.True(player.Unit!.HasAttribute(UnitAttributesUtility.GroundAccelerationDisabled), "The next hero sprints with full cups.");
        squad.TrySelectMember(own);
        courier.ComeToDelivery();
        courier.WaitFor("The tea is there", () => courier.FindMark(IndicatorType.SideReachPoint) is not null);
        Assert.False(player.Unit!.HasAttribute(UnitAttributesUtility.GroundAccelerationDisabled));
        var board = Scenes.FindAll<InteractableObject>().Single(thing => thing.SceneObject.Name == "BoardGame").Position;
        courier.Appear(board + new Vector3(1.5f, 0.3f, 1.5f));
        // There is no game during a fight. The alley's own gang keeps away until the riddle there is solved.
        new Situation { Foes = ["Digger", "Digger"] }.Arrange();
        var battle = game.Services.Get<IPlayerInBattleStatusProvider>().IsInBattle;
        courier.WaitFor("The enemies notice him", () => battle.CurrentValue);
        courier.Fight("The enemies are beaten", () => !battle.CurrentValue);
        courier.Appear(board + new Vector3(1.5f, 0.3f, 1.5f));
        game.Update(40);
        game.Player.Press("Interaction");
        courier.WaitFor("It is earned when the cook comes", () => jobs.IsEarned, 60);
        courier.WaitFor("Tea for three", () => !jobs.HasAcceptedMission(), 60);
        Assert.True(game.State.Inventory.Cash.Amount >= cash + 450);
        var coat = game.State.CharacterSkinUnlockerSet.GoalUnlockers.Single(goal =>
            goal.CharacterSkinId == new CharacterSkinId("vuvivor_post_brigade")
        );
        Assert.Equal(1, coat.Goals.Single().Current);

        squad.ReceiveSkillEnergy(1000);
        Play(
            game,
            courier,
            "Jobs/FireDrill",
            new("Yard"),
            () =>
            {
                courier.WaitFor("The captain's coat fits", () => squad.SelectedMember.CharacterId == new CharacterId("Vuvivor"), 40);
                foreach (var door in new[] { "PaperclipPlaza", "RivetRow", "LongAvenue", "StationFive" })
                {
                    courier.WaitFor(
                        $"A door at {door}",
                        () =>
                            courier.FindMark(IndicatorType.SideMission) is { } mark
                            && Vector3.Distance(mark, Places.Get(new(door)).Position) < 15,
                        40
                    );
                    courier.Appear(courier.FindMark(IndicatorType.SideMission)!.Value);
                }
            }
        );
        courier.WaitFor("He has it back", () => squad.SelectedMember.CharacterId == own, 10);
        Assert.DoesNotContain(squad.Members, member => member.CharacterId == new CharacterId("Vuvivor"));
        Assert.All(squad.Members, member => Assert.Equal(100, member.SkillEnergy.Value));

        Play(
            game,
            courier,
            "Jobs/Autograph",
            new("Stage"),
            () =>
            {
                courier.Fight(
                    "The star has had his applause",
                    () =>
                        game.Services.Get<IWindowProvider>()
                            .GetPopup<ShapeTracerPopupViewModel>(asSingle: true)
                            .Shape.TargetPoints.Value.Count > 1,
                    200
                );
                courier.TieKnot();
            }
        );
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void Whoever_gives_the_drill_up_in_the_dark_stands_in_the_light()
    {
        using var game = new RunningGame { Mission = "Dibs" }.UntilPlay();
        var courier = new Courier(game) { IsLearnt = true };
        var fade = game.Services.Get<IFadePopupService>();
        var drill = Assets.Load<MissionConfig>("Missions/Jobs/FireDrill");
        var run = game.Services.Get<IMissionWrapperFactory>().CreateMission(GameplayActivityType.SideQuests, drill);
        courier.Appear(drill.Get(new("Yard")).Position);
        run.RestartAsync().Forget();
        courier.WaitFor("The dark", () => Scenes.Find<CinematicFadePopupView>() is { Cover.Alpha: > 0.5f }, 40);
        run.ClearAsync(FailMissionStageReason.Left).Forget();
        courier.WaitFor("The light", () => !fade.IsShown, 5);
    }

    [Fact]
    public void The_drill_shows_its_captain_without_buttons()
    {
        using var game = new RunningGame { Mission = "Dibs" }.UntilPlay();
        var courier = new Courier(game) { IsLearnt = true };
        var hints = game.Services.Get<IWindowProvider>().GetPopup<HintsPopupViewModel>(asSingle: true);
        var drill = Assets.Load<MissionConfig>("Missions/Jobs/FireDrill");
        var run = game.Services.Get<IMissionWrapperFactory>().CreateMission(GameplayActivityType.SideQuests, drill);
        courier.Appear(drill.Get(new("Yard")).Position);
        run.RestartAsync().Forget();
        // The camera turns to who explains the drill, and follows a player who walks on.
        var camera = game.Services.Get<ICameraLockService>();
        courier.WaitFor("The talk", () => camera.IsLocked, 40);
        courier.WaitFor("The hero is seen", () => !camera.IsLocked, 4, () => game.Player.Move(Vector2.UnitY));
        courier.WaitFor("The captain", () => $"{game.Services.Get<IPlayerProvider>().Unit?.Stats.Preset.Id}" == "Vuvivor", 40);
        Assert.True(hints.AreWindowsAway);
        courier.WaitFor("The buttons", () => !hints.AreWindowsAway, 10);
    }

    [Fact]
    public void Special_deliveries_lead_below_and_up_again()
    {
        using var game = new RunningGame { Mission = "Dibs" }.UntilPlay();
        var courier = new Courier(game) { IsLearnt = true };
        Play(
            game,
            courier,
            "Jobs/LeftLuggage",
            new("Hatch"),
            () =>
            {
                courier.WaitFor("Below", () => courier.Position.Y < -15, 20);
                Assert.True(game.Services.Get<ISceneLoadService>().IsLoaded(new("GalleyDeck")));
                courier.FollowMark(IndicatorType.SideMission, 1.5f);
                courier.Use();
                courier.WaitFor("In the street again", () => courier.Position.Y > -5, 20);
                courier.ComeToDelivery();
            }
        );
        Assert.False(game.Services.Get<ISceneLoadService>().IsLoaded(new("GalleyDeck")));

        Play(
            game,
            courier,
            "Jobs/BestOfThree",
            new("Saffi"),
            () =>
            {
                RaceCheckpointController? Next() =>
                    Scenes.FindAll<RaceCheckpointController>().Find(next => next.State == CheckpointState.ReadyToCollect);
                courier.WaitFor("The race begins", () => Next() is not null && courier.IsFlying, 40);
                var line = courier.Position;
                game.Player.Move(Vector2.UnitY);
                game.Update(60);
                game.Services.Get<ICharacterFlyEnergyController>().EmptyEnergyByCheat(); // as after many lost races
                game.Player.Press(Key.K);
                game.Update(150);
                Assert.True(Vector3.Distance(line, courier.Position) < 3, "A pushed stick waits for the start.");
                courier.WaitFor("The race begins again", () => Next() is not null && courier.IsFlying, 10);
                courier.WaitFor(
                    "The last ring is won without hurry",
                    () => Next() is null,
                    95,
                    () => courier.Fly(Next()!.Transform.Position)
                );
                game.Player.ReleaseAll();
            },
            isEarnedAtOnce: true
        );

        game.Services.Get<IEquipmentService>().TryAddEquipment(new("Wand_Pointer"), equipImmediately: true);
        Assert.Equal(SelectSquadHeroResponse.Success, game.Services.Get<IHeroesSquadService>().TrySelectMember(new("WizardMain")));
        game.Update(60);
        Play(
            game,
            courier,
            "Jobs/WanderingChimney",
            new("Pot"),
            () =>
            {
                var hearth = Assets.Load<MissionConfig>("Missions/Jobs/WanderingChimney").Get(new("Hearth")).Position;
                var pot = Scenes.FindAll<HangsOnWand>().MinBy(thing => Vector3.Distance(thing.Transform.Position, courier.Position))!;
                courier.WaitFor(
                    "It is at home",
                    () => Vector3.Distance(pot.Transform.Position, hearth) < 5.9f,
                    60,
                    () => courier.Steer(hearth)
                );
                game.Update(5);
            },
            isEarnedAtOnce: true
        );
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void Who_wins_a_race_hears_the_loser_out_with_the_hat_on()
    {
        using var play = Evening.After(Past.Late);
        var own = play.Squad.SelectedMember.CharacterId;
        play.TakeJob("SpecialDelivery", "BestOfThree");
        RaceCheckpointController? Next() =>
            Scenes.FindAll<RaceCheckpointController>().Find(next => next.State == CheckpointState.ReadyToCollect);
        play.Courier.WaitFor(
            "The race begins",
            () => Next() is not null && play.Courier.IsFlying,
            90,
            () =>
            {
                if (Clock.Frame % 60 == 0)
                    play.Game.Player.Press("Interaction"); // through the talk
            }
        );
        play.Wait(4);
        play.Courier.WaitFor(
            "The last ring",
            () => Next() is null,
            95,
            () => play.Hero.Body.Transform.Position = Next()!.Transform.Position
        );
        play.Wait(2);
        Assert.Equal(
            ("WizardMain", "Hat_Green"),
            ($"{play.Squad.SelectedMember.CharacterId}", $"{play.Hero.Equipment?.HatSlot.CurrentEquipmentId}")
        );
        play.Courier.WaitFor("The own hero is back", () => play.Squad.SelectedMember.CharacterId == own);
    }

    [Fact]
    public void Who_lands_in_a_job_s_race_may_go_and_the_race_waits()
    {
        using var play = Evening.After(Past.Late);
        var own = play.Squad.SelectedMember.CharacterId;
        play.TakeJob("SpecialDelivery", "BestOfThree");
        play.Courier.WaitFor(
            "The race begins",
            () => Scenes.FindAll<RaceCheckpointController>().Count > 0 && play.Courier.IsFlying,
            90,
            () =>
            {
                if (Clock.Frame % 60 == 0)
                    play.Game.Player.Press("Interaction"); // through the talk
            }
        );
        play.Wait(4);
        play.Game.Player.Hold("Down");
        play.Courier.WaitFor("He lands", () => !play.Courier.IsFlying, 10);
        play.Game.Player.ReleaseAll();
        play.Wait(1.7f);
        play.Press("Jump"); // he is in the air when the race is lost
        play.Courier.WaitFor("The own hero is back", () => play.Squad.SelectedMember.CharacterId == own, 5);
        play.Wait(5);
        Assert.False(play.Courier.IsFlying);
        play.Courier.Appear(Places.Get(new("ClockTower")).Position);
        play.Courier.WaitFor("The race begins again", () => play.Courier.IsFlying, 10);
        play.Wait(4);
        play.Get<IWindowProvider>().GetPopup<ChallengePopupViewModel>(asSingle: true).RestartButtonClicked.Execute();
        play.Wait(0.2f);
        Assert.True(play.Courier.IsFlying, "Another try does not begin at once.");
    }

    [Fact]
    public void Three_branches_are_closed_one_after_the_other()
    {
        using var game = new RunningGame { Mission = "Dibs" }.UntilPlay();
        var courier = new Courier(game) { IsLearnt = true };
        var offices = game.Services.Get<ICampMissionService>();
        var closed = game.Services.Get<IWindowProvider>().GetPopup<DeliveryProgressViewModel>(asSingle: true);
        var emptied = 0.0;
        Play(
            game,
            courier,
            "Jobs/ThreeOffices",
            new("Office"),
            () =>
            {
                for (var left = 3; left > 0; left--)
                {
                    courier.WaitFor($"{left} marks", () => Marks().Count() == left, 10);
                    courier.Appear(Marks().First());
                    Assert.Equal((3 - left, 3), (closed.CurrentItemIndex.Value, closed.MaxItemsCount.Value));
                    courier.Fight("A branch is closed", () => offices.GetUnclearedPlaces(new("BranchOffice")).Count < left);
                }
                game.Update(180);
                courier.WaitFor("What they leave behind", () => FindTill() is not null, 10);
                FindTill()!.Open();
                emptied = Clock.Now;
            }
        );
        Assert.True(Clock.Now - emptied < 6, $"It takes {Clock.Now - emptied:0.0} seconds until that is enough.");
        Assert.Empty(Marks());
        Assert.NoErrors(game.Errors);

        WizardsChestLootbox? FindTill() =>
            Scenes
                .FindAll<WizardsChestLootbox>()
                .Find(box => box is { RewardContent: not null, IsCollected: false, SceneObject.IsActiveInScene: true });
        IEnumerable<Vector3> Marks() =>
            game
                .Services.Get<IPointsOfInterestStorage>()
                .GetAll()
                .OfType<MissionPointOfInterest>()
                .Where(mark => mark.IndicatorType == IndicatorType.SideMission)
                .Select(mark => mark.PositionProvider.Position);
    }

    [Fact]
    public void Nobody_is_paid_on_the_spot_for_offices_that_were_closed_before()
    {
        using var game = new RunningGame { Mission = "Dibs" }.UntilPlay();
        game.Update(120);
        var deliveries = new MissionChainId("SpecialDelivery");
        var progress = game.Services.Get<SideQuestChainsProgressService>();
        progress.AcceptMission(deliveries);
        progress.UnacceptCurrentChain();
        game.State.SideQuestSetProgress.MissionChainSetProgress.Single(chain => chain.ChainId == deliveries).CompletedMissionsAmount = 6;
        var offices = game.Services.Get<ICampMissionProgressService>().GetState(new("BranchOffice")).MissionCompletionCounters;
        for (var i = 0; i < 3; i++)
            offices[i] = 1;
        var cash = game.State.Inventory.Cash.Amount;
        game.Services.Get<ITriggerService>().Trigger(deliveries);
        game.Update(20 * 60);
        Assert.True(game.Services.Get<ISideQuestService>().HasAcceptedMission());
        Assert.Equal(cash, game.State.Inventory.Cash.Amount);
    }

    [Fact]
    public void Whoever_comes_too_near_the_anchor_well_has_rung()
    {
        using var game = new RunningGame { Mission = "ViewFromAbove" }.UntilPlay();
        var courier = new Courier(game) { IsLearnt = true };
        var jobs = game.Services.Get<ISideQuestService>();
        courier.Appear(Places.Get(new("AnchorWell")).Position);
        courier.WaitFor("Somebody comes up", jobs.HasAcceptedMission, 5);
        courier.Fight("They go down again", () => !jobs.HasAcceptedMission());
        Assert.Equal("DoNotPull", jobs.LastCompletedMission);
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void Granny_Lok_has_more_pots_to_fill()
    {
        using var game = new RunningGame { Mission = "AFavourFirst" }.UntilPlay();
        var courier = new Courier(game) { IsLearnt = true };
        Play(
            game,
            courier,
            "Side/TooMuchPepper",
            new("TeapotCorner"),
            () =>
            {
                courier.FightUntilMark(IndicatorType.Delivery);
                courier.ComeToDelivery();
            }
        );
        Play(
            game,
            courier,
            "Side/GuestOfHonour",
            new("Stove"),
            () =>
            {
                courier.Use();
                courier.PutIntoPot("Bread", "Ginger", "Mint", "SaltJar");
                courier.ComeToDelivery();
                courier.TieKnot();
            }
        );
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void The_next_job_may_be_taken_at_once()
    {
        using var game = new RunningGame { Mission = "Catch" }.UntilPlay();
        var courier = new Courier(game) { IsLearnt = true };
        var jobs = game.Services.Get<ISideQuestService>();
        Take();
        courier.ComeToDelivery();
        courier.WaitFor("The parcel is there", () => !jobs.HasAcceptedMission(), 20);
        game.Update(20);
        Take();
        courier.Appear(Places.Get(new("GlassCourt")).Position);
        // The fight may end beside the signer, who then signs without a mark.
        courier.Fight(
            "Nobody stands before the signer",
            () => courier.FindMark(IndicatorType.SideMission) is not null || !jobs.HasAcceptedMission()
        );
        courier.WaitFor(
            "The signature",
            () => !jobs.HasAcceptedMission(),
            60,
            () =>
            {
                if (courier.FindMark(IndicatorType.SideMission) is { } signer)
                    courier.Steer(signer);
                else
                    game.Player.Move(Vector2.Zero);
            }
        );
        game.Update(20);
        const int twoJobs = 2 * 100;
        const int aWave = 4 * 4;
        Assert.InRange(game.Services.Get<IBattlePassProvider>().Get().Experience, twoJobs + aWave, twoJobs + 5 * aWave);
        Take();
        game.Update(60 * 5);
        Assert.True(jobs.HasAcceptedMission());
        Assert.NoErrors(game.Errors);

        void Take()
        {
            game.Services.Get<ITriggerService>().Trigger(new MissionChainId("StreetJobs"));
            game.Update(10);
            Assert.True(jobs.HasAcceptedMission());
        }
    }

    [Fact]
    public void Salt_falls_at_night()
    {
        using var game = new RunningGame { Mission = "SoupOfTheDay" }.UntilPlay();
        game.Services.Get<ISignalBus>().Fire(new SetAndStopTimeSignal(default(DateTime).AddHours(12)));
        game.Update(60 * 45);
        Assert.Null(Scenes.Find<MeteorController>());
        game.Services.Get<ISignalBus>().Fire(new SetAndStopTimeSignal(default(DateTime).AddHours(23)));
        var courier = new Courier(game) { IsLearnt = true };
        courier.WaitFor("A star", () => courier.FindMark(IndicatorType.Meteor) is not null, 60);
        var star = Scenes.Find<MeteorController>()!;
        star.SceneObject.FindAll<DestroyableObject>(In.Children).Single().Break();
        Assert.True(star.IsDestroyed);
        game.Update(60);
        Assert.Null(courier.FindMark(IndicatorType.Meteor));
        Assert.NoErrors(game.Errors);
    }

    private static void Play(RunningGame game, Courier courier, string mission, PositionId start, Action play, bool isEarnedAtOnce = false)
    {
        var config = Assets.Load<MissionConfig>("Missions/" + mission);
        var run = game.Services.Get<IMissionWrapperFactory>().CreateMission(GameplayActivityType.SideQuests, config);
        var isOver = false;
        var isEarned = false;
        run.OnResponseHandled += response => isOver = response.IsSuccess;
        run.Earned += () => isEarned = true;
        courier.Appear(config.Get(start).Position);
        run.RestartAsync().Forget();
        game.Update(10);
        play();
        if (isEarnedAtOnce)
            Assert.True(isEarned, "The player may quit now.");
        courier.WaitFor(
            $"{mission} ends",
            () => isOver,
            90,
            () =>
            {
                if (courier.FindMark(IndicatorType.SideMission) is { } home)
                    courier.Steer(home);
            }
        );
    }
}
