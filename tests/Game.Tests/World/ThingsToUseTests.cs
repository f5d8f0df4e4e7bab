using Korrin.Missions;
using Korrin.Tests.Start;
using Korrin.UI;

namespace Korrin.Tests.World;

public sealed class ThingsToUseTests : IDisposable
{
    private RunningGame _game = new RunningGame().UntilPlay();

    private IUnit Hero => _game.Services.Get<IPlayerProvider>().Unit!;
    private Vector3 Place => Hero.Body.Position;
    private int Cash => _game.State.Inventory.Cash.Amount;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Nothing_stands_in_a_wall_or_on_the_street()
    {
        var solid = new HitFilter((Layers)UnitUtils.EnvironmentLayer | UnitUtils.StageLayer | Layer.Named("Car"));
        var touched = new Collider[16];
        var things = Scenes
            .FindAll<StandsAt>()
            .Where(thing => thing.Transform.Parent?.SceneObject.Name is "ThingsToUse" or "YawningChests")
            .ToList();
        Assert.NotEmpty(things);
        foreach (var thing in things)
        {
            var count = Physics.Overlap(
                Shape.Sphere(0.9f),
                new(thing.Transform.Position + Vector3.Up * 1.3f, Quaternion.Identity),
                solid,
                touched
            );
            Assert.True(
                count == 0,
                $"{thing.SceneObject.Name} at {thing.Transform.Position:0} stands in a {touched[0]?.SceneObject.Name}."
            );
        }
    }

    [Fact]
    public void Lanterns_are_lit_at_night()
    {
        var lantern = Scenes.FindAll<Lantern>().First();
        _game.Services.Get<ISignalBus>().Fire(new SetAndStopTimeSignal(Clock.UtcNow.Date.AddHours(12)));
        _game.Update(240);
        var byDay = lantern.Light.Intensity;
        _game.Services.Get<ISignalBus>().Fire(new SetAndStopTimeSignal(Clock.UtcNow.Date.AddHours(23)));
        _game.Update(240);
        Assert.Equal((lantern.IntensityAtDay, lantern.IntensityAtNight), (byDay, lantern.Light.Intensity));
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void Lifts_machines_fountains_and_bins_do_what_they_promise()
    {
        _game.State.Inventory.Cash = new(1000);
        Use("LiftUp");
        Assert.True(Place.Y > 100, $"{Place}");
        Use("LiftDown");
        Assert.True(Place.Y < 5, $"{Place}");

        Use("Fountain");
        Assert.Equal((980, 20), (Cash, _game.State.LootBoxProgressState.LooseCash)); // if the player quits now, nothing is lost
        Hero.Body.Transform.Position += Vector3.Forward * 2;
        _game.Update(300);
        Assert.Equal(1000, Cash);

        Use("VendingMachine");
        _game.Update(120);
        Assert.Equal((950, 5), (Cash, _game.State.Inventory.Toxin.Amount));

        // Only wizards can stay on the blanket.
        Use("BlanketOut");
        _game.Update(60);
        Assert.Equal(
            (null, null, false),
            (Hero.State.Mount, Hero.State.SelectedMount, Hero.HasAttribute(UnitAttributesUtility.FloatInAir))
        );
        // Its district is closed, and throws the hero out.
        _game.Update(180);
        for (var i = 0; i < 600 && !Hero.Body.IsGrounded; i++)
            _game.Update();

        Use("RattlingBin");
        Assert.Single(Clerks());
        Hero.Body.Transform.Position += new Vector3(100, 60, 0);
        _game.Update(60);
        Assert.Empty(Clerks());
        Assert.NoErrors(_game.Errors);

        // There may be other clerks in the city.
        IEnumerable<IUnit> Clerks() =>
            _game.Services.Get<IActiveEnemyProvider>().AliveEnemies.Where(enemy => enemy.Stats.Preset.Id.ToString() == "Clerk");
    }

    [Fact]
    public void A_kiosk_opens_for_who_fights_for_it_and_the_telescope_shows_the_city()
    {
        _game.State.Inventory.Cash = new(1000);
        var kiosk = Use("Kiosk");
        Hero.DeathHandler.ForceDeath();
        _game.Update(300);
        Assert.Equal((true, 0), (kiosk.Get<ObjectInteractionBuilder>().IsOn, _game.State.LootBoxProgressState.LooseCash));

        Use("Kiosk");
        var enemies = _game.Services.Get<IActiveEnemyProvider>();
        for (var i = 0; i < 600 && !enemies.AliveEnemies.Any(IsAtKiosk); i++)
            _game.Update();
        Hero.DeathHandler.ForceDeath();
        _game.Update(600);
        Assert.DoesNotContain(enemies.AliveEnemies, IsAtKiosk);
        Assert.True(kiosk.Get<ObjectInteractionBuilder>().IsOn); // after a defeat the player can knock again
        Use("Kiosk");
        var sinceLast = 0;
        for (var i = 0; i < 1800 && kiosk.Get<ObjectInteractionBuilder>().IsOn; i++, sinceLast++)
        {
            _game.Update();
            foreach (var enemy in enemies.AliveEnemies.ToArray())
            {
                if (enemy.Health.Normalize > 0)
                    sinceLast = 0;
                enemy.Health.Normalize = 0;
                enemy.DeathHandler.Death();
            }
        }
        Assert.False(kiosk.Get<ObjectInteractionBuilder>().IsOn);
        Assert.InRange(sinceLast, 0, 30); // the player may quit right after the last blow

        var cutscenes = _game.Services.Get<ICutsceneManager>();
        for (var look = 0; look < 2; look++)
        {
            Use("Telescope");
            Assert.True(cutscenes.IsPlaying);
            for (var i = 0; i < 900 && cutscenes.IsPlaying; i++)
                _game.Update();
            _game.Update(60 * 4); // until something is said about it
            Assert.False(cutscenes.IsPlaying);
        }
        Assert.True(Hero.IsActive);

        Use("Kiosk", frames: 12);
        Assert.Equal(2, _game.State.Inventory.Toxin.Amount); // the player may restart while the hero still reaches for the salt
        Assert.NoErrors(_game.Errors);

        bool IsAtKiosk(IUnit enemy) => Vector3.Distance(enemy.Body.Position, kiosk.Transform.Position) < 15;
    }

    [Fact]
    public void At_night_stewards_come_for_a_bench_that_somebody_puts_back_and_go_when_he_does()
    {
        Hero.Body.Transform.Position = Places.Get(new("DeckchairBeach")).Position;
        _game.Update(30);
        _game.Services.Get<ITimeModeProvider>().TimeModeSystem!.SetTimeMode(TimeMode.Night);
        _game.Update(30);
        var barrow = Scenes.Find<SingleWave>()!.Transform;
        var bench = barrow.FindRecursive("Tipped")!.SceneObject;

        PutBack();
        Assert.Equal(3, Stewards().Count);
        Hero.Body.Transform.Position += new Vector3(0, 60, 0);
        _game.Update(30);
        Assert.Empty(Stewards());
        Assert.True(bench.IsActive);

        PutBack();
        foreach (var steward in Stewards())
        {
            steward.Health.Normalize = 0;
            steward.DeathHandler.Death();
        }
        _game.Update(60);
        Assert.Equal((false, true), (bench.IsActive, barrow.FindRecursive("Kept")!.SceneObject.IsActive));
        Assert.NoErrors(_game.Errors);

        void PutBack()
        {
            Hero.Body.Transform.Position = bench.Transform.Position + barrow.Forward * -1 + Vector3.Up * 0.3f;
            _game.Update(40);
            _game.Player.Press("Interaction");
            _game.Update(120);
        }

        List<IUnit> Stewards() =>
            [
                .. _game
                    .Services.Get<IActiveEnemyProvider>()
                    .AliveEnemies.Where(enemy => Vector3.Distance(enemy.Body.Position, barrow.Position) < 30),
            ];
    }

    [Fact]
    public void A_loose_rope_that_is_tied_fast_is_rewarded_once_and_stays_tied()
    {
        var post = Use("KnotVeziQuay");
        TieKnot();
        _game.Update(120);
        Assert.True(_game.Services.Get<IWorldPuzzleProgressService>().IsPuzzleComplete(new("KnotVeziQuay")));
        Assert.False(post.Get<InteractableController>(In.AllChildren).SceneObject.IsActive);
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void A_conjurer_makes_somebody_else_of_the_hero_and_is_gone()
    {
        var units = _game.Services.Get<IActiveEnemyProvider>();
        var before = Hero.Stats.Preset.Id;
        var conjurer = units.AliveEnemies.Single(unit => unit.Stats.Preset.Id.ToString() == "Conjurer");
        _game.Services.Get<IContentService>().ApplyContent([new CharacterContent(new("Vezi"), 1)]);
        _game.Services.Get<IHeroesSquadService>().TryAddMember(new("Vezi"));
        Use("Conjurer");
        Assert.True(Hero.State.DisableMovementInput);
        Assert.True(Comes(() => Scenes.Find<ShapeTraceView>() is not null));
        TieKnot();
        Assert.True(Comes(() => conjurer.HasAttribute(UnitAttributesUtility.Invisible)), "No wind hides him.");
        Assert.True(Comes(() => !conjurer.Body.Transform.SceneObject.IsActive));
        Assert.True(
            conjurer.Body.Transform is { Parent.SceneObject.Name: "OnTheTrunk", LocalPosition: var place } && place.Length() < 0.1f,
            "He has not come out on the trunk."
        );
        _game.Update(60);
        Assert.NotEqual(before, Hero.Stats.Preset.Id);
        Assert.False(Hero.State.DisableMovementInput || Hero.HasAttribute(UnitAttributesUtility.Invulnerable));
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void Everybody_holds_still_for_a_picture_and_a_whole_office_comes_when_one_rings()
    {
        var desk = Use("ServiceDesk");
        var office = _game
            .Services.Get<IActiveEnemyProvider>()
            .ActiveEnemy.Where(enemy => enemy.Unit.Stats.Preset.Id.ToString() is "Clerk" or "Stapler" or "Notary" && enemy.EnableAI)
            .ToList();
        Assert.True(office.Count >= 5, $"{office.Count}");
        _game.Services.Get<ISignalObserver>().Fire(new SideMissionRestartSignal());
        _game.Update(5);
        Assert.True(desk.Get<InteractableController>().IsInUse, "After a restart the bell can be rung again at once.");

        var stand = Walk("PhotoStand");
        _game.Update(40);
        _game.Player.Press("Interaction");
        _game.Update(60);
        Assert.All(office, clerk => Assert.False(clerk.IsAlive && clerk.EnableAI));
        _game.Update(300);
        Assert.True(stand.FindAll<Transform>(In.AllChildren).Single(part => part.SceneObject.Name == "Shot").SceneObject.IsActive);
        Assert.False(Hero.Weapons.IsEquipped);
        Assert.InRange(Hero.Weapons.LastDroppedWeapon!.Transform.Position.Y - Place.Y, -0.2f, 0.5f);
        Assert.False(Hero.State.DisableMovementInput);

        // What keeps the hero at his place later on is not undone with the stand.
        Hero.State.DisableMovementInput = true;
        stand.Destroy();
        _game.Update(2);
        Assert.True(Hero.State.DisableMovementInput);
        Assert.NoErrors(_game.Errors);
    }

    /// In new clothes the hero is another unit.
    [Fact]
    public void Who_changes_clothes_at_a_thing_can_walk_when_it_is_gone()
    {
        var stand = Walk("PhotoStand");
        _game.Update(40);
        _game.Player.Press("Interaction");
        _game.Update(60);
        var before = Hero;
        Assert.True(before.State.DisableMovementInput);
        _game.Services.Get<IContentService>().TryApplyContent(new CharacterSkinContent(new("zidavo_rain_cape")));
        _game.Services.Get<ICharacterSkinService>().SelectSkin(new("zidavo_rain_cape"));
        _game.Update(5);
        Assert.NotSame(before, Hero);
        stand.Destroy();
        _game.Update(300);
        Assert.False(Hero.State.DisableMovementInput);
    }

    /// "Restart" in the settings takes the player to another place: to the beginning of the job, if there is one.
    [Theory]
    [InlineData("KnotVeziQuay")]
    [InlineData("Conjurer")]
    [InlineData("BoardGame", 70)]
    [InlineData("PhotoStand", 70)]
    [InlineData("SparringMat", 70)]
    [InlineData("KnotVeziQuay", 200, true)]
    [InlineData("Conjurer", 200, true)]
    public void Who_restarts_is_done_with_what_he_used(string name, int frames = 200, bool hasJob = false)
    {
        var jobs = _game.Services.Get<ISideQuestService>();
        if (hasJob)
        {
            _game.Services.Get<ITriggerService>().Trigger(new MissionChainId("StreetJobs"));
            Assert.True(Comes(jobs.HasAcceptedMission));
            _game.Update(120);
        }
        var thing = Use(name, frames);
        if (_game.Services.Get<IViewNavigationTrackingService>().CurrentViewName == "ShapeTracer")
            _game.Services.Get<IWindowProvider>().GetPopup<ShapeTracerPopupViewModel>(asSingle: true).Pause.Execute();
        else
            _game.Player.Press(Key.Escape);
        _game.Update(20);
        var restart = Scenes.Find<SettingsPopupView>()!.RestartMissionButton;
        restart.Click();
        _game.Update(5);
        restart.Click(); // and confirms it
        _game.Update(300);
        Assert.True(Vector3.Distance(Place, thing.Transform.Position) > 15);
        Assert.Equal(hasJob, jobs.HasAcceptedMission());
        Assert.Equal("BattleScreenViewMediator", _game.Services.Get<IViewNavigationTrackingService>().CurrentViewName);
        Assert.False(
            Hero.State.DisableMovementInput || Hero.State.IsCinematicPlaying || Hero.HasAttribute(UnitAttributesUtility.Invulnerable)
        );
        Assert.Null(Hero.Weapons.CurrentWeapon);
        Assert.InRange(Vector3.Distance(_game.Services.Get<ICameraManager>().MainCamera!.Transform.Position, Place), 0, 15);
        var buttons = _game.Services.Get<IWindowProvider>().GetPopup<InputPopupViewModel>(asSingle: true);
        Assert.Equal(SkillsViewVariantName.LargeButtons, buttons.CurrentSkillsViewVariantName.Value);
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void A_press_that_begins_a_game_does_not_also_ask_the_pet_for_a_ride()
    {
        var rides = 0;
        var ride = new SimpleInteractionButton(
            () => Task.FromResult(rides++),
            new PointOfInterestStaticPositionProvider(default),
            new("pet/Ride"),
            givesWay: true
        );
        var buttons = _game.Services.Get<IInteractableButtonsService>();
        buttons.AddButton(ride);
        var start = Place;
        Use("BoardGame", 70);
        Assert.Equal((true, 0), (Hero.State.DisableMovementInput, rides));
        Hero.Body.Transform.Position = start;
        _game.Services.Get<ISignalObserver>().Fire(new SideMissionRestartSignal());
        Assert.True(Comes(() => buttons.ActiveButtons.Contains(ride)));
    }

    [Fact]
    public void A_knot_is_not_tied_by_whoever_leaves_it()
    {
        var post = Use("KnotVeziQuay");
        var leave = _game.Services.Get<IWindowProvider>().GetPopup<ShapeTracerPopupViewModel>(asSingle: true).Leave;
        leave.Execute();
        _game.Update(200);
        Assert.Null(Scenes.Find<ShapeTraceView>());
        Assert.False(post.Get<ExternalCompleteWorldPuzzleController>().IsSolved);

        Use("KnotVeziQuay");
        TieKnot();
        _game.Update(20);
        leave.Execute(); // too late: it is tied, and only its end is still to be seen
        Assert.True(Comes(() => post.Get<ExternalCompleteWorldPuzzleController>().IsSolved));
        Assert.NoErrors(_game.Errors);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_wizard_gives_the_ladle_back_and_has_his_wand_again(bool restarts)
    {
        _game.Services.Get<IContentService>().ApplyContent([new CharacterContent(new("WizardMain"), 1)]);
        _game.Services.Get<IEquipmentService>().TryAddEquipment(new("Wand_Pointer"), equipImmediately: true);
        Assert.Equal(SelectSquadHeroResponse.Success, _game.Services.Get<IHeroesSquadService>().TrySelectMember(new("WizardMain")));
        _game.Update(60);
        var pointer = Hero.Weapons.CurrentWeapon!.Preset;
        Walk("PhotoStand");
        _game.Update(40);
        _game.Player.Press("Interaction");
        _game.Update(60);
        Assert.NotEqual(pointer, Hero.Weapons.CurrentWeapon!.Preset);
        if (restarts)
        {
            Assert.True(Comes(() => Hero.CombatManager.ActiveSkills!.RunningSkill is WeaponInteractionSkill));
            _game.Services.Get<ISignalObserver>().Fire(new SideMissionRestartSignal());
        }
        _game.Update(300);
        Assert.Equal(pointer?.TemplateInHand, Hero.Weapons.CurrentWeapon?.Preset?.TemplateInHand);
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void Who_has_been_below_may_go_down_again_with_a_friend()
    {
        Walk("GalleyHatch");
        _game.Update(60);
        _game.Player.Press("Interaction");
        _game.Update(60);
        Assert.True(Place.Y > -5);

        _game.Dispose();
        _game = new RunningGame { Mission = "RoomToLet" }.UntilPlay();
        Walk("GalleyHatch");
        _game.Update(5);
        var friend = _game
            .Services.Get<ICompanionsManager>()
            .Spawn(
                new()
                {
                    Preset = Assets.Load<UnitPreset>("Units/Companions/Vezi"),
                    Lifetime = 0,
                    SpawnPosition = Place + Vector3.Forward * 3,
                }
            );
        _game.Update(60);
        Use("GalleyHatch");
        _game.Update(120);
        Assert.True(Place.Y < -15, $"{Place}");
        Assert.InRange(Vector3.Distance(friend.Body.Position, Place), 0, 15);
        Assert.Equal(2, Scenes.FindAll<ChestLootBox>().Count(box => box.SceneId == new SceneId("GalleyDeck")));
        Use("WayUp");
        _game.Update(240);
        Assert.True(Place.Y > -5, $"{Place}");
        Assert.InRange(Vector3.Distance(friend.Body.Position, Place), 0, 15);
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void Who_walks_off_in_the_middle_of_a_notice_reads_it_from_the_start()
    {
        _game.Dispose();
        _game = new RunningGame { Mission = "RoomToLet" }.UntilPlay();
        var begun = 0;
        var read = 0;
        var notice = Scenes.FindAll<DistanceActivatedInteractionBuilder>().Single().Interactable;
        notice.OnBeginInteraction += _ => begun++;
        notice.OnCompleteInteraction += _ => read++;
        Use("NoticeVillage");
        Hero.Body.Transform.Position += notice.Transform.Forward * 12;
        _game.Update(600);
        Assert.Equal((1, 0), (begun, read));

        Use("NoticeVillage");
        Assert.Equal((2, 0), (begun, read));
        _game.Update(700);
        Assert.Equal((2, 1), (begun, read));
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void Before_an_open_door_the_city_sounds_like_the_room()
    {
        var sound = _game.Services.Get<ISnapshotDirector>();
        var start = Place;
        var door = Scenes.FindAll<InteractiveDoorInteractionBuilder>().First().Transform;
        for (var visit = 0; visit < 2; visit++)
        {
            Hero.Body.Transform.Position = door.Position + door.Forward * 1.2f + Vector3.Up * 0.3f;
            _game.Update(60);
            Assert.Equal(MixerSnapshotType.Indoor, sound.Current);
            Hero.Body.Transform.Position = start;
            _game.Update(60);
            Assert.NotEqual(MixerSnapshotType.Indoor, sound.Current);
        }
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void The_loose_gear_shows_itself_to_whoever_comes_until_it_is_pushed_in()
    {
        _game.Dispose();
        _game = new RunningGame { Mission = "RoomToLet" }.UntilPlay();
        var gear = Scenes.FindAll<HeroSenseEnvironmentObject>().Single();
        Walk("Clockwork");
        _game.Update(40);
        Assert.True(gear.IsHighlighted);
        _game.Player.Press("Interaction");
        _game.Update(10);
        Assert.False(gear.IsHighlighted);
        _game.Update(300);
        Assert.True(_game.Services.Get<IWorldPuzzleProgressService>().IsPuzzleComplete(new("Clockwork"))); // it stays in, and pays once
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void The_polite_pot_rises_only_for_who_says_please()
    {
        _game.Dispose();
        _game = new RunningGame { Mission = "RoomToLet" }.UntilPlay();
        var pot = Walk("PolitePot");
        Hero.Body.Transform.Position = pot.Transform.Position + pot.Transform.Forward * 4 + Vector3.Up * 0.3f;
        Hero.Body.Transform.Rotation = Quaternion.Look(-pot.Transform.Forward);
        _game.Update(60);
        var lifted = pot.Get<MoveTransformController>(In.AllChildren).Transform;
        _game.Services.Get<ICameraManager>().PlayerCamera!.AxisRotations = new((pot.Transform.Position - Place).Heading, 0.4f);
        _game.Update(10);
        // A passer-by may walk through the line of sight.
        var targets = _game.Services.Get<IInteractiveTargetProvider>();
        for (var i = 0; i < 600 && targets.CurrentTarget.Transform != pot.Transform; i++)
        {
            _game.Update();
            targets.SearchForTarget(Hero.Body);
        }
        var spell = Hero.CombatManager.ActiveSkills!.Add(Assets.Load<ActiveSkillModel>("Skills/WizardMain/RisePlease"));
        spell.Use(ButtonState.None, []);
        var highest = 0f;
        for (var i = 0; i < 240; i++)
        {
            _game.Update();
            highest = Math.Max(highest, lifted.LocalPosition.Y);
        }
        Assert.InRange(highest, 1.5f, 2);
        Assert.InRange(lifted.LocalPosition.Y, -0.1f, 0.1f);
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void One_dummy_bows_to_whoever_comes()
    {
        var host = Scenes.FindAll<Korrin.Units.CoreUnit.Interaction.UnitInteractionController>().Single(host => host.Name == "BrassDummy");
        Hero.Body.Transform.Position = host.Position - host.Transform.Forward * 2 + Vector3.Up * 0.2f;
        _game.Update(60);
        Assert.True(Vector3.Dot(host.Transform.Forward, (Place - host.Position).Flat.Normalized) > 0.95f);
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void Whoever_watches_the_board_sees_nothing_else()
    {
        var screen = _game.Services.Get<IWindowProvider>().GetScreen<BattleScreenViewModel>();
        var hidden = 0;
        var shown = 0;
        screen.MakeInvisible.AddListener(() => hidden++);
        screen.MakeVisible.AddListener(() => shown++);
        var board = Scenes.FindAll<InteractableObject>().Single(thing => thing.SceneObject.Name == "BoardGame");
        Hero.Body.Transform.Position = board.Position + new Vector3(1.5f, 0.3f, 1.5f);
        _game.Update(40);
        _game.Player.Press("Interaction");
        _game.Update(30);
        Assert.Equal((1, 0), (hidden, shown));
        board.SceneObject.Destroy();
        _game.Update(2);
        Assert.Equal((1, 1), (hidden, shown));
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void Nobody_strikes_who_ties_a_knot()
    {
        Use("KnotVeziQuay");
        Assert.True(Hero.HasAttribute(UnitAttributesUtility.Invulnerable));
        TieKnot();
        _game.Update(200);
        Assert.False(Hero.HasAttribute(UnitAttributesUtility.Invulnerable) || Hero.State.IsCinematicPlaying);
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void A_knot_ties_itself_only_for_who_has_stopped_trying_and_says_so()
    {
        Use("KnotVeziQuay");
        var popup = Scenes.Find<ShapeTracerPopupView>()!;
        var shape = popup.ViewModel!.Shape;
        for (var seconds = 0; seconds < _game.Services.Get<IGameFeaturesConfiguration>().DrawShapeAutocompleteDelay + 5; seconds += 3)
        {
            shape.PointerDown.Execute(shape.TargetPoints.Value[0]);
            _game.Update(10);
            shape.PointerUp.Execute();
            _game.Update(170);
            Assert.True(popup.IsWorking && !popup.Helped.IsActive, $"Taken away after {seconds} s.");
        }
        Assert.True(Comes(() => popup.Helped.IsActiveInScene));
        Assert.True(Comes(() => _game.Services.Get<IWorldPuzzleProgressService>().IsPuzzleComplete(new("KnotVeziQuay"))));
    }

    private bool Comes(Func<bool> condition)
    {
        for (var i = 0; i < 1800 && !condition(); i++)
            _game.Update();
        return condition();
    }

    private void TieKnot()
    {
        var knot = Scenes.Find<ShapeTraceView>()!;
        _game.Player.Point(At(0));
        _game.Update(2);
        _game.Player.Hold(Key.MouseLeft);
        for (var i = 0; i < knot.TargetRenderer.Points.Count; i++)
        {
            _game.Player.Point(At(i));
            _game.Update(2);
        }
        _game.Player.Release(Key.MouseLeft);

        Vector2 At(int point) =>
            knot.Get<UiBox>().ScreenArea is var area ? area.Min + knot.TargetRenderer.Points[point] * area.Size : default;
    }

    private SceneObject Walk(string name)
    {
        var thing = Scenes.FindAll<StandsAt>().First(thing => thing.SceneObject.Name == name).SceneObject;
        var ahead = name == "LiftUp" || name == "LiftDown" || name.Contains("Galley") || name == "WayUp" ? 0.2f : 1.7f;
        Hero.Body.Transform.Position = thing.Transform.Position + thing.Transform.Forward * ahead + Vector3.Up * 0.3f;
        return thing;
    }

    private SceneObject Use(string name, int frames = 200)
    {
        var thing = Walk(name);
        _game.Update(40);
        _game.Player.Press("Interaction");
        _game.Update(frames);
        return thing;
    }
}
