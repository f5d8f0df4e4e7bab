using Korrin.Missions;
using Korrin.Tests.Start;
using Korrin.UI.ViewMediators;
using Korrin.World;

namespace Korrin.Playthroughs.Missions;

/// Fights with a window of their own.
public sealed class Shows
{
    [Fact]
    public void Two_acts_on_the_open_stage_are_paid_and_a_bow_ends_the_show()
    {
        using var game = new RunningGame { Mission = "RoomToLet" }.UntilPlay();
        var courier = new Courier(game) { IsLearnt = true };
        var views = game.Services.Get<IViewNavigationTrackingService>();
        var state = game.State.Inventory;
        var cash = state.Cash.Amount;
        var salt = state.Toxin.Amount;
        courier.Appear(
            Scenes.FindAll<StandsAt>().Single(thing => thing.SceneObject.Name == "Playbill").Transform is var bill
                ? bill.Position + bill.Forward * 1.8f
                : default
        );
        courier.Use();

        Act();
        game.Player.Press(Key.E);
        game.Update(10);
        Act();
        Assert.Equal(salt + 10, state.Toxin.Amount); // the player may quit while the window still shows the prize
        game.Player.Press(Key.Escape);
        game.Update(120);
        Assert.True(state.Cash.Amount >= cash + 300, $"{state.Cash.Amount - cash}");
        Assert.Equal(salt + 10, state.Toxin.Amount);
        courier.WaitFor(
            "The street again",
            () =>
                views.IsCurrentViewBattleScreen
                && !game.Services.Get<IGameplayActivityProvider>().GetIsRunningState(GameplayActivityType.SideQuests).CurrentValue,
            10
        );
        Assert.NoErrors(game.Errors);

        void Act()
        {
            courier.WaitFor("Somebody comes on", () => Scenes.FindAll<ArenaPortal>().Any(door => door.IsPortalActive), 10);
            courier.Fight("The act is over", () => views.CurrentViewName == nameof(ArenaMissionCompleteViewMediator), 120);
            game.Player.Press(Key.PadEast); // whoever still steps aside after the last blow has not taken a bow
            game.Update(60);
        }
    }

    /// The key for leaving was pressed while the audience still applauded.
    [Fact]
    public void Whoever_decides_for_another_act_may_play_it()
    {
        using var game = new RunningGame { Mission = "RoomToLet" }.UntilPlay();
        var courier = new Courier(game);
        var views = game.Services.Get<IViewNavigationTrackingService>();
        var enemies = game.Services.Get<IActiveEnemyProvider>();
        var cash = game.State.Inventory.Cash.Amount;
        var bill = Scenes.FindAll<StandsAt>().Single(thing => thing.SceneObject.Name == "Playbill").Transform;
        courier.Appear(bill.Position + bill.Forward * 1.8f);
        courier.Use();
        courier.WaitFor("Somebody comes on", () => Scenes.FindAll<ArenaPortal>().Any(door => door.IsPortalActive), 10);
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        hero.Health.Normalize = 0.5f;
        courier.WaitFor(
            "The act is won",
            () => game.State.Inventory.Cash.Amount >= cash + 150, // enemies leave some cash, too
            60,
            () => enemies.AliveEnemies.ToList().ForEach(foe => foe.DeathHandler.ForceDeath())
        );
        game.Player.Press("LeaveArena");
        courier.WaitFor("The window", () => views.CurrentViewName == nameof(ArenaMissionCompleteViewMediator), 10);
        game.Update(60);
        game.Player.Press(Key.E);
        game.Update(660);
        Assert.True(game.Services.Get<ISideQuestService>().HasAcceptedMission());
        Assert.InRange(hero.Health.Normalize, 0.1f, 0.6f); // another act costs something: wounds stay
        Assert.NoErrors(game.Errors);
    }

    [Theory]
    [InlineData(null)]
    [InlineData(2)]
    [InlineData(30)]
    public void Whoever_falls_with_the_last_foe_of_an_act_may_play_the_next_one(int? framesLater)
    {
        using var game = new RunningGame { Mission = "RoomToLet" }.UntilPlay();
        var courier = new Courier(game);
        var views = game.Services.Get<IViewNavigationTrackingService>();
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var bill = Scenes.FindAll<StandsAt>().Single(thing => thing.SceneObject.Name == "Playbill").Transform;
        courier.Appear(bill.Position + bill.Forward * 1.8f);
        courier.Use();
        courier.WaitFor("Somebody comes on", () => Scenes.FindAll<ArenaPortal>().Any(door => door.IsPortalActive), 10);
        game.Update(120);
        if (framesLater is null)
            hero.DeathHandler.ForceDeath();
        var progress = game.Services.Get<IWindowProvider>().GetPopup<ArenaProgressViewModel>(asSingle: true);
        courier.WaitFor(
            "The act is won",
            () => !progress.IsPopupEnabled.Value,
            1,
            () => game.Services.Get<IActiveEnemyProvider>().AliveEnemies.ToList().ForEach(foe => foe.DeathHandler.ForceDeath())
        );
        game.Update(framesLater ?? 30);
        if (framesLater is not null)
            hero.DeathHandler.ForceDeath();
        courier.WaitFor("The window", () => views.CurrentViewName == nameof(ArenaMissionCompleteViewMediator), 10);
        game.Update(120);
        game.Player.Press(Key.E);
        game.Update(660);
        Assert.False(hero.State.IsDead);
        Assert.True(game.Services.Get<ISideQuestService>().HasAcceptedMission());
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void A_foe_who_fell_off_the_open_stage_comes_back()
    {
        using var game = new RunningGame { Mission = "RoomToLet" }.UntilPlay();
        var courier = new Courier(game);
        var enemies = game.Services.Get<IActiveEnemyProvider>();
        var stage = Places.Get(new("EncoreTheatre")).Position;
        var bill = Scenes.FindAll<StandsAt>().Single(thing => thing.SceneObject.Name == "Playbill").Transform;
        courier.Appear(bill.Position + bill.Forward * 1.8f);
        courier.Use();
        courier.WaitFor("Somebody comes on", () => Scenes.FindAll<ArenaPortal>().Any(door => door.IsPortalActive), 10);
        game.Update(120);
        var foe = enemies.AliveEnemies.MinBy(foe => Vector3.Distance(foe.Body.Position, stage))!;
        foe.Body.Transform.Position = stage with { Y = Art.City.Surroundings.SeaLevel - 1, Z = stage.Z - 90 };
        courier.WaitFor("He is back", () => Vector3.Distance(foe.Body.Position, stage) < 30, 10);
        Assert.NoErrors(game.Errors);
    }

    /// The button for another try is pressed while the victory is told.
    [Fact]
    public void A_race_that_is_won_stays_won()
    {
        using var game = new RunningGame { Mission = "LoseNicely", Stage = 1 }.UntilPlay();
        var courier = new Courier(game);
        courier.Appear(Places.Get(new("ClockTower")).Position);
        courier.WaitFor("The race begins", () => FindRing() is not null && courier.IsFlying, 40);
        courier.WaitFor("The last ring", () => FindRing() is null, 40, () => courier.Appear(FindRing()!.Transform.Position - Vector3.Up));
        game.Update(30);
        game.Player.Press(Key.PadLeft);
        for (var i = 0; i < 900; i++)
        {
            game.Update();
            Assert.Null(FindRing());
        }
    }

    [Fact]
    public void Whoever_flies_steadily_overtakes_the_first_rival()
    {
        using var game = new RunningGame { Mission = "LoseNicely", Stage = 1 }.UntilPlay();
        var courier = new Courier(game);
        courier.Appear(Places.Get(new("ClockTower")).Position);
        courier.WaitFor("The race begins", () => FindRing() is not null && courier.IsFlying, 40);
        var rival = Scenes.Find<SplineRacingEnemy>()!;
        var secondsAhead = 0f;
        courier.WaitFor(
            "The last ring",
            () => FindRing() is null,
            100,
            () =>
            {
                courier.Fly(FindRing()!.Transform.Position);
                secondsAhead += rival.IsLeadingRace ? 0 : Clock.Delta;
            }
        );
        Assert.True(secondsAhead > 20, $"The player was ahead for {secondsAhead:0} seconds.");
    }

    private static RaceCheckpointController? FindRing() =>
        Scenes.FindAll<RaceCheckpointController>().Find(ring => ring.State == CheckpointState.ReadyToCollect);

    /// The second press waits for the first one, until the rider sits on the broom already.
    [Fact]
    public void Nobody_takes_the_rider_s_place_before_the_race()
    {
        using var game = new RunningGame { Mission = "LoseNicely", Stage = 1 }.UntilPlay();
        var courier = new Courier(game);
        var player = game.Services.Get<IPlayerProvider>();
        courier.WaitFor("The first race", () => player.Unit!.HasAttribute(UnitAttributesUtility.Racing), 40);
        player.Unit!.State.Attributes.TryRemove(UnitAttributesUtility.FloatInAir); // the race is left, so the next one waits at the tower
        game.Update(180);
        courier.Appear(Places.Get(new("MarketHall")).Position);
        game.Update(180);
        game.Services.Get<IHeroesSquadService>().TrySelectMember(new("Vezi"));
        game.Update(60);
        game.Player.Press("NextHero");
        game.Update(10);
        game.Player.Press("NextHero");
        game.Update(8);
        courier.Appear(Places.Get(new("ClockTower")).Position);
        courier.WaitFor("The next race", () => player.Unit!.HasAttribute(UnitAttributesUtility.Racing), 15);
    }

    [Fact]
    public void Whoever_leaves_the_open_stage_before_an_act_is_won_gets_nothing_and_plays_on()
    {
        using var game = new RunningGame { Mission = "RoomToLet" }.UntilPlay();
        var courier = new Courier(game);
        var logbook = game.State.BattlePassState;
        var bill = Scenes.FindAll<StandsAt>().Single(thing => thing.SceneObject.Name == "Playbill").Transform;
        var before = logbook.Experience;
        courier.Appear(bill.Position + bill.Forward * 1.8f);
        courier.Use();
        courier.WaitFor("Somebody comes on", () => Scenes.FindAll<ArenaPortal>().Any(door => door.IsPortalActive), 10);
        game.Player.Press(Key.PadBack);
        game.Update(20);
        for (var steps = 0; steps < 12 && Ui.Focus?.Name != "Leave"; steps++)
        {
            game.Player.Press(Key.PadRight);
            game.Update(20);
        }
        game.Player.Press(Key.PadSouth);
        game.Update(240);
        Assert.Equal(before, logbook.Experience);
        Assert.Null(Ui.Focus);
        Assert.Equal(1, Clock.Scale);
        Assert.NoErrors(game.Errors);
    }

    [Theory]
    [InlineData("quits")]
    [InlineData("is beaten in the next act")]
    [InlineData("runs away from the next act")]
    [InlineData("begins again")]
    public void A_won_act_is_paid_once_and_in_full_however_the_show_ends(string end)
    {
        var values = new MemoryValues();
        int trust;
        using (var game = new RunningGame(values) { Mission = "RoomToLet" }.UntilPlay())
        {
            var courier = new Courier(game);
            var hero = game.Services.Get<IPlayerProvider>();
            var views = game.Services.Get<IViewNavigationTrackingService>();
            trust = TrustOf(game);
            var bill = Scenes.FindAll<StandsAt>().Single(thing => thing.SceneObject.Name == "Playbill").Transform;
            courier.Appear(bill.Position + bill.Forward * 1.8f);
            courier.Use();
            SomebodyComesOn();
            courier.WaitFor("The act is over", () => views.CurrentViewName == nameof(ArenaMissionCompleteViewMediator), 60, BeatThemAll);
            game.Update(60);
            if (end != "quits")
            {
                game.Player.Press(Key.E);
                SomebodyComesOn();
                if (end == "is beaten in the next act")
                    hero.Unit!.DeathHandler.ForceDeath();
                else if (end == "begins again")
                    game.Services.Get<SideQuestsController>().BeginAgain();
                else
                    courier.Appear(Places.Get(new("PaperclipPlaza")).Position);
                var seen = new HashSet<string?>();
                Watch(game, () => seen.Add(views.CurrentViewName));
                Assert.Equal(end != "is beaten in the next act", seen.Contains(nameof(ClaimCashScreenViewMediator)));
                Assert.Equal(trust + 5, TrustOf(game));
                Assert.Equal(end == "begins again", game.Services.Get<ISideQuestService>().HasAcceptedMission());
            }

            void SomebodyComesOn() =>
                courier.WaitFor("Somebody comes on", () => Scenes.FindAll<ArenaPortal>().Any(door => door.IsPortalActive), 10);

            void BeatThemAll()
            {
                foreach (var foe in game.Services.Get<IActiveEnemyProvider>().AliveEnemies.ToList())
                    foe.DeathHandler.ForceDeath();
            }
        }
        if (end == "begins again")
            return;
        using var next = new RunningGame(values).UntilPlay();
        Watch(next);
        Assert.Equal(trust + 5, TrustOf(next));
        Assert.False(next.Services.Get<ISideQuestService>().HasAcceptedMission());

        static int TrustOf(RunningGame game) =>
            game.State.Inventory.CharacterParts.Where(parts => parts.CharacterId == new CharacterId("Ruvizuri")).Sum(parts => parts.Amount);

        static void Watch(RunningGame game, Action? look = null)
        {
            var news = game.Services.Get<IWindowProvider>().GetPopup<HintsPopupViewModel>(asSingle: true).GlobalHints;
            for (var i = 0; i < 600; i++)
            {
                game.Update();
                look?.Invoke();
                Assert.DoesNotContain(news, line => line.LabelLocalizationId.Value.StartsWith("mission/Failed", StringComparison.Ordinal));
            }
            Assert.NoErrors(game.Errors);
        }
    }

    /// The player may quit during the applause. An outfit is promised to whoever wins all acts.
    [Fact]
    public void The_last_act_counts_with_the_last_blow()
    {
        using var game = new RunningGame { Mission = "RoomToLet" }.UntilPlay();
        var courier = new Courier(game);
        var show = Assets.Load<MissionConfig>("Missions/Arena/OpenStage");
        var stage = (ArenaStageConfig)show.Stages.Single();
        var lastAct = new MissionConfig
        {
            Points = show.Points,
            Entity = show.Entity,
            Stages = [stage with { Acts = [stage.Acts[^1]] }],
        };
        courier.Appear(Places.Get(new("EncoreTheatre")).Position);
        var making = game.Services.Get<IMissionFactory>().CreateAndPrepareAsync(GameplayActivityType.SideQuests, lastAct, 0, default);
        courier.WaitFor("The stage", () => making.IsCompleted);
        making.Result.StartAsync(default).Forget();
        var outfits = game.State.SkinSet.Skins;
        var promised = game.Services.Get<ICharacterSkinUnlockerSetProvider>().Get().FindUnlocker(new("wizard_companion_gnome_off_duty"))!;
        Assert.False(promised.CanUnlock());
        courier.WaitFor(
            "The prize",
            () => outfits.Exists(outfit => outfit.Id == new CharacterSkinId("ruvizuri_rehearsal")),
            60,
            () => game.Services.Get<IActiveEnemyProvider>().AliveEnemies.ToList().ForEach(foe => foe.DeathHandler.ForceDeath())
        );
        Assert.True(promised.CanUnlock());
    }

    [Theory]
    [InlineData(GameplayActivityType.MainQuests)]
    [InlineData(GameplayActivityType.SideQuests)]
    public void A_lost_scuffle_may_be_tried_again_but_not_while_the_story_or_a_job_goes_on(GameplayActivityType next)
    {
        using var game = new RunningGame { Mission = "Figurehead" }.UntilPlay();
        var scuffles = game.Services.Get<IEncountersService>();
        var activities = game.Services.Get<IGameplayActivityStorage>();
        var courier = new Courier(game);
        courier.Appear(Places.Get(new("RivetRow")).Position + Vector3.Right * 80);
        courier.WaitFor("A scuffle", () => scuffles.CurrentEncounterId is not null, 120);
        var first = scuffles.CurrentEncounterId;

        scuffles.FailCurrentMission(EncounterFailReason.Restart);
        game.Update(10);
        Assert.Equal(first, scuffles.CurrentEncounterId);

        activities.SetState(next, true);
        game.Update(10);
        Assert.Null(scuffles.CurrentEncounterId);
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void Nobody_is_called_to_a_scuffle_and_whoever_leaves_one_is_led_back_to_where_they_are()
    {
        using var game = new RunningGame { Mission = "Figurehead" }.UntilPlay();
        var marks = game.Services.Get<IPointsOfInterestStorage>();
        var enemies = game.Services.Get<IActiveEnemyProvider>();
        var courier = new Courier(game);
        courier.Appear(Places.Get(new("RivetRow")).Position + Vector3.Right * 80);
        courier.WaitFor("A scuffle", () => Mark(IndicatorType.Encounter) is not null, 120);
        var middle = Mark(IndicatorType.Encounter)!.PurePosition;
        game.Update(60);
        Assert.DoesNotContain(
            marks.GetAll().OfType<MissionPointOfInterest>(),
            mark => (mark.ShowIndicator || mark.ShowBeacon) && Vector3.Distance(mark.PositionProvider.PurePosition, middle) < 30
        );
        courier.Appear(middle + Vector3.Right * 3);
        courier.WaitFor(
            "They notice",
            () => enemies.AliveEnemies.Any(enemy => enemy.State.HasAgro && Vector3.Distance(enemy.Body.Position, middle) < 30),
            20,
            () => game.Player.Move(Vector2.UnitY)
        );
        game.Update(30);

        courier.Appear(middle + Vector3.Right * 40);
        courier.WaitFor("The way back", () => Mark(IndicatorType.Fight) is not null, 10);
        var there = middle - Vector3.Right * 20;
        foreach (var enemy in enemies.AliveEnemies.Where(enemy => Vector3.Distance(enemy.Body.Position, middle) < 30).ToArray())
        {
            enemy.EnemyController!.EnableAI = false; // otherwise they would run after the hero
            enemy.CombatManager.InterruptAll();
            enemy.Body.Transform.Position = there;
        }
        game.Update(30);
        Assert.InRange(Vector3.Distance(Mark(IndicatorType.Fight)!.PurePosition, there), 0, 8);
        Assert.NoErrors(game.Errors);

        IPointOfInterestPositionProvider? Mark(IndicatorType type) =>
            marks.GetAll().OfType<MissionPointOfInterest>().FirstOrDefault(mark => mark.IndicatorType == type)?.PositionProvider;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_cook_holds_out_while_he_is_defended_and_is_lost_when_nobody_does(bool isDefended)
    {
        using var game = new RunningGame { Mission = "RoomToLet" }.UntilPlay();
        var courier = new Courier(game) { IsLearnt = true };
        courier.Appear(Places.Get(new("NoonGong")).Position + new Vector3(isDefended ? 3 : 30, 0, 3));
        var making = game
            .Services.Get<IMissionFactory>()
            .CreateAndPrepareAsync(
                GameplayActivityType.Encounter,
                Assets.Load<MissionConfig>("Missions/Encounters/LuggageCheck"),
                0,
                default
            );
        courier.WaitFor("The stewards", () => making.IsCompleted);
        AbstractUnit[] guests =
        [
            .. Scenes.FindAll<SpawnEnvironmentNPCPlaceholderView>().SelectMany(place => place.FindAll<AbstractUnit>(In.Children)),
        ];
        Assert.Equal(2, guests.Length);
        var run = making.Result.StartAsync(default);
        var popup = game.Services.Get<IWindowProvider>().GetPopup<DefendObjectMissionPopupViewModel>(asSingle: true);
        // The cook runs to his pots first.
        courier.WaitFor("The fight", () => popup.DefendMissionActivated.Value, 20);
        var cook = game.Services.Get<INPCProvider>().Units.First(unit => unit.Stats.Preset.Id.ToString() == "NoodleCook");
        Assert.True(cook.IsReachedPoint(Assets.Load<MissionConfig>("Missions/Encounters/LuggageCheck").Get(new("Cook")).Position));
        game.Update(60);
        Assert.True(Scenes.Find<DefendObjectMissionPopupView>()!.RootPopup.IsActiveInScene);
        for (var i = 0; i < 7200 && !run.IsCompleted; i++)
        {
            if (isDefended)
                courier.Strike();
            game.Update();
        }
        Assert.DoesNotContain(guests, guest => guest.IsExist);
        Assert.True(isDefended == run.Result.IsSuccess, $"{run.Result}: {popup.Health.Value} left after {popup.TimeLeft.Value:0} seconds.");
        Assert.Equal(isDefended, popup.Health.Value > 0);
        var clear = making.Result.ClearAndDestroyAsync(true, isDefended ? MissionClearReason.Complete : MissionClearReason.Fail, default);
        game.Update(60);
        Assert.True(isDefended || Scenes.Find<DefendObjectMissionPopupView>()!.RootPopup.IsActiveInScene); // the lost health is seen
        game.Update(240);
        Assert.True(clear.IsCompletedSuccessfully);
        Assert.False(popup.DefendMissionActivated.Value);
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void A_scuffle_that_is_lost_from_afar_is_told_and_nobody_claps()
    {
        using var game = new RunningGame { Mission = "RoomToLet" }.UntilPlay();
        var scuffles = game.Services.Get<IEncountersService>();
        var news = game.Services.Get<IWindowProvider>().GetPopup<HintsPopupViewModel>(asSingle: true).GlobalHints;
        var popup = game.Services.Get<IWindowProvider>().GetPopup<DefendObjectMissionPopupViewModel>(asSingle: true);
        var courier = new Courier(game);
        var stand = Places.Get(new("NoonGong")).Position;
        courier.Appear(stand + new Vector3(-65, 0, -20));
        courier.WaitFor("The stewards", () => scuffles.CurrentEncounterId == new MissionId("LuggageCheck"), 90);
        courier.Appear(stand + new Vector3(30, 0, 3));
        courier.WaitFor("The fight", () => popup.DefendMissionActivated.Value, 30);
        courier.WaitFor("It is told", () => news.Any(line => line.LabelLocalizationId.Value == "mission/FailedUnitLost"), 60);
        Assert.True(game.Services.Get<ICityCrowdService>().IsHushed);
        Assert.NoErrors(game.Errors);
    }

    [Theory]
    [InlineData("roof")]
    [InlineData("thread")]
    [InlineData("blows")]
    public void A_van_without_a_driver_stops_for_whoever_stands_on_it_or_breaks_it(string how)
    {
        using var game = new RunningGame { Mission = "RoomToLet" }.UntilPlay();
        var courier = new Courier(game) { IsLearnt = true };
        var run = SendVanOff(game, courier);
        courier.WaitFor("It rolls off", () => Scenes.Find<ChasedCar>() is not null, 2);
        var van = Scenes.Find<ChasedCar>()!;
        var start = van.Transform.Position;
        game.Update(300);
        Assert.True(Vector3.Distance(start, van.Transform.Position) > 20, "It rolls.");
        Assert.False(run.IsCompleted);
        if (how == "thread")
        {
            courier.Appear(van.Transform.Position - van.Transform.Forward * 52);
            courier.WaitFor("The reins", () => van.IsDriven, 20, () => courier.Zip(van.Roof));
            courier.WaitFor("The brake", () => van.Car.IsHeld, 10, () => game.Player.Move(-Vector2.UnitY));
        }
        else if (how == "roof")
        {
            var reins = game.Services.Get<IWindowProvider>().GetPopup<InputPopupViewModel>(asSingle: true);
            GetOnto();
            game.Player.Move(Vector2.UnitY);
            courier.WaitFor("Speed", () => van.Car.Speed > 14, 40, () => game.Player.Move(Vector2.UnitY));
            Assert.InRange(reins.VehicleInput.VehicleSpeed.Value, 30, 40);
            foreach (var side in (ReadOnlySpan<int>)[1, -1])
            {
                var wanted = van.Transform.Forward.Turned(90 * side);
                courier.WaitFor(
                    "The bend",
                    () => Vector3.Dot(van.Transform.Forward, wanted) > 0.9f,
                    40,
                    () => game.Player.Move(new(side, 0))
                );
            }
            game.Player.Press("Interaction");
            courier.WaitFor("He lets go", () => !reins.IsOnVehicle.Value, 2);
            game.Update(60);
            Assert.False(van.IsDriven, "He has to get off first.");
            Assert.True(
                Vector3.Dot(Hero(game).Body.Position - van.Transform.Position, van.Transform.Forward) < -4,
                "It drives on without him."
            );
            courier.Appear(van.Transform.Position + new Vector3(0, 12, 0));
            GetOnto();
            courier.WaitFor("The brake", () => van.Car.IsHeld, 10, () => game.Player.Move(-Vector2.UnitY));
            Assert.False(Hero(game).State.DisableMovementInput);

            void GetOnto() =>
                courier.WaitFor(
                    "The reins",
                    () => reins.IsOnVehicle.Value,
                    5,
                    () => Hero(game).Body.Transform.Position = van.Roof + Vector3.Up * 0.1f
                );
        }
        else
            courier.WaitFor("The last blow", () => van.IsBroken, 5, van.Get<DestroyableObject>().Break);
        var car = van.Car;
        courier.WaitFor("The end", () => run.IsCompleted, 20);
        Assert.True(run.Result.IsSuccess, $"{run.Result}");
        Assert.False(car.IsHeld || car.IsRunaway);
        Assert.NoErrors(game.Errors);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_van_s_lesson_names_the_thread_only_to_a_hero_who_has_learnt_it(bool isLearnt)
    {
        using var game = new RunningGame { Mission = "RoomToLet" }.UntilPlay();
        var courier = new Courier(game) { IsLearnt = isLearnt };
        SendVanOff(game, courier).Forget();
        var lesson = game.Services.Get<IWindowProvider>().GetPopup<TutorialPopupViewModel>(asSingle: true).Lesson;
        courier.WaitFor("The lesson", () => lesson.Value.Any(hint => hint.Text == "hint/StopVan"), 10);
        Assert.Equal(isLearnt, lesson.Value.Any(hint => hint.Text == "hint/ZipToVan"));
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void A_stopped_van_pays_at_once_and_only_once()
    {
        using var game = new RunningGame { Mission = "RoomToLet" }.UntilPlay();
        var scuffles = game.Services.Get<IEncountersService>();
        var courier = new Courier(game) { IsLearnt = true };
        var place = Places.Get(new("StationFive")).Position;
        courier.Appear(place + new Vector3(60, 0, 4));
        courier.WaitFor("The van", () => scuffles.CurrentEncounterId == new MissionId("DriverWanted"), 90);
        courier.Appear(place + new Vector3(4, 0, 4));
        courier.WaitFor("It rolls off", () => Scenes.Find<ChasedCar>() is not null, 10);
        game.Update(120);
        var cash = game.State.Inventory.Cash.Amount;
        var van = Scenes.Find<ChasedCar>()!;
        courier.WaitFor("The last blow", () => van.IsBroken, 5, van.Get<DestroyableObject>().Break);
        courier.WaitFor("The pay", () => game.State.Inventory.Cash.Amount == cash + 300, 2);
        Assert.NotNull(scuffles.CurrentEncounterId); // the van still parks
        courier.WaitFor("The end", () => scuffles.CurrentEncounterId is null, 20);
        Assert.Equal(cash + 300, game.State.Inventory.Cash.Amount);
        Assert.NoErrors(game.Errors);
    }

    private static Task<MissionResponse> SendVanOff(RunningGame game, Courier courier)
    {
        courier.Appear(Places.Get(new("StationFive")).Position + new Vector3(4, 0, 4));
        var making = game
            .Services.Get<IMissionFactory>()
            .CreateAndPrepareAsync(
                GameplayActivityType.Encounter,
                Assets.Load<MissionConfig>("Missions/Encounters/DriverWanted"),
                0,
                default
            );
        courier.WaitFor("The van", () => making.IsCompleted);
        return making.Result.StartAsync(default);
    }

    private static IUnit Hero(RunningGame game) => game.Services.Get<IPlayerProvider>().Unit!;
}
