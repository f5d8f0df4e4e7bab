using Korrin.Tests.Start;
using Korrin.UI.HealthBars;

namespace Korrin.Tests.Hud;

/// The HUD over the running game.
public sealed class RunningHudTests : IDisposable
{
    private readonly RunningGame _game = new RunningGame().UntilPlay();

    public RunningHudTests()
    {
        for (var i = 0; i < 600 && !Views.IsCurrentViewBattleScreen; i++)
            _game.Update();
    }

    private IViewNavigationTrackingService Views => _game.Services.Get<IViewNavigationTrackingService>();
    private IUnit Hero => _game.Services.Get<IPlayerProvider>().Unit!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_scene_that_ends_under_a_window_leaves_the_buttons_away_until_that_is_closed()
    {
        var windows = _game.Services.Get<IWindowProvider>();
        var buttons = Scenes.Find<InputPopupView>()!.SceneObject;
        MissionScreensUtility.SetActive(windows, false);
        _game.Services.Get<IUINavigator>().Show<SettingsPopupViewModel>(asSingle: true);

        MissionScreensUtility.SetActive(windows, true);
        _game.Update(2);
        Assert.False(buttons.IsActiveInScene);

        Tap(Key.Escape);
        Assert.True(Views.IsCurrentViewBattleScreen);
        Assert.True(buttons.IsActiveInScene);
    }

    [Fact]
    public void A_new_count_does_not_begin_with_the_last_one_s_number()
    {
        var signals = _game.Services.Get<ISignalObserver>();
        var count = Scenes.Find<DeliveryProgressView>()!.DeliveryProgressLabel.Label;
        signals.Fire(new UpdateDeliveryProgressSignal(5, 5));
        _game.Update(60);
        Assert.Equal("5/5", count.Text);
        signals.Fire(new ClearDeliveryProgressSignal());
        signals.Fire(new UpdateDeliveryProgressSignal(0, 3));
        Assert.Equal("", count.Text);
    }

    [Fact]
    public void The_count_of_errands_is_away_during_a_film_and_back_after_it()
    {
        var windows = _game.Services.Get<IWindowProvider>();
        var count = Scenes.Find<DeliveryProgressView>()!;
        _game.Services.Get<ISignalObserver>().Fire(new UpdateDeliveryProgressSignal(1, 3));
        MissionScreensUtility.SetActive(windows, false);
        Assert.False(ReadInPeace.IsSeen(count.Group.Get<UiBox>()));
        MissionScreensUtility.SetActive(windows, true);
        Assert.True(ReadInPeace.IsSeen(count.Group.Get<UiBox>()));
    }

    /// Who comes at once would otherwise watch the mission's first scene behind the message.
    [Fact]
    public void A_call_ends_when_its_mission_begins()
    {
        using var wait = new CancellationTokenSource();
        _game.Services.Get<MissionCalls>().CallAsync(new("call/Heave"), wait.Token).Forget();
        _game.Update(240);
        var call = Scenes.Find<DialoguePopupView>()!.Panel.Group.SceneObject;
        Assert.True(call.IsActiveInScene);
        wait.Cancel();
        _game.Update(60);
        Assert.False(call.IsActiveInScene);
        var heard = new List<string>();
        GlobalAudioPlayer.Player = (name, _, _) => heard.Add(name);
        _game.Update(60 * 14);
        GlobalAudioPlayer.Player = null;
        Assert.DoesNotContain("RadioOff", heard);
    }

    [Fact]
    public void A_key_opens_the_settings_and_closes_them()
    {
        Assert.Equal("BattleScreenViewMediator", Views.CurrentViewName);
        Tap(Key.Escape);
        Assert.Equal("SettingsPopupViewMediator", Views.CurrentViewName);
        Assert.Equal(0, Clock.Scale);

        Tap(Key.Escape);
        Assert.Equal("BattleScreenViewMediator", Views.CurrentViewName);
        Assert.Equal(1, Clock.Scale);
        Assert.NoErrors(_game.Errors);
    }

    /// The key that continues a conversation is also used in the settings.
    [Fact]
    public void A_talk_goes_on_where_it_stood_whatever_is_pressed_in_a_window_over_it()
    {
        var talk = _game.Services.Get<IUiHintService>().TellAsync(Hero.Body.Transform, new("dance/Text"));
        _game.Update(5);
        foreach (var key in (Key[])[Key.Escape, Key.PadUp, Key.E, Key.Escape])
            Tap(key);
        Assert.True(Views.IsCurrentViewBattleScreen);
        Assert.False(talk.IsCompleted);

        Tap(Key.E);
        Assert.True(talk.IsCompleted);
    }

    /// The key that continues a conversation is also the one for jumping.
    [Fact]
    public void Whoever_confirms_the_last_line_stays_on_the_ground()
    {
        var ground = Hero.Body.Position.Y;
        var talk = _game.Services.Get<IConversationService>().ShowConversation(new("Biscuits"), new SceneObject("Speaker").Transform);
        _game.Update(60);
        Assert.Equal("ConversationScreenViewMediator", Views.CurrentViewName);
        for (var press = 0; press < 2; press++)
        {
            _game.Player.Hold(Key.Space);
            _game.Update(10);
            Assert.InRange(Hero.Body.Position.Y, ground - 0.2f, ground + 0.2f);
            _game.Player.ReleaseAll();
            _game.Update(10);
        }
        Assert.True(talk.IsCompletedSuccessfully && talk.Result);
        Assert.InRange(Hero.Body.Position.Y, ground - 0.2f, ground + 0.2f);
    }

    /// The hero steps back from somebody so near before they talk.
    [Fact]
    public void A_restart_just_before_a_talk_breaks_it_off()
    {
        var speaker = new SceneObject("Speaker").Transform;
        speaker.Position = Hero.Body.Position + Vector3.Forward * 0.7f;
        var talk = _game.Services.Get<IConversationService>().ShowConversation(new("Biscuits"), speaker);
        _game.Services.Get<ISignalObserver>().Fire(new SideMissionRestartSignal());
        _game.Update(60);
        Assert.True(talk is { IsCompletedSuccessfully: true, Result: false });
        Assert.Equal("BattleScreenViewMediator", Views.CurrentViewName);
    }

    [Fact]
    public void What_one_needs_keeps_clear_of_hidden_edges()
    {
        Screen.HiddenEdge = 0.08f;
        _game.Update(2);
        foreach (
            var box in (UiBox[])
                [Scenes.Find<Korrin.UI.PlayerHealthBarView>()!.Get<UiBox>(), Scenes.Find<ResourcesPopupView>()!.Get<UiBox>()]
        )
            Assert.True(
                Screen.SafeArea.Contains(box.ScreenArea.Min + Vector2.One) && Screen.SafeArea.Contains(box.ScreenArea.Max - Vector2.One),
                $"{box.SceneObject.Name} is at {box.ScreenArea}."
            );
    }

    [Fact]
    public void Where_there_is_one_button_the_other_skills_have_no_keys_either()
    {
        var controls = Model<InputPopupViewModel>();
        controls.SetSingleActionButton(true, "Attack");
        Assert.False(Jumps());
        controls.SetSingleActionButton(false, "");
        Assert.True(Jumps());

        bool Jumps()
        {
            var ground = Hero.Body.Position.Y;
            _game.Player.Press("Jump");
            _game.Update(20);
            return Hero.Body.Position.Y > ground + 0.5f;
        }
    }

    [Fact]
    public void Indoors_every_key_that_works_has_its_button()
    {
        Hero.State.Attributes.TryApply(UnitAttributesUtility.Indoor);
        _game.Update();
        foreach (var family in (string[])["Jump", "WebSwing"])
            Assert.True(Model<InputPopupViewModel>().Skills.First(skill => skill.SkillFamilyValue == family).IsVisible.Value, family);
    }

    [Fact]
    public void An_enemy_has_a_bar_that_tells_its_health_and_its_next_blow_as_long_as_it_lives()
    {
        var bars = Model<HealthBarSetPopupViewModel>().Units;
        var preset = _game.Services.Get<IUnitsDatabase>().Get(new("Clerk"));
        var enemy = _game.Services.Get<IUnitFactory>().SpawnEnemy(preset, Hero.Body.Position + Hero.Body.Forward * 20, Quaternion.Identity);
        _game.Update();
        var bar = Assert.Single(bars);

        enemy.State.SpendHealth(enemy.State.HealthLimit.CurrentValue / 4);
        Assert.Equal(0.75f, bar.Health.Value, 0.02f);
        enemy.State.SetThreat(UnitUtils.MinimalThreat);
        Assert.True(bar.HasAttackToken.Value);
        enemy.State.ResetThreat();
        Assert.False(bar.HasAttackToken.Value);
        enemy.State.Attributes.TryApply(UnitAttributesUtility.Dying);
        Assert.True(bar.IsInvisible.Value);

        enemy.Body.Transform.SceneObject.Destroy();
        _game.Update();
        Assert.Empty(bars);
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void A_boss_has_a_heart_for_each_way_to_fight()
    {
        var preset = _game.Services.Get<IUnitsDatabase>().Get(new("Vuzoded"));
        var boss = _game.Services.Get<IUnitFactory>().SpawnEnemy(preset, Hero.Body.Position + Hero.Body.Forward * 20, Quaternion.Identity);
        Assert.True(Comes(() => Hearts() == 3));
        boss.State.HealthStage = 1;
        Assert.True(Comes(() => Hearts() == 2));

        int Hearts() => Scenes.Find<EliteEnemyHealthBarView>()?.HealthView.LifeParent!.ChildCount ?? 0;
    }

    [Fact]
    public void Near_a_boss_the_bar_has_the_top_to_itself_before_the_first_blow()
    {
        var calm = Scenes.Find<BattleScreenView>()!.CalmMenu;
        Assert.True(Comes(() => calm.Alpha == 1));
        var preset = _game.Services.Get<IUnitsDatabase>().Get(new("Vuzoded"));
        var boss = _game.Services.Get<IUnitFactory>().SpawnEnemy(preset, Hero.Body.Position + Hero.Body.Forward * 20, Quaternion.Identity);
        Assert.True(Comes(() => calm.Alpha == 0 && !boss.State.HasAgro));
        boss.Body.Transform.SceneObject.Destroy();
        Assert.True(Comes(() => calm.Alpha == 1));
    }

    [Fact]
    public void Skills_stand_on_buttons_in_the_heros_order_and_the_last_blow_waits_for_power()
    {
        var skills = Model<InputPopupViewModel>().Skills;
        Assert.Equal(
            ["Attack", "Evade", "Jump", "Ultimate"],
            skills.Select(skill => skill.SkillFamilyValue).Intersect(["Attack", "Evade", "Jump", "Ultimate"])
        );
        var finish = skills.Single(skill => skill.SkillFamilyValue == "Ultimate");
        Assert.False(finish.IsActive.Value);
        Hero.State.ReceiveSkillEnergy(100000);
        Assert.False(finish.IsActive.Value); // there is none yet

        var swings = 0;
        Hero.Events.Subscribe<SkillStartSignal>(_ => swings++);
        var attack = skills.Single(skill => skill.SkillFamilyValue == "Attack");
        attack.Press.Execute("Attack");
        attack.Release.Execute("Attack");
        _game.Update(30);
        Assert.Equal(1, swings);

        // An attack that fails costs nothing.
        var hand = Hero.CombatManager.ActiveSkills!.AllSkills.First(skill => skill.Family == "Attack");
        hand.IsEnabled = false;
        Assert.Equal(SkillLaunchStatus.Error, Hero.CombatManager.SkillTaskManager!.StartSkill(hand, ButtonState.None, []));
        Assert.True(attack.IsActive.Value);

        _game.Services.Get<ICheatService>().UnlockAllCharacterSkills(new("Zidavo"));
        _game.Update(5);
        Assert.True(skills.Single(skill => skill.SkillFamilyValue == "Ultimate").IsActive.Value);
    }

    [Fact]
    public void Of_several_things_to_use_the_key_stands_on_the_nearest_and_uses_that()
    {
        var buttons = _game.Services.Get<IInteractableButtonsService>();
        Assert.Empty(buttons.ActiveButtons);
        var used = "";
        var door = Offer("door");
        var bell = Offer("bell");
        _game.Update(2);
        buttons.RemoveButton(bell);
        buttons.RemoveButton(door);
        Offer("rope", metres: 2);
        Offer("lever");
        _game.Update(5);
        var shown = Scenes
            .FindAll<LabelInteractiveButtonView>()
            .Single(button => button.SceneObject.IsActive && button.Get<ButtonFace>().Action.Length > 0);
        Assert.Equal("lever", shown.ViewModel!.LabelId.Value);
        _game.Player.Press("Interaction");
        _game.Update(50);
        Assert.Equal("", used); // the first film has only just ended: that press was for it
        _game.Player.Press("Interaction");
        _game.Update(5);
        Assert.Equal("lever", used);

        SimpleInteractionButton Offer(string name, float metres = 0)
        {
            var button = new SimpleInteractionButton(
                () => Task.FromResult(used = name),
                new PointOfInterestStaticPositionProvider(Hero.Body.Position + Vector3.Right * metres),
                new(name)
            );
            buttons.AddButton(button);
            return button;
        }
    }

    [Fact]
    public void Cash_that_a_window_hid_is_shown_once_it_is_closed()
    {
        var chest = Scenes.Find<LootBoxPopupView>()!;
        chest.ViewModel!.OpenBox.Execute(30, 0);
        _game.Update(5);
        chest.Hide(null);
        _game.Update(5);
        chest.Show(null);
        _game.Update(5);
        Assert.Equal("+30", chest.Cash.Text.Text);
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void A_hero_keeps_the_number_whoever_is_in_play()
    {
        _game.Services.Get<IContentService>().ApplyContent([new CharacterContent(new("Vezi"), 1)]);
        _game.Update(30);
        Assert.Equal([false, true], Cards());
        for (var press = 0; press < 2; press++)
        {
            Tap(Key.Digit2);
            Assert.Equal("Vezi", Hero.Stats.Preset.Id);
            Assert.Equal([true, false], Cards());
            _game.Update(60);
        }

        // After the hero's death the whole squad goes to the resting place, so no other hero is offered.
        Hero.DeathHandler.ForceDeath();
        _game.Update(30);
        Assert.Equal([false, false], Cards());
        Tap(Key.Digit2);
        Assert.Equal("Vezi", Hero.Stats.Preset.Id);
        for (var i = 0; i < 600 && Hero.State.IsDead; i++)
            _game.Update();
        _game.Update(2);
        Assert.Equal([true, false], Cards());

        IEnumerable<bool> Cards() => Model<BattleScreenViewModel>().HeroSquadViewModel.Members.Select(card => card.IsVisible.Value);
    }

    [Fact]
    public void Whose_hero_does_not_swing_is_told_who_could_take_over_but_not_at_every_press()
    {
        var squad = _game.Services.Get<IHeroesSquadService>();
        _game.Services.Get<IContentService>().ApplyContent([new CharacterContent(new("Vezi"), 1)]);
        _game.Update(300); // until the task is told
        Assert.False(IsTold());
        Tap(Key.Digit2);
        squad.SetMemberHealth(CharacterId.Zidavo, 0);
        Assert.False(IsTold());
        squad.SetMemberHealth(CharacterId.Zidavo, 1);
        Hero.State.Attributes.TryApply(UnitAttributesUtility.Mounted);
        Assert.False(IsTold());
        Hero.State.Attributes.TryRemove(UnitAttributesUtility.Mounted);
        Assert.True(IsTold());
        _game.Update(300);
        Assert.False(IsTold());

        bool IsTold()
        {
            Tap(Key.MouseRight);
            return Model<HintsPopupViewModel>().GlobalHints.Any(line => line.LabelLocalizationId.Value == "hud/NoSwing");
        }
    }

    [Fact]
    public void The_next_hero_s_sense_begins_anew()
    {
        _game.Services.Get<IContentService>().ApplyContent([new CharacterContent(new("Vezi"), 1)]);
        _game.Update(30);
        var buttons = Model<InputPopupViewModel>();
        buttons.IsHeroSenseButtonAnimationPlayed.Value = true; // something was near
        Tap(Key.Digit2);
        Assert.False(buttons.IsHeroSenseButtonAnimationPlayed.Value);
    }

    [Fact]
    public void The_key_for_the_next_hero_passes_over_the_fallen_as_long_as_others_stand()
    {
        _game
            .Services.Get<IContentService>()
            .ApplyContent([.. new[] { "Vezi", "Ruror" }.Select(hero => new CharacterContent(new(hero), 1))]);
        _game.Update(30);
        var squad = _game.Services.Get<IHeroesSquadService>();
        squad.SetMemberHealth(new("Vezi"), 0);
        Tap(Key.PadRight);
        Assert.Equal("Ruror", Hero.Stats.Preset.Id);
        squad.SetMemberHealth(new("Zidavo"), 0);
        _game.Update(60);
        Tap(Key.PadRight);
        Assert.Equal("Ruror", Hero.Stats.Preset.Id);
        Assert.Equal("RespawnViewMediator", Views.CurrentViewName); // nobody else is left, and they can be helped up
    }

    [Fact]
    public void Who_waits_gets_a_share_of_the_power_however_small_the_blows_and_shows_when_it_is_enough()
    {
        _game
            .Services.Get<IContentService>()
            .ApplyContent([new CharacterContent(new("Vezi"), 1), new SkillContent(new("Vezi_Bollard"), 1)]);
        _game.Update(30);
        var card = Model<BattleScreenViewModel>().HeroSquadViewModel.Members.Single(card => card.IsVisible.Value);
        for (var blow = 0; blow < 100; blow++)
            Hero.State.ReceiveSkillEnergy(2);
        Assert.Equal(0.7f, card.AttackPower.Value, 0.011f);
        Assert.NotEqual(HeroSquadMemberUltimate.ReadyToUse, card.Ultimate.Value);
        Hero.State.ReceiveSkillEnergy(100);
        Assert.Equal(HeroSquadMemberUltimate.ReadyToUse, card.Ultimate.Value);
    }

    [Fact]
    public void Out_of_breath_nobody_jumps_until_the_key_was_pressed_once_more()
    {
        var breath = _game.Services.Get<ICharacterFlyEnergyController>();
        breath.EmptyEnergyByCheat();
        _game.Update(2);
        _game.Player.Hold(Key.Space);
        _game.Update(2);
        Assert.True(breath.CurrentCharacterFlyEnergy > 0);
        Assert.True(Comes(() => !Hero.State.IsOnGround));
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void Two_minutes_on_the_ground_bring_all_breath_back()
    {
        var breath = _game.Services.Get<ICharacterFlyEnergyController>();
        Tap(Key.Space);
        Assert.True(Comes(() => !Hero.State.IsOnGround));
        Assert.True(Comes(() => Hero.State.IsOnGround));
        var full = _game.Services.Get<ICharacterFlyEnergyConfiguration>().MaxEnergy;
        Assert.True(breath.CurrentCharacterFlyEnergy < full);
        _game.Update(122 * 60);
        Assert.Equal(full, breath.CurrentCharacterFlyEnergy);
    }

    [Fact]
    public void A_fallen_hero_can_be_helped_up()
    {
        var squad = _game.Services.Get<IHeroesSquadService>();
        _game.Services.Get<IContentService>().ApplyContent([new CharacterContent(new("Vezi"), 1)]);
        squad.SetMemberHealth(new("Vezi"), 0);
        _game.Update(30);
        Tap(Key.Digit2);
        Assert.Equal(("RespawnViewMediator", 0), (Views.CurrentViewName, Clock.Scale));
        Model<RespawnViewModel>().WatchAdButton.Click.Execute();
        _game.Update(10);
        // A second press of the same key does not change the hero again.
        Tap(Key.Digit2);
        Assert.Equal(("Vezi", 1, 1), (Hero.Stats.Preset.Id.ToString(), Hero.State.HealthNormalized, Clock.Scale));
        Assert.True(Views.IsCurrentViewBattleScreen);
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void A_chest_in_reach_is_offered_and_opened_by_its_key_and_pays()
    {
        var cash = _game.Services.Get<IInventoryService>().GetCash();
        var before = cash.Amount;
        var offers = new List<bool>();
        Model<LootBoxPopupViewModel>().ShowOpenBoxButton.AddListener((isShown, _, _) => offers.Add(isShown));
        var opened = 0;
        var all = 0;
        Model<LootBoxPopupViewModel>()
            .ShowProgress.AddListener(
                (_, _, count, most) =>
                {
                    opened = count;
                    all = most;
                }
            );
        var chest = Scenes.Find<ChestLootBox>()!;
        Hero.Body.Transform.Position = chest.Transform.Position + chest.Transform.Forward * 1.2f + Vector3.Up * 0.3f;
        Assert.True(Comes(() => offers is [.., true]));
        Tap(Key.E);
        Assert.True(Comes(() => cash.Amount > before && cash.Amount == Model<ResourcesPopupViewModel>().ResourceAmount.Value));
        Assert.Equal((1, true), (opened, all > 1));
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void Thanks_in_cash_fly_from_the_hero_to_the_purse()
    {
        var flown = 0;
        Model<MoveResourcePopupViewModel>().MoveResources.AddListener((flight, _) => flown += flight.Amount);
        _game
            .Services.Get<ISignalBus>()
            .Fire(new ShowRewardNotificationSignal(new RewardNotificationConfig(), [new ResourceContent(new Cash(200))]));
        Assert.True(Comes(() => flown == 200));
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void What_M_has_chosen_is_opened_with_the_key_that_takes_things()
    {
        Tap(Key.M);
        Tap(Key.E);
        Assert.True(Comes(() => Views.CurrentViewName == "HeroesScreenViewMediator"));
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void A_free_pointer_clicks_and_strikes_nobody()
    {
        var swings = 0;
        Hero.Events.Subscribe<SkillStartSignal>(_ => swings++);
        _game.Player.Hold(Key.LeftAlt);
        Click(new(0.5f, 0.6f));
        Assert.Equal((0, "BattleScreenViewMediator"), (swings, Views.CurrentViewName));
        Click(Scenes.Find<BattleScreenView>()!.SettingsBtn.Get<UiBox>().ScreenArea.Center / Screen.Size);
        Assert.Equal("SettingsPopupViewMediator", Views.CurrentViewName);
    }

    [Fact]
    public void After_a_fall_the_hud_comes_back_with_the_hero()
    {
        var skills = Model<InputPopupViewModel>().Skills;
        Hero.Health.Subtract(Hero.Health.CurrentHp);
        Hero.DeathHandler.ForceDeath();
        Assert.True(Comes(() => !Hero.State.IsDead && skills.Count > 0));
        Assert.Equal(1, Model<BattleScreenViewModel>().PlayerHealthBarViewModel.Health.Value);
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void A_menu_opened_while_a_skill_hides_everything_can_be_left_again()
    {
        _game.Services.Get<IEnableUIService>().SetUIEnabled(false);
        Tap(Key.Escape);
        Assert.Equal("SettingsPopupViewMediator", Views.CurrentViewName);
        Tap(Key.Escape);
        Assert.Equal(("BattleScreenViewMediator", 1), (Views.CurrentViewName, Clock.Scale));
    }

    private bool Comes(Func<bool> condition)
    {
        for (var i = 0; i < 1200 && !condition(); i++)
            _game.Update();
        return condition();
    }

    /// The position is in shares of the screen, from the lower left.
    private void Click(Vector2 at)
    {
        _game.Player.Point(at * Screen.Size);
        _game.Update(3);
        Tap(Key.MouseLeft);
    }

    private T Model<T>()
        where T : class, IWindowViewModelBase => _game.Services.Get<IWindowModelsFactory>().Build<T>(asSingle: true);

    private void Tap(Key key)
    {
        _game.Player.Press(key);
        _game.Update(30);
    }
}
