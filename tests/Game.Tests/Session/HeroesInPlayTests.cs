using Korrin.Common.Metagame.Configuration;
using Korrin.Missions;
using Korrin.Scenarios;
using Korrin.Tests.Start;

namespace Korrin.Tests.Session;

public sealed class HeroesInPlayTests : IDisposable
{
    private readonly RunningGame _game = new RunningGame().UntilPlay();

    private string Hero => _game.Services.Get<IPlayerProvider>().Unit!.Stats.Preset.Id.ToString()!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_hero_on_loan_stays_until_something_is_done()
    {
        var offer = Offer();
        Assert.Equal(0, Clock.Scale);
        offer.Back.Execute();
        _game.Update(5);
        Assert.Equal(("Zidavo", 1), (Hero, Clock.Scale));

        Offer().TryHeroButtonClick.Execute();
        _game.Update(30);
        Assert.Equal(("RidiVir", 1), (Hero, Clock.Scale));
        Assert.Contains(
            _game.Services.Get<ICharacterSkillService>().GetUnlockedSkills(new("RidiVir")),
            skill => skill.Id.ToString() == "RidiVir_Flare"
        );

        _game.Services.Get<ISignalObserver>().Fire(new CampaignMissionCompleteEndSignal(1));
        _game.Update(30);
        Assert.Equal("Zidavo", Hero);
        Assert.DoesNotContain(
            _game.Services.Get<IHeroesSquadService>().Members,
            member => member.CharacterId == new CharacterId("RidiVir")
        );
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void A_new_mission_finds_everybody_on_their_feet()
    {
        var squad = _game.Services.Get<IHeroesSquadService>();
        var hero = _game.Services.Get<IPlayerProvider>().Unit!;
        hero.State.SetHealth(10);
        _game.Services.Get<ISignalObserver>().Fire(new GameplayLoopStartedSignal());
        Assert.Equal(hero.State.HealthLimit.CurrentValue, hero.State.Health.CurrentValue);
        Assert.All(squad.Members, member => Assert.Equal(1, member.HealthNormalized.Value));
    }

    /// The last enemy may fall while the hero is still falling, or just after.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_falls_with_the_last_enemy_gets_up_and_stays(bool isDead)
    {
        var hero = _game.Services.Get<IPlayerProvider>().Unit!;
        var place = hero.Body.Position;
        hero.State.SetHealth(0);
        hero.DeathHandler.Begin();
        if (isDead)
            hero.DeathHandler.Death();
        _game.Update(10);
        _game.Services.Get<FightWon>().Revive();
        _game.Update(4 * 60);
        Assert.False(hero.HasAnyAttribute(UnitAttributesUtility.DeadAttributes));
        Assert.Equal(1, hero.State.HealthNormalized);
        Assert.Equal(0, Vector3.Distance(place, hero.Body.Position), 0.1f);
    }

    [Fact]
    public void After_a_defeat_in_the_street_it_grows_light_slowly_and_Otti_consoles()
    {
        List<string> said = [];
        _game.Services.Get<ISignalObservable>().Subscribe<WalkieTalkieMessageSignal>(signal => said.Add($"{signal.Message}"));
        _game.SendTo("MarbleSteps");
        _game.Update(60);
        var hero = _game.Services.Get<IPlayerProvider>().Unit!;
        hero.DeathHandler.ForceDeath();
        var cover = 0;
        for (var i = 0; i < 5 * 60; i++)
        {
            _game.Update();
            if (!hero.State.IsDead && Scenes.Find<FadePopupView>() is { Cover.Alpha: > 0 and < 1 })
                cover++;
        }
        Assert.InRange(cover, 10, 60);
        Assert.Contains("say/OttiDefeat", said);
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void When_a_lent_hero_falls_and_leaves_the_own_one_goes_on()
    {
        var guests = _game.Services.Get<LentHeroes>();
        guests.Lend(this, new(new("RidiVir"), 1), []);
        _game.Update(30);
        var defeats = 0;
        _game.Services.Get<ISignalObservable>().Subscribe<RevivePlayerFailSignal>(() => defeats++);
        _game.Services.Get<IPlayerProvider>().Unit!.DeathHandler.ForceDeath();
        _game.Update(30);
        guests.TakeBack(this);
        _game.Update(3 * 60);
        Assert.Equal(("Zidavo", 0), (Hero, defeats));
    }

    [Fact]
    public void Whoever_comes_back_has_waited_as_long_as_he_was_away()
    {
        var squad = _game.Services.Get<IHeroesSquadService>();
        var vezi = new CharacterId("Vezi");
        _game.Services.Get<ICharacterService>().Unlock(vezi, ResourcePrice.Zero);
        squad.TryAddMember(vezi);
        var blow = Skills().First(skill => skill.ChargeCooldown > 4);
        blow.Use(ButtonState.None, []);
        _game.Update(60);
        squad.TrySelectMember(vezi);
        _game.Update(60);
        squad.TrySelectMember(new("Zidavo"));
        var again = Skills().First(skill => skill.Key == blow.Key);
        Assert.NotSame(blow, again);
        Assert.InRange(again.GetCurrentCharges(), again.MaxCharges - 1 + 1 / again.ChargeCooldown, again.MaxCharges - 0.3f);
        _game.Update((int)(again.ChargeCooldown * 60));
        Assert.Equal(again.MaxCharges, again.GetCurrentCharges(), 0.05f);

        IReadOnlyList<IActiveSkill> Skills() => _game.Services.Get<IPlayerProvider>().Unit!.CombatManager.ActiveSkills!.AllSkills;
    }

    /// High above the roofs the only wall is far to the side, and behind the hero.
    [Fact]
    public void A_thread_never_pulls_a_hero_back()
    {
        var hero = _game.Services.Get<IPlayerProvider>().Unit!;
        _game.SendTo("TheRing");
        _game.Update(60);
        _game.Player.Play(Journeys.TwoSwings + "\nmove 0.7 0.7" + Journeys.Swing);
        for (var i = 0; i < 330; i++)
        {
            _game.Update();
            if (i > 60)
                Assert.True(hero.Body.Velocity.X > 0, $"After {i} frames the hero goes {hero.Body.Velocity}.");
        }
    }

    [Theory]
    [InlineData("Vezi", false)]
    [InlineData("WizardMain", true)]
    public void Who_takes_over_in_the_air_falls_or_flies_on_as_fast(string next, bool flies)
    {
        _game.Services.Get<IContentService>().ApplyContent([new CharacterContent(new(next), 1)]);
        _game.Services.Get<IHeroesSquadService>().TryAddMember(new(next));
        var player = _game.Services.Get<IPlayerProvider>();
        _game.SendTo("PaperclipPlaza", 60);
        _game.Update(40);
        var before = player.Unit!.Body.Velocity.Y;
        _game.Services.Get<IHeroesSquadService>().TrySelectMember(new(next));
        _game.Update(5);
        Assert.InRange(before, -25, -8);
        Assert.Equal((next, flies), (Hero, player.Unit!.State.FloatInAir));
        Assert.Equal(flies, !string.IsNullOrEmpty(player.Unit.Equipment?.BroomSlot.CurrentEquipmentId));
        if (!flies)
            Assert.True(player.Unit.Body.Velocity.Y < before, $"{before} became {player.Unit.Body.Velocity.Y}");
    }

    /// In a steam ring, during an attack, almost dead: the old hero's states must not block the new one.
    [Fact]
    public void Whoever_takes_over_can_move()
    {
        var squad = _game.Services.Get<IHeroesSquadService>();
        _game.Services.Get<IContentService>().ApplyContent([new CharacterContent(new("Ruvizuri"), 1)]);
        foreach (
            var takeOver in new Action[]
            {
                () => squad.TrySelectMember(new("Ruvizuri")),
                () => squad.TrySelectMember(new("Zidavo")),
                () =>
                    _game
                        .Services.Get<ISignalObserver>()
                        .Fire(new CharacterSkinSelectedSignal(_game.Services.Get<ICharacterProvider>().Get(new(Hero)).CurrentSkin!)),
            }
        )
        {
            var old = _game.Services.Get<IPlayerProvider>().Unit!;
            old.State.Attributes.TryApply([
                .. typeof(UnitAttributesUtility).GetFields().Select(field => field.GetValue(null)).OfType<UnitAttribute>(),
            ]);
            old.Input.SetActiveInput(false);
            takeOver();
            var hero = _game.Services.Get<IPlayerProvider>().Unit!;
            Assert.NotSame(old, hero);
            _game.Update(90);
            var from = hero.Body.Position;
            _game.Player.Move(-Vector2.UnitY); // ahead is a counter
            _game.Update(45);
            _game.Player.Move(Vector2.Zero);
            Assert.True(Vector3.Distance(hero.Body.Position.Flat, from.Flat) > 2, $"{Hero} is stuck: {hero.State.Attributes}");
        }
    }

    /// Two scenes hold the hero, and a third one only the stick. Meanwhile another hero takes over.
    [Fact]
    public void Who_is_held_is_free_when_the_last_owner_lets_go()
    {
        var squad = _game.Services.Get<IHeroesSquadService>();
        _game.Services.Get<IContentService>().ApplyContent([new CharacterContent(new("Ruvizuri"), 1)]);
        var first = _game.Services.Get<IPlayerProvider>().Unit!;
        first.Input.Hold("scene");
        first.Input.Hold("window");
        first.Input.Hold("hint", InputHold.Stick);
        first.Input.Release("nobody");
        _game.Player.Press("NextHero");
        _game.Update(60);
        Assert.Same(first, _game.Services.Get<IPlayerProvider>().Unit);

        squad.TrySelectMember(new("Ruvizuri"));
        var next = _game.Services.Get<IPlayerProvider>().Unit!;
        Assert.NotSame(first, next);
        next.Input.Release("scene");
        Assert.Equal((false, false, true), (next.IsActive, next.Input.IsActive, next.State.DisableSkillInput));
        first.Input.Release("window");
        Assert.Equal((true, true, false, true), Controls());
        first.Input.Release("hint");
        Assert.Equal((true, true, false, false), Controls());

        (bool, bool, bool, bool) Controls() =>
            (next.IsActive, next.Input.IsActive, next.State.DisableSkillInput, next.State.DisableMovementInput);
    }

    [Fact]
    public void What_is_held_counts_after_a_film_and_as_the_camera_turns()
    {
        var hero = _game.Services.Get<IPlayerProvider>().Unit!;
        hero.State.Attributes.TryApply(UnitAttributesUtility.CinematicPlaying);
        _game.Player.Move(-Vector2.UnitY); // ahead is a counter
        _game.Update(30);
        var from = hero.Body.Position;
        hero.State.Attributes.TryRemove(UnitAttributesUtility.CinematicPlaying);
        _game.Update(45);
        Assert.True(Vector3.Distance(hero.Body.Position.Flat, from.Flat) > 2);

        var before = hero.Input.Direction;
        _game.Player.Look(new(600, 0), 0.5f);
        _game.Update(40);
        Assert.True(Vector3.Angle(hero.Input.Direction, before) > 30);
        Assert.True(Vector3.Angle(hero.Input.Direction, hero.State.StickDirection.ToVector3()) < 5);
    }

    [Fact]
    public void One_key_turns_the_wheel_of_skills_and_another_uses_what_it_shows()
    {
        var squad = _game.Services.Get<IHeroesSquadService>();
        _game.Services.Get<IContentService>().ApplyContent([new CharacterContent(new("WizardMain"), 1)]);
        _game.Services.Get<ICheatService>().UnlockAllCharacterSkills(new("WizardMain"));
        squad.TryAddMember(new("WizardMain"));
        squad.TrySelectMember(new("WizardMain"));
        _game.Update(30);
        var screen = _game.Services.Get<IWindowModelsFactory>().Build<InputPopupViewModel>(asSingle: true);
        var pressed = new List<string>();
        _game.Services.Get<IInputManager>().States.OnSetState += (action, state, _) =>
        {
            if (state == ButtonState.Press && action is ("Beckon" or "Word"))
                pressed.Add(action);
        };
        Assert.True(screen.IsSpinnerSelectorOn.Value);
        foreach (var shown in (string[])["Beckon", "Word", "Beckon"])
        {
            Assert.Equal(shown, Assert.Single(screen.Skills, skill => skill.SkillFamilyValue is "Beckon" or "Word").SkillFamilyValue);
            pressed.Clear();
            _game.Player.Press("Special");
            _game.Update(20);
            Assert.Equal([shown], pressed);
            _game.Player.Press("TurnWheel");
            _game.Update(20);
        }
        squad.TrySelectMember(new("Zidavo"));
        _game.Update(30);
        Assert.False(screen.IsSpinnerSelectorOn.Value);
        Assert.NoErrors(_game.Errors);
    }

    private TryHeroScreenViewModel Offer()
    {
        var offer = _game.Services.Get<ITryHeroService>().ShowTryHeroScreen(new("RidiVir"));
        _game.Update(5);
        return offer;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Time_is_slow_while_a_shadow_strikes_and_comes_back_with_an_interruption(bool isInterrupted)
    {
        _game.Services.Get<IContentService>().ApplyContent([new CharacterContent(new("Ruvizuri"), 1)]);
        _game.Services.Get<IHeroesSquadService>().TryAddMember(new("Ruvizuri"));
        _game.Services.Get<IHeroesSquadService>().TrySelectMember(new("Ruvizuri"));
        _game.SendTo("PaperclipPlaza");
        _game.Update(60);
        var hero = _game.Services.Get<IPlayerProvider>().Unit!;
        var place = hero.Body.Position + hero.Body.Forward * 4;
        var clerk = _game.Services.Get<IUnitsDatabase>().Get(new("Clerk"));
        var enemy = _game.Services.Get<IUnitFactory>().SpawnEnemy(clerk, place, Quaternion.Identity, null, null, null, true);
        enemy.State.InitHealthLimit(5000);
        enemy.IsActive = true;
        _game.Services.Get<IActiveEnemyProvider>().ActivateEnemy(enemy.EnemyController!);
        _game.Update(10);
        hero.Launch(Assets.Load<ActiveSkillModel>("Skills/Ruvizuri/ThreeOfMe"));
        var speedOfBlow = 0f;
        for (var frame = 0; frame < 200; frame++)
        {
            _game.Update();
            if (isInterrupted && frame == 30)
                hero.CombatManager.ActiveSkills!.InterruptAll();
            if (speedOfBlow == 0 && enemy.State.Health.CurrentValue < 5000)
                speedOfBlow = Clock.Scale;
            if (isInterrupted && frame > 30)
                Assert.Equal(1, Clock.Scale);
        }
        Assert.InRange(speedOfBlow, isInterrupted ? 0 : 0.1f, isInterrupted ? 0 : 0.5f);
        Assert.Equal(1, Clock.Scale);
    }

    [Fact]
    public void What_an_enemy_has_lost_is_picked_up_left_to_the_next_hero_and_thrown_away()
    {
        var squad = _game.Services.Get<IHeroesSquadService>();
        _game.Services.Get<IContentService>().ApplyContent([new CharacterContent(new("Vezi"), 1)]);
        squad.TryAddMember(new("Vezi"));
        _game.SendTo("PaperclipPlaza");
        _game.Update(60);
        var hero = _game.Services.Get<IPlayerProvider>().Unit!;
        var stapler = _game.Services.Get<IUnitsDatabase>().Get(new("Stapler"));
        var place = hero.Body.Position + hero.Body.Forward * 1.2f;
        var enemy = _game.Services.Get<IUnitFactory>().SpawnEnemy(stapler, place, Quaternion.Identity, null, null, null, true);
        enemy.IsActive = true;
        _game.Update(10);
        enemy.Weapons.DropCurrentWeapon(destroy: false, Vector3.Zero, startTriggers: true);
        Use("interaction/PickUp");
        Assert.Equal("Weapons/StapleGun", hero.Weapons.CurrentWeapon?.Preset?.Path);
        squad.TrySelectMember(new("Vezi"));
        _game.Update(60);
        hero = _game.Services.Get<IPlayerProvider>().Unit!;
        Assert.False(hero.Weapons.IsEquipped);
        Use("interaction/PickUp");
        Assert.Equal("Weapons/StapleGun", hero.Weapons.CurrentWeapon?.Preset?.Path);
        Use("interaction/ThrowAway");
        Assert.False(hero.Weapons.IsEquipped);
        Assert.False(enemy.Weapons.IsEquipped);

        var thrown = hero.Weapons.LastDroppedWeapon!;
        Assert.True(thrown.IsExist);
        hero.Body.Transform.Position += Vector3.Forward * 100;
        _game.Update(2);
        Assert.False(thrown.IsExist);

        void Use(string label)
        {
            _game.Update(60);
            var offer = Assert.Single(_game.Services.Get<IInteractableButtonsService>().ActiveButtons);
            Assert.Equal(label, ((LabelInteractiveDisplayModel)offer.DisplayModel).LabelId.ToString());
            offer.ClickAsync().Forget();
            _game.Update(60);
        }
    }

    /// Its thread flies past those who are tied up already, and interrupts a blow.
    [Fact]
    public void The_spool_turret_ties_up_a_whole_gang()
    {
        new Situation { At = "PaperclipPlaza", Skills = ["Gadgets/SpoolTurret"] }.Arrange();
        _game.Update(90);
        new Situation { Foes = ["Clerk", "Clerk", "Clerk", "Clerk", "Clerk"] }.Attack();
        _game.Player.Play("move 0 1\nwait 0.2\nmove 0 0");
        _game.Update(300);
        _game.Services.Get<IPlayerProvider>().Unit!.Launch(Assets.Load<ActiveSkillModel>("Skills/Gadgets/SpoolTurret"));
        _game.Update(480);
        var gang = _game.Services.Get<IActiveEnemyProvider>().AliveEnemies.Where(enemy => enemy.Stats.Preset.Id == "Clerk");
        Assert.InRange(gang.Count(enemy => enemy.HasAttribute(UnitAttributesUtility.Stunned)), 4, 5);
    }

    [Fact]
    public void A_tap_is_enough_to_swing_where_that_is_switched_on()
    {
        var hero = _game.Services.Get<IPlayerProvider>().Unit!;
        _game.Services.Get<IGameConfigProvider>().Get().GameFeatures.IsWebSwingOnTapEnabled = true;
        _game.SendTo("LongAvenue", 30);
        _game.Update(20);
        var start = hero.Body.Position;
        _game.Player.Play("move 0 1\nwait 0.2\npress WebSwing");
        var swung = 0;
        for (var frame = 0; frame < 150; frame++)
        {
            _game.Update();
            swung += hero.HasAttribute(UnitAttributesUtility.WebSwinging) ? 1 : 0;
        }
        Assert.InRange(swung, 40, 130);
        Assert.True(hero.Body.Position.X > start.X + 15, $"{start} to {hero.Body.Position}");
    }
}
