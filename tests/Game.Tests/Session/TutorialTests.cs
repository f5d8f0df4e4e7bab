using Korrin.Common.Metagame.Configuration.LogicOperations;
using Korrin.Tests.Start;

namespace Korrin.Tests.Session;

public sealed class TutorialTests
{
    [Fact]
    public void In_the_first_fight_an_arrow_stands_at_striking_then_when_a_blow_comes_at_evading()
    {
        using var game = new RunningGame().UntilPlay();
        var arrow = game.Services.Get<IWindowModelsFactory>().Build<TutorialPopupViewModel>(asSingle: true).Arrow;
        var player = game.Services.Get<IPlayerProvider>().Unit!;
        var attributes = player.State.Attributes;
        player.Body.Transform.Find<PlayerBattleStateObserver>(In.Children)!.IsOn = false; // the fight is only said to be one
        var tutorials = game.Services.Get<ITutorialService>();
        var foe = game
            .Services.Get<IUnitFactory>()
            .SpawnEnemy(Assets.Load<UnitPreset>("Units/Enemies/Clerk"), player.Body.Position + Vector3.Forward * 5, Quaternion.Identity);
        Assert.False(arrow.IsVisible.Value);

        attributes.TryApply(UnitAttributesUtility.WebSwinging);
        attributes.TryApply(UnitAttributesUtility.InBattle);
        game.Update(5);
        Assert.False(arrow.IsVisible.Value, "Who swings past is told to strike.");
        attributes.TryRemove(UnitAttributesUtility.WebSwinging);
        game.Update(5);
        Assert.True(arrow.IsVisible.Value);
        for (var press = 0; press < 2; press++)
        {
            game.Player.Press(Key.Escape);
            game.Update(40);
        }
        Assert.True(arrow.IsVisible.Value, "A look at the settings takes the lesson away.");
        var question = game.Services.Get<IWindowProvider>().GetPopup<PadLostPopupViewModel>(asSingle: true);
        question.TryShow.Execute(null);
        game.Update(5);
        question.GoOn.Execute();
        game.Update(5);
        Assert.True(arrow.IsVisible.Value, "A lost gamepad takes the lesson away.");
        foe.Body.Transform.Position += Vector3.Forward * 60;
        game.Update(5);
        Assert.False(arrow.IsVisible.Value, "Whoever has left the fight behind is told to strike.");
        foe.Body.Transform.Position -= Vector3.Forward * 60;
        attributes.TryRemove(UnitAttributesUtility.InBattle);
        game.Update(5);
        Assert.Equal((false, false), (arrow.IsVisible.Value, tutorials.IsSequenceCompleted(new("Strike"))));

        // A player who ignores the lesson has had time to read it, and is reminded much later.
        attributes.TryApply(UnitAttributesUtility.InBattle);
        game.Update(7 * 60);
        Assert.Equal((false, false), (arrow.IsVisible.Value, tutorials.IsSequenceCompleted(new("Strike"))));
        game.Update(60 * 60);
        Assert.True(arrow.IsVisible.Value);
        attributes.TryApply(UnitAttributesUtility.UsingBaseAttack);
        game.Update(5);
        Assert.Equal((false, true), (arrow.IsVisible.Value, tutorials.IsSequenceCompleted(new("Strike"))));

        // Then the arrow points to evading whenever an attack comes, but not all the time.
        var danger = new Danger();
        using var threat = new ForAWhile(
            new()
            {
                Since = new IsPlayerThreatenedConfig(),
                Seconds = 1,
                Rest = 2,
                Times = 2,
            },
            danger
        );
        Assert.False(threat.IsPassed);
        danger.Threat = 1;
        Assert.True(threat.IsPassed);
        game.Update(80);
        Assert.False(threat.IsPassed);
        game.Update(120);
        Assert.True(threat.IsPassed);
        game.Update(200);
        Assert.False(threat.IsPassed, "It has been said often enough.");
        Assert.NoErrors(game.Errors);
    }

    private sealed class Danger : IDangerDetectorService, IConditionFactory
    {
        public float Threat { get; set; }

        public Missions.ICondition Create(Missions.IConditionConfig threatened) =>
            new IsPlayerThreatened((IsPlayerThreatenedConfig)threatened, this);
    }

    [Fact]
    public void Who_tires_in_a_fight_is_shown_the_next_hero_if_that_one_is_rested()
    {
        using var game = new RunningGame { Mission = "SoupOfTheDay" }.UntilPlay();
        var arrow = game.Services.Get<IWindowModelsFactory>().Build<TutorialPopupViewModel>(asSingle: true).Arrow;
        var player = game.Services.Get<IPlayerProvider>().Unit!;
        player.Body.Transform.Find<PlayerBattleStateObserver>(In.Children)!.IsOn = false; // the fight is only said to be one
        var tutorials = game.Services.Get<ITutorialService>();
        foreach (var other in game.Services.Get<TutorialConfiguration>().Skills.TutorialSequences)
            if (other.Id.ToString() != "NextHero")
                tutorials.CompleteSequence(other.Id);
        var squad = game.Services.Get<IHeroesSquadService>();
        var next = squad.Members.Single(member => !member.IsSelected).CharacterId;
        player.State.Attributes.TryApply(UnitAttributesUtility.InBattle);
        game.Update(10);
        Assert.Null(arrow.Hint.Value);
        squad.SetMemberHealth(next, 0.3f);
        squad.SetSelectedMemberHealth(0.2f);
        game.Update(10);
        Assert.Null(arrow.Hint.Value);

        squad.SetMemberHealth(next, 1);
        game.Update(10);
        Assert.Equal((true, "hint/NextHero"), (arrow.IsVisible.Value, arrow.Hint.Value?.ToString()));
        var card = Scenes.Find<TutorialArrowView>()!.Target!;
        Assert.NotNull(card.Find<HeroSquadMemberView>());
        SeeThrough.Foes.Add(new(Vector2.Zero, Screen.Size));
        game.Update();
        Assert.Equal(1, card.Find<SeeThrough>(In.Parents)!.Get<UiGroup>().Alpha);
        squad.TrySelectMember(next);
        game.Update(10);
        Assert.True(tutorials.IsSequenceCompleted(new("NextHero")));
        Assert.Null(arrow.Hint.Value);
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void After_the_first_letter_an_arrow_leads_to_the_first_skill_also_after_a_restart()
    {
        var saved = new MemoryValues();
        using (var game = new RunningGame(saved) { Mission = "Uphill" }.UntilPlay())
        {
            Assert.Equal("HeroesButton", Pointed(game));
            game.Player.Press("OpenHeroes");
            game.Update(20);
            Assert.Equal("FreeLessonButton", Pointed(game));

            // A skill that can't be learnt yet has no button to point at.
            var learn = Ui.Focus;
            var ring = Scenes.Find<TutorialPointView>()!.Point;
            Assert.True(ring.IsActive);
            Ui.Focus = Scenes.FindAll<SkillView>().First(cell => cell.Face.Stand == SkillUpgradeState.Locked).Button.SceneObject;
            game.Update(5);
            Assert.False(ring.IsActive);
            Ui.Focus = learn;
            game.Update(5);
            Assert.True(ring.IsActive);

            // The shop covers the window, so the key must not learn a skill behind it.
            var cash = game.State.Inventory.Cash.Amount;
            game.Services.Get<IWindowProvider>().GetPopup<ShopPopupViewModel>(asSingle: true).TryShow.Execute(null);
            game.Update(60);
            game.Player.Press(Key.F);
            game.Update(60);
            Assert.Equal((null, cash), (Pointed(game), game.State.Inventory.Cash.Amount));
            game.Player.Press(Key.Escape);
            game.Update(60);
            Assert.Equal("FreeLessonButton", Pointed(game));
        }

        using (var game = new RunningGame(saved).UntilPlay())
        {
            Assert.Equal("HeroesButton", Pointed(game));
            game.Player.Press("OpenHeroes");
            game.Update(20);
            game.Player.Press(Key.PadRightShoulder);
            game.Update(30);
            Assert.Equal(("SkillView", "Things"), (Pointed(game), Ui.Focus?.Name)); // whoever wants to look there may
            var cards = Scenes.FindAll<CharacterSelectButtonView>();
            var missing = Ui.Focus = cards.Last().SelectButton.SceneObject;
            game.Player.Press(Key.PadSouth);
            game.Update(60);
            Assert.NotNull(Pointed(game));
            Assert.Equal(missing, Ui.Focus);
            cards.First().SelectButton.Click();
            game.Player.Press(Key.PadLeftShoulder);
            game.Update(30);
            var cash = game.State.Inventory.Cash.Amount;
            game.Player.Press(Key.G); // the same for money
            game.Update(20);
            game.Player.Press(Key.F);
            game.Update(50);
            Assert.Equal(cash, game.State.Inventory.Cash.Amount); // as the arrow says
            Assert.Equal("HeroesScreenBackButton", Pointed(game));
            Assert.True(
                game.Services.Get<IPlayerProvider>().Unit!.CombatManager.ActiveSkills!.RunningSkill is null,
                "What is pressed in a window reaches the hero."
            );
            game.Player.Press(Key.Escape);
            game.Update(20);
            Assert.Null(Pointed(game));
            Assert.True(game.Services.Get<ITutorialService>().IsSequenceCompleted(TutorialSequenceId.SkillLevelUp));
            Assert.NoErrors(game.Errors);
        }
    }

    [Fact]
    public void Whoever_follows_the_arrow_finishes_every_lesson()
    {
        using var game = new RunningGame { Mission = "RoomToLet" }.UntilPlay();
        game.Services.Get<IContentService>().TryApplyContent(new ResourceContent(new Cash(9000)));
        game.Services.Get<IBattlePassProvider>().Get().Experience += 2000;
        game.Services.Get<ITutorialService>().AddEvent(TutorialEventId.StartBattlePassTutorial);
        for (var chest = 0; chest < 10; chest++)
            game.Services.Get<IGameMetricWriter>().WriteMetric(new OpenLootBoxMetric(LootBoxType.Chest, new("Business")));
        game.Services.Get<ISignalObserver>().Fire(new MainMissionCompleteSignal());

        var way = new List<string>();
        game.Update(240); // the window waits for a quiet moment
        Scenes.Find<UnlockSkinScreenView>()!.Button.Click();
        for (game.Update(40); way.Count < 40 && Pointed(game) is { } next; game.Update(40))
        {
            if (Scenes.Find<BattlePassCollectRewardView>() is { SceneObject.IsActiveInScene: true })
            {
                game.Player.Press(Key.Escape); // what was won is looked at, and laid aside
                continue;
            }
            var target = Scenes.Find<TutorialArrowView>()!.Target!;
            way.Add($"{next} {target.Name}");
            (
                target.Find<Button>(In.AllChildren)
                ?? target.Find<Button>(In.Parents)
                ?? throw new InvalidOperationException($"Nothing to press at {string.Join(", ", way)}.")
            ).Click();
        }
        var lessons = Assets.Load<TutorialConfiguration>("Settings/Tutorials").Meta.TutorialSequences;
        Assert.True(lessons.All(lesson => game.Services.Get<ITutorialService>().IsSequenceCompleted(lesson.Id)), string.Join(", ", way));
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void The_arrow_to_a_gadget_s_upgrades_rests_on_the_way_and_is_gone_after_one_look()
    {
        using var game = new RunningGame { Mission = "RoomToLet" }.UntilPlay();
        var tutorials = game.Services.Get<ITutorialService>();
        foreach (var other in game.Services.Get<TutorialConfiguration>().Meta.TutorialSequences)
            if (other.Id.ToString() != "GadgetLevelUp")
                tutorials.CompleteSequence(other.Id);
        game.SendTo("LongAvenue");
        game.Update(240);
        Assert.Equal("HeroesButton", Pointed(game));
        var menu = Scenes.Find<TutorialArrowView>()!.Target!.Find<Receding>(In.Parents)!.Get<UiGroup>();
        Assert.Equal(1, menu.Alpha);
        game.Player.Move(-Vector2.UnitY);
        game.Update(180);
        Assert.Equal(0, menu.Alpha);
        game.Player.Move(Vector2.Zero);
        game.Update(30);
        Assert.Equal(1, menu.Alpha);

        game.Player.Press("OpenHeroes");
        game.Update(20);
        Assert.Equal("GadgetView", Pointed(game));
        Scenes.Find<TutorialArrowView>()!.Target!.Find<Button>(In.AllChildren)!.Click();
        game.Update(40);
        Assert.Equal("FreeLessonButton", Pointed(game));
        game.Player.Press(Key.Escape);
        game.Update(40);
        Assert.Null(Pointed(game));
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void Whoever_has_seen_upgrades_that_cost_too_much_is_still_led_to_them_later()
    {
        using var game = new RunningGame { Mission = "RoomToLet" }.UntilPlay();
        var tutorials = game.Services.Get<ITutorialService>();
        foreach (var other in game.Services.Get<TutorialConfiguration>().Meta.TutorialSequences)
            if (other.Id.ToString() != "GadgetLevelUp")
                tutorials.CompleteSequence(other.Id);
        var purse = game.Services.Get<IInventoryService>();
        purse.AddCash(new(-purse.GetCash().Amount));
        game.SendTo("LongAvenue");
        game.Player.Press("OpenHeroes");
        game.Update(20);
        game.Services.Get<IWindowModelsFactory>().Build<HeroesScreenViewModel>(asSingle: true).CurrentTabType.Value = TabType.Gadgets;
        game.Update(20);
        game.Player.Press(Key.Escape);
        game.Update(40);
        Assert.Null(Pointed(game));
        purse.AddCash(new(1000));
        Assert.Equal("HeroesButton", Pointed(game));
    }

    /// Both lessons end with the same key.
    [Fact]
    public void Who_has_learnt_to_let_go_of_a_wall_still_learns_to_leave_a_perch()
    {
        using var game = new RunningGame { Mission = "Uphill" }.UntilPlay();
        var lesson = game.Services.Get<IWindowProvider>().GetPopup<TutorialPopupViewModel>(asSingle: true).Lesson;
        var tutorials = game.Services.Get<ITutorialService>();
        foreach (var other in game.Services.Get<TutorialConfiguration>().Skills.TutorialSequences)
            if (other.Id.ToString() is not ("LetGo" or "GetDown"))
                tutorials.CompleteSequence(other.Id);
        game.Player.Move(Vector2.UnitY); // ends the lesson in walking, which has begun
        game.Update(20);
        game.Player.Move(Vector2.Zero);
        game.Update(30);
        var attributes = game.Services.Get<IPlayerProvider>().Unit!.State.Attributes;
        attributes.TryApply(UnitAttributesUtility.WallHanging);
        game.Update(10);
        game.Player.Press("Evade");
        game.Update(20);
        Assert.True(tutorials.IsSequenceCompleted(new("LetGo")));
        attributes.TryRemove(UnitAttributesUtility.WallHanging);
        game.Update(60);
        attributes.TryApply(UnitAttributesUtility.OnPillar);
        game.Update(10);
        Assert.Contains(lesson.Value, hint => hint.Text == "hint/GetOff");
    }

    [Fact]
    public void Conditions_tell_how_things_stand()
    {
        using var game = new RunningGame().UntilPlay();
        var services = game.Services;
        var player = services.Get<IPlayerProvider>().Unit!;
        services.Get<IContentService>().TryApplyContent(new GadgetContent(new("ThreadShot"), equipImmediately: false));
        services.Get<IViewCharacterSelectionProvider>().SelectCharacter(new("Zidavo"));
        player.State.Attributes.TryApply(UnitAttributesUtility.InBattle);

        (Common.Metagame.Configuration.LogicOperations.IConditionConfig Condition, bool Holds)[] cases =
        [
            (new CharacterSelectedConditionConfig { CharacterId = new("Zidavo") }, true),
            (new CharacterSlotIndexSelectedConditionConfig { SlotIndex = 0 }, true),
            (new CharacterSlotIndexSelectedConditionConfig { SlotIndex = 0, IsNonSelected = true }, false),
            (new CharacterSquadSelectedConditionConfig { CharacterIds = [new("Vezi"), new("Zidavo")] }, true),
            (new CharacterSkinSelectedConditionConfig { CharacterSkinId = new("zidavo") }, true),
            (new CanObtainCharacterSkinGoalConditionConfig { CharacterId = new("Zidavo") }, false),
            (new CanLevelUpSkillConditionConfig { SkillId = new("Zidavo_ComeHere") }, true), // for 150 of 200
            (new CanLevelUpSkillConditionConfig { SkillId = new("Zidavo_Lasso") }, false),
            (new CanLevelUpSkillConditionConfig { SkillId = new("ThreadShot_OneMore") }, true),
            (new CanLevelUpSkillConditionConfig { SkillId = new("SpoolTurret_LongerThread") }, false),
            (new CanGadgetEquipConditionConfig { GadgetId = new("ThreadShot") }, true),
            (new CanGadgetEquipConditionConfig { GadgetId = new("QuayKnuckles") }, false),
            (new IsActiveSkillRunningConfig { SkillKey = "ComboAttack" }, false),
            (new IsActiveSkillAvailableConfig { SkillKey = "NoSuchSkill" }, false),
            (new PlayerHasAnyAttributeConditionConfig { Attributes = ["Falling", "InBattle"] }, true),
            (new PlayerHasNotAnyAttributeConditionConfig { Attributes = ["InBattle"] }, false),
            (new IsPlayerInRangeToPointConditionConfig { Point = player.Body.Position + Vector3.Up * 3, Distance = 3.1f }, true),
            (new IsPlayerInRangeToPointConditionConfig { Point = player.Body.Position + Vector3.Up * 3, Distance = 2.9f }, false),
            (new GameObjectActiveConditionConfig { TargetObjectTag = "MainScreen", IsActive = true }, true),
            (new GameObjectActiveConditionConfig { TargetObjectTag = "Nowhere", IsActive = false }, false),
            (new SessionCountGreaterConditionConfig { SessionCount = 1000 }, false),
            (new FeatureConditionConfig { FeatureId = new("IsChallengesEnabled"), Enable = true }, true),
            (new FeatureConditionConfig { FeatureId = new("IsChallengesEnabled"), Enable = false }, false),
        ];
        var conditions = services.Get<IConditionService>();
        Assert.All(cases, known => Assert.True(conditions.Check(known.Condition) == known.Holds, known.Condition.GetType().Name));
    }

    [Fact]
    public void A_ring_of_steam_throws_the_hero_on_and_the_way_to_the_first_fight_is_measured()
    {
        using var game = new RunningGame().UntilPlay();
        var player = game.Services.Get<IPlayerProvider>().Unit!;
        var signals = game.Services.Get<ISignalObserver>();
        var ring = Assets.Load<SceneObject>("Missions/Things/SteamRing1").Copy();
        ring.Transform.Position = player.Body.Position + Vector3.Up * 2;
        ring.Transform.Rotation = Quaternion.Angles(-60, 90, 0);
        ring.IsActive = true;
        game.Update(30);
        Assert.True(player.HasAttribute(UnitAttributesUtility.CinematicPlaying));
        Assert.InRange(player.Body.Position.Y, 6, 16);
        ring.Destroy();
        game.Update(3);
        Assert.False(player.HasAttribute(UnitAttributesUtility.CinematicPlaying));

        var journey = new JourneyToMissionState();
        foreach (
            var state in (ButtonState[])[ButtonState.Press, ButtonState.Release, ButtonState.Press, ButtonState.Hold, ButtonState.Release]
        )
            journey.SetWebSwingButtonState(state);
        journey.InAir.Set(true);
        game.Update(60);
        journey.Complete();
        Assert.Equal((1, 1), (journey.WebSwingButtonTaps, journey.WebSwingButtonHolds));
        Assert.Equal(1, journey.InAir.Duration, 0.05);

        signals.Fire(new WebSwingTutorialSignal(TutorialState.Start));
        signals.Fire(new WebSwingTutorialSignal(TutorialState.Complete));
        player.State.Attributes.TryApply(UnitAttributesUtility.InBattle);
        Assert.NoErrors(game.Errors);
    }

    /// The subject of the present lesson; null while no arrow is visible.
    private static string? Pointed(RunningGame game)
    {
        game.Update(5);
        var arrow = Scenes.Find<TutorialArrowView>()!;
        return arrow.Arrow.IsActiveInScene ? arrow.Target?.Find<TutorialTargetObjectView>()?.TutorialTargetObjectTag.ToString() : null;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_wild_pet_has_one_mark_also_while_a_mission_leads_to_it(bool isMission)
    {
        using var game = new RunningGame { Mission = "ViewFromAbove" }.UntilPlay();
        var tutorials = game.Services.Get<ITutorialService>();
        foreach (var other in game.Services.Get<TutorialConfiguration>().Skills.TutorialSequences)
            if (other.Id.ToString() != "TamePet")
                tutorials.CompleteSequence(other.Id);
        var newt = Scenes.FindAll<PetWildSpawnPoint>().Single(each => each.SceneObject.Name == "ShyNewt").Transform;
        if (isMission)
            game.Services.Get<IPointsOfInterestStorage>().Add(newt.ToMissionPointOfInterest(IndicatorType.WildPet));
        game.Services.Get<IPlayerProvider>().Unit!.Body.Transform.Position = newt.Position + new Vector3(0, 1, 20);
        game.Player.Move(Vector2.UnitY); // that ends the lesson in walking
        game.Update(20);
        game.Player.Move(Vector2.Zero);
        game.Update(60);
        var marks = game.Services.Get<IWindowProvider>().GetPopup<IndicatorsPopupViewModel>(asSingle: true).Indicators;
        Assert.Single(marks, mark => Vector3.Distance(mark.Target.Value!.Position, newt.Position) < 2);
    }

    [Fact]
    public void The_trough_beckons_whoever_has_a_pet_to_feed()
    {
        using var game = new RunningGame { Mission = "ViewFromAbove" }.UntilPlay();
        var tutorials = game.Services.Get<ITutorialService>();
        var lessons = game.Services.Get<TutorialConfiguration>().Skills.TutorialSequences;
        foreach (var other in lessons.Where(lesson => lesson.Id.ToString() != "UpgradePet"))
            tutorials.CompleteSequence(other.Id);
        var pets = game.Services.Get<IPetCollectionService>();
        var pet = pets.Capture(new("Lampnewt"));
        var trough = Scenes.Find<PetFeedingPoint>()!.SceneObject;
        var ladle = trough.Transform.FindNamed("Ladle")!.SceneObject;
        game.Services.Get<IPlayerProvider>().Unit!.Body.Transform.Position = trough.Transform.Position + new Vector3(0, 1, 5);
        var views = game.Services.Get<IViewNavigationTrackingService>();
        for (var i = 0; i < 10 && (i == 0 || !views.IsCurrentViewBattleScreen); i++)
        {
            game.Update(60);
            game.Player.Press("Interaction"); // for the new pet
        }
        game.Player.Move(Vector2.UnitY); // that ends the lesson in walking
        game.Update(20);
        game.Player.Move(Vector2.Zero);
        game.Update(30);
        Assert.True(ladle.IsActiveInScene);
        Assert.NotNull(trough.Find<EffectPoolableElement>(In.Children));
        while (pet.Level < 2)
        {
            pets.TryCare(pet.InstanceId);
            pets.SpeedUpUpgrade(pet.InstanceId);
        }
        game.Update(10);
        Assert.False(ladle.IsActiveInScene);
        Assert.Null(trough.Find<EffectPoolableElement>(In.Children));
        Assert.NoErrors(game.Errors);
    }
}
