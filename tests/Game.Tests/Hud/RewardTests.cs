using Korrin.Common.Metagame.Configuration.Data.DailyRewards;
using Korrin.Common.Metagame.Core;
using Korrin.Missions;
using Korrin.Tests.Start;
using Korrin.UI.ViewMediators;

namespace Korrin.Tests.Hud;

/// The rewards for achievements and for daily play.
public sealed class RewardTests : IDisposable
{
    private readonly MemoryValues _values = new();
    private RunningGame _game;

    public RewardTests()
    {
        _game = new RunningGame(_values).UntilPlay();
        for (var i = 0; i < 600 && !Views.IsCurrentViewBattleScreen; i++)
            _game.Update();
    }

    private IViewNavigationTrackingService Views => _game.Services.Get<IViewNavigationTrackingService>();
    private BattlePass Logbook => _game.Services.Get<IBattlePassProvider>().Get();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Pages_and_days_give_what_they_promise_once()
    {
        var screen = Model<BattleScreenViewModel>();
        Assert.False(
            screen.BattlePassButtonViewModel.IsEnabled.Value || screen.DailyRewardViewModel.IsActive.Value || screen.IsShopOpen.Value
        );
        _game.State.MainQuestSetProgress.MissionChainSetProgress[0].CompletedMissionsAmount = 2;
        Logbook.Experience = 1200;
        _game.Services.Get<ISignalObserver>().Fire(new MainMissionCompleteSignal());
        Assert.True(
            screen.BattlePassButtonViewModel.IsHighlighted.Value && screen.DailyRewardViewModel.IsReady.Value && screen.IsShopOpen.Value
        );

        // The chest contains gadgets for all heroes.
        _game
            .Services.Get<IContentService>()
            .ApplyContent([
                new CharacterContent(new("Vezi"), 1),
                new CharacterContent(new("RidiVir"), 1),
                new CharacterContent(new("HackerGirl"), 1),
            ]);
        screen.OpenBattlePass.Execute();
        Assert.All(
            Model<BattlePassScreenModel>().TopElements.Concat(Model<BattlePassScreenModel>().BottomElements),
            page => Assert.NotNull(page.RewardImage.Value)
        );
        var pages = Model<BattlePassScreenModel>().TopElements;
        Assert.Equal(
            [RewardCellState.Available, RewardCellState.Available, RewardCellState.Unavailable],
            pages.Take(3).Select(page => page.State.Value)
        );
        var cash = _game.State.Inventory.Cash.Amount;
        pages[0].ObtainReward.Execute();
        Assert.Equal((RewardCellState.Collected, cash + 300), (pages[0].State.Value, _game.State.Inventory.Cash.Amount));
        // The other rewards that are due on this side of the logbook follow one after the other.
        var reward = Model<BattlePassCollectRewardViewModel>();
        Assert.Equal(
            ("BattlePassCollectRewardViewMediator", RewardViewType.Cash, 1),
            (Views.CurrentViewName, reward.Type.Value, reward.Due.Count)
        );
        reward.TryGet.Execute();
        _game.Update(5);
        Assert.Equal((RewardViewType.Skill, "Zidavo_Stamp", 0), (reward.Type.Value, reward.Id.Value, reward.Due.Count));
        reward.TryGet.Execute();
        Assert.Equal("BattlePassViewMediator", Views.CurrentViewName);
        Model<BattlePassScreenModel>().Close.Execute();
        _game.Update(5);

        screen.DailyRewardViewModel.Click.Execute();
        _game.Update(5);
        var days = Model<DailyRewardsPopupViewModel>().Items;
        cash = _game.State.Inventory.Cash.Amount;
        Model<DailyRewardsPopupViewModel>().ClaimReward.Execute();
        _game.Update(5);
        Assert.Equal(("ClaimCashScreenViewMediator", cash + 200), (Views.CurrentViewName, _game.State.Inventory.Cash.Amount));
        _game.Update(30);
        Model<ClaimCashScreenViewModel>().Close.Execute();
        _game.Update(5);
        screen.DailyRewardViewModel.Click.Execute();
        Assert.Equal(
            [RewardCellState.Collected, RewardCellState.NextDay, RewardCellState.Unavailable],
            days.Take(3).Select(day => day.State.Value)
        );
        Assert.NotNull(Model<DailyRewardsPopupViewModel>().TimeLeft.Value);
        Model<DailyRewardsPopupViewModel>().Close.Execute();

        _game.Player.Move(Vector2.UnitY); // the chest does not wait until the hero rests
        _game.Update(30);
        screen.OpenCashShop.Execute();
        cash = _game.State.Inventory.Cash.Amount;
        Find("SeaChest").TryBuy.Execute("SeaChest");
        _game.Update(5);
        Assert.Equal("ClaimCashScreenViewMediator", Views.CurrentViewName);
        _game.Player.Move(Vector2.Zero);
        Assert.Contains(_game.State.Inventory.Cash.Amount - cash, new[] { 0, 400, 700, 1100 }); // by luck
        _game.Update(40);
        Model<ClaimCashScreenViewModel>().Close.Execute();
        UntilView("ShopPopupViewMediator");
        Assert.True(Find("SeaChest").IsCollected.Value);
        Model<ShopPopupViewModel>().Back.Execute();
        Assert.Equal(("BattleScreenViewMediator", 1f), (Views.CurrentViewName, Clock.Scale));
        Assert.NoErrors(_game.Errors);
    }

    /// A gift may wait in the street until the hero rests, or until the player comes back from the page to which it led.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_is_taken_in_a_window_waits_for_no_other_gift(bool isHeroPageOpen)
    {
        var gifts = _game.Services.Get<IContentClaimController>();
        if (isHeroPageOpen)
        {
            gifts.ClaimContent(new GadgetContent(new("SpoolTurret"), true));
            UntilView("UnlockGadgetViewMediator");
            _game.Update(40);
            Model<UnlockGadgetScreenViewModel>().Close.Execute();
            UntilView("HeroesScreenViewMediator");
        }
        else
        {
            _game.Player.Move(Vector2.UnitY);
            _game.Update(30);
            gifts.ClaimContent(new ResourceContent(new Cash(7)));
        }
        _game.Services.Get<IPopupProvider>().Show<ShopPopupViewModel>(null, true);
        _game.Update(10);
        Find("SeaChest").TryBuy.Execute("SeaChest");
        _game.Update(5);
        Assert.Equal("ClaimCashScreenViewMediator", Views.CurrentViewName);
        Assert.NotEqual(7, Model<ClaimCashScreenViewModel>().CashAmount.Value);
        _game.Update(40);
        Model<ClaimCashScreenViewModel>().Close.Execute();
        UntilView("ShopPopupViewMediator");
        Model<ShopPopupViewModel>().Back.Execute();
        if (isHeroPageOpen)
            return;
        _game.Player.Move(Vector2.Zero);
        UntilView("ClaimCashScreenViewMediator");
        Assert.Equal(7, Model<ClaimCashScreenViewModel>().CashAmount.Value);
        _game.Update(40);
        Model<ClaimCashScreenViewModel>().Close.Execute();
        _game.Update(200);
        Assert.Equal("BattleScreenViewMediator", Views.CurrentViewName);
    }

    [Fact]
    public void The_countdown_to_an_act_makes_room_for_windows()
    {
        Model<NextArenaLevelPopupViewModel>().TryShow.Execute(null);
        _game.Update(5);
        var countdown = Shown<NextArenaLevelPopupView>().Single().Get<UiGroup>();
        var shop = Model<ShopPopupViewModel>();
        foreach (var isOpen in new[] { false, true, false })
        {
            if (isOpen)
                shop.TryShow.Execute(null);
            else
                shop.Hide.Execute(null);
            _game.Update(5);
            Assert.Equal(isOpen ? 0 : 1, countdown.Alpha);
        }
    }

    [Fact]
    public void What_has_a_price_is_bought_at_once_and_only_with_enough_cash()
    {
        var inventory = _game.State.Inventory;
        inventory.Cash = new(300);
        Model<ShopPopupViewModel>().TryShow.Execute(null);
        _game.Update(5);
        for (var i = 0; i < 2; i++)
        {
            Find("PinkSalt").TryBuy.Execute("PinkSalt");
            _game.Update(5);
            Assert.Equal(
                ("ShopPopupViewMediator", 100, 20),
                (Views.CurrentViewName, _game.State.Inventory.Cash.Amount, _game.State.Inventory.Toxin.Amount)
            );
        }
        // A hero in full health pays for no soup.
        var hero = _game.Services.Get<IHeroesSquadService>().SelectedMember;
        foreach (var (health, left) in new[] { (1f, 100), (0.5f, 50) })
        {
            hero.HealthNormalized.Value = health;
            Find("Soup").TryBuy.Execute("Soup");
            Assert.Equal(left, _game.State.Inventory.Cash.Amount);
        }
        Assert.Equal(0.75f, hero.HealthNormalized.Value);
        // The reason is shown in front of the shelves.
        var popups = _game.Services.Get<PopupsConfig>().Popups.Select(popup => popup.SceneObject.Name).ToList();
        Assert.InRange(popups.IndexOf("ShopPopup"), 0, popups.IndexOf("HintsPopup"));
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void Who_took_something_by_gamepad_goes_on_at_the_same_shelf()
    {
        Join("WizardMain", "WizardGirl");
        _game.Player.Press(Key.PadBack);
        _game.Update(10);
        _game.Services.Get<IPopupProvider>().Show<ShopPopupViewModel>(null, true);
        _game.Update(10);
        var shelf = Model<ShopPopupViewModel>().Categories.Last(category => category.Products.Count > 1);
        shelf.Products[^1].TryBuy.Execute(shelf.Products[^1].OfferId);
        for (var i = 0; i < 600 && (Views.CurrentViewName != "ShopPopupViewMediator" || Ui.Focus is null); i++)
        {
            if (i % 60 == 59)
                _game.Player.Press(Key.PadEast); // "not now", to the window that shows the outfit
            _game.Update();
        }
        Assert.Equal(shelf.CategoryName, Ui.Focus?.Find<ShopCategoryView>(In.Parents)?.ViewModel?.CategoryName);
    }

    [Fact]
    public void Who_goes_shopping_for_an_outfit_has_it_in_focus_and_comes_back_to_the_wardrobe()
    {
        Join("WizardMain");
        _game.Player.Press(Key.PadBack);
        _game.Update(10);
        _game.Services.Get<HeroPages>().Show(new("WizardMain"), TabType.Skins);
        _game.Update(10);
        var heroes = Model<HeroesScreenViewModel>();
        var wanted = heroes.SkinsSelectViewModel.Skins.Single(cell => cell.SkinId.Value == "wizard_main_violet_hour");
        wanted.TryGetSkin.Execute(wanted);
        _game.Update(10);
        Assert.Equal("Outfit_wizard_main_violet_hour", Ui.Focus?.Find<RegularShopSlot>(In.Parents)?.ViewModel?.OfferId);

        for (var i = 0; i < 600 && Views.CurrentViewName != "HeroesScreenViewMediator"; i++)
        {
            if (i % 60 == 0)
                _game.Player.Press(Key.PadSouth);
            _game.Update();
        }
        Assert.Equal(("HeroesScreenViewMediator", TabType.Skins), (Views.CurrentViewName, heroes.CurrentTabType.Value));
        heroes.Back.Execute();
        _game.Update(60);
        Assert.True(Views.IsCurrentViewBattleScreen, "The wardrobe opens again when one closes it.");
    }

    [Fact]
    public void One_press_closes_the_logbook_for_who_has_seen_a_hero_of_it_too()
    {
        _game.Services.Get<IUINavigator>().Show<BattlePassScreenModel>();
        _game.Update(10);
        _game.Services.Get<HeroPages>().Show(new("Zidavo"), TabType.Skins);
        _game.Update(10);
        Model<HeroesScreenViewModel>().PreviewCharacterViewModel.MoveToBattlePass.Execute();
        _game.Update(10);
        Assert.Equal("BattlePassViewMediator", Views.CurrentViewName);
        _game.Player.Press(Key.Escape);
        _game.Update(60);
        Assert.True(Views.IsCurrentViewBattleScreen);
    }

    [Fact]
    public void Windows_open_at_what_was_asked_for()
    {
        const string Wanted = "Outfit_wizard_main_violet_hour";
        Join("Vezi", "RidiVir", "Ruvizuri", "Vuvivor", "WizardMain", "WizardGirl", "Zarirovid");
        _game.Services.Get<IPopupProvider>().Show<ShopPopupViewModel>(null, true).SelectAvailableOffer.Execute("SpecialOffer", [Wanted]);
        _game.Update(10); // before a lesson about the new heroes takes the focus
        var wanted = Shown<RegularShopSlot>().Single(slot => slot.ViewModel!.OfferId == Wanted);
        var wall = Scenes.Find<ShopPopupView>()!.Scroll;
        Assert.True(IsInView(wanted, wall));
        Assert.Equal(wall.Get<ScrollArea>().OffsetFor(wanted.Get<UiBox>()), wall.Get<ScrollArea>().Content!.Offset);
        Model<ShopPopupViewModel>().Back.Execute();

        Logbook.ShowProgressionScreen();
        var heroes = Model<HeroesScreenViewModel>();
        _game.Services.Get<IUINavigator>().Show<HeroesScreenViewModel>();
        _game.Update(10);
        heroes.PreviewCharacterViewModel.BattlePassButtonText.Value = 14;
        heroes.PreviewCharacterViewModel.MoveToBattlePass.Execute();
        _game.Update(90);
        var page = Shown<BattlePassScreenElementView>()
            .First(view => view.ViewModel!.Number.Value == heroes.PreviewCharacterViewModel.BattlePassButtonText.Value);
        Assert.True(IsInView(page, Scenes.Find<BattlePassScreenView>()!.Strip));
        _game.Player.Press(Key.Escape);
        _game.Update(60);
        Assert.True(Views.IsCurrentViewBattleScreen, "The logbook leads back to the heroes.");
        Assert.NoErrors(_game.Errors);
    }

    [Theory]
    [InlineData(DailyRewardViewType.Default, "common_button/Free", "")]
    [InlineData(DailyRewardViewType.Variant1, "", "daily/Hero")]
    public void Gifts_have_the_look_in_force(DailyRewardViewType type, string noteOfToday, string noteOfHero)
    {
        var config = _game.Services.Get<IGameConfigProvider>().Get();
        config.DailyRewardViewSet.CurrentViewType = type;
        var days = _game.Services.Get<IDailyRewardSequenceConfiguration>().Get(DailyRewardSequenceId.Weekly).DailyRewardSet;
        days[0].MainRewardContent = new(new SkillContent(new("Zidavo_ComeHere"), 1), Rarity.Rare, false);
        days[6].MainRewardContent = new(new CharacterContent(new("Vezi"), 1), Rarity.Epic, false);
        _game.Services.Get<IPopupProvider>().Show<DailyRewardsPopupViewModel>(null, true);
        _game.Update(130);
        var popup = Model<DailyRewardsPopupViewModel>();
        Assert.Equal(
            (noteOfToday, noteOfHero, type != DailyRewardViewType.Default),
            (popup.Items[0].Note.Value, popup.Items[6].Note.Value, popup.IsCollectButtonActive.Value)
        );
        Assert.NotNull(popup.Items[6].HighlightedBorder.Value);
        Assert.Null(popup.Items[5].HighlightedBorder.Value);
        Assert.Single(Scenes.FindAll<ProgressionRewardUnitStand>());
        popup.Close.Execute();
        _game.Update(2);
        Assert.Empty(Scenes.FindAll<ProgressionRewardUnitStand>());
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void The_logbook_turns_its_pages_once_and_whoever_is_in_a_hurry_collects_at_once()
    {
        Logbook.Experience = 500;
        var windows = _game.Services.Get<IUINavigator>();
        windows.Show<BattlePassScreenModel>();
        _game.Update(40);
        Assert.False(IsFirstPageInView());
        _game.Player.Press(Key.Enter);
        _game.Update(60);
        Assert.Equal(RewardCellState.Collected, Model<BattlePassScreenModel>().TopElements[0].State.Value);

        windows.Show<BattleScreenViewModel>();
        _game.Update(20);
        windows.Show<BattlePassScreenModel>();
        _game.Update(20);
        Assert.True(IsFirstPageInView());
        Assert.All(Shown<BattlePassScreenElementView>(), page => Assert.Equal(1, page.Transform.LocalScale.X, 0.1f));
        Assert.NoErrors(_game.Errors);

        bool IsFirstPageInView() => IsInView(Shown<BattlePassScreenElementView>().First(), Scenes.Find<BattlePassScreenView>()!.Strip);
    }

    [Fact]
    public void Whoever_leaves_before_the_word_on_the_logbook_hears_it_next_time()
    {
        // The player reaches two pages at once.
        Logbook.Experience = 1200;
        _game.Services.Get<ISignalObserver>().Fire(new BattlePassExperienceChangedSignal(300, 1200, new("Enemies")));
        _game.Dispose();
        _game = new RunningGame(_values).UntilPlay();
        for (var i = 0; i < 1800 && Views.CurrentViewName != "UnlockBattlePassViewMediator"; i++)
            _game.Update();
        Assert.Equal(("UnlockBattlePassViewMediator", false), (Views.CurrentViewName, _game.State.IsNeedShowProgressionPopup));
    }

    [Fact]
    public void A_page_from_which_something_was_taken_is_no_news_the_next_time()
    {
        Logbook.Experience = 500;
        _game.Services.Get<ISignalObserver>().Fire(new BattlePassExperienceChangedSignal(300, 500, new("Enemies")));
        _game.Services.Get<IUINavigator>().Show<BattlePassScreenModel>();
        _game.Update(40);
        _game.Player.Press(Key.Enter);
        _game.Update(60);
        Assert.Equal(
            (RewardCellState.Collected, RewardCellState.Available),
            (Model<BattlePassScreenModel>().TopElements[0].State.Value, Model<BattlePassScreenModel>().BottomElements[0].State.Value)
        );
        _game.Dispose();
        _game = new RunningGame(_values).UntilPlay();
        for (var i = 0; i < 1200; i++)
        {
            _game.Update();
            Assert.NotEqual("BattlePassLevelUpViewMediator", Views.CurrentViewName);
        }
        Assert.False(_game.State.IsNeedShowProgressionPopup);
    }

    [Theory]
    [InlineData(Key.G)]
    [InlineData(Key.PadBack)]
    public void The_tip_jar_comes_to_who_roams_and_may_be_taken_once(Key key)
    {
        var times = _game.Services.Get<IGameConfigProvider>().Get().InstantMoney;
        times.MinCooldownTime = 1;
        times.MaxCooldownTime = 1;
        Model<InstantMoneyViewModel>().AnimationCompleted.Execute(); // the last one has just gone
        var jar = Scenes.Find<InstantMoneyView>()!;
        for (var i = 0; i < 600 && !jar.Jar.SceneObject.IsActive; i++)
            _game.Update();
        _game.Update(2);
        Assert.True(jar.Jar.SceneObject.IsActive);
        times.MinCooldownTime = 300;
        times.MaxCooldownTime = 300;
        var cash = _game.State.Inventory.Cash.Amount;
        _game.Player.Press(key);
        _game.Update(60);
        _game.Player.Press(key);
        _game.Update(60);
        Assert.Equal((cash + 250, false), (_game.State.Inventory.Cash.Amount, jar.Jar.SceneObject.IsActive));
    }

    [Fact]
    public void Toasts_come_one_by_one_and_only_over_the_world()
    {
        var signals = _game.Services.Get<ISignalObserver>();
        var info = new TextNotificationConfig { NotificationLocalizationId = new("One") };
        signals.Fire(new ShowTextNotificationSignal(info));
        signals.Fire(new ShowTextNotificationSignal(new TextNotificationConfig { NotificationLocalizationId = new("Two") }));
        // Two pages are complete, and the third has begun.
        Logbook.Experience = 300;
        var before = Logbook.LevelInfo;
        Logbook.Experience = 1200;
        signals.Fire(new BattlePassExperienceChangedSignal(300, 1200, new("Enemies")));
        _game.Update(30);
        Assert.Equal("One", Assert.Single(Shown<TextNotificationView>()).ViewModel!.NotificationLabel);

        _game.Player.Press("OpenHeroes");
        _game.Update(300);
        Assert.Empty(Shown<TextNotificationView>());
        _game.Player.Press(Key.Escape);
        for (var i = 0; i < 600 && Shown<TextNotificationView>() is not [{ ViewModel.NotificationLabel: "Two" }]; i++)
            _game.Update();
        Assert.Single(Shown<TextNotificationView>());

        var pages = new List<string>();
        for (var i = 0; i < 1200 && (pages.Count == 0 || Shown<BattlePassExperienceNotificationView>().Count > 0); i++)
        {
            _game.Update();
            if (Shown<BattlePassExperienceNotificationView>() is [var toast] && pages.LastOrDefault() != toast.CurrentLevel.Text)
                pages.Add(toast.CurrentLevel.Text);
        }
        Assert.Equal(["0", "1", "2"], pages);
        Assert.Equal(0, before.Level);
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void Gains_that_wait_are_told_in_one_toast_with_the_present_count()
    {
        var hints = _game.Services.Get<IWindowProvider>().GetPopup<HintsPopupViewModel>(asSingle: true);
        hints.IsTalkWatched = true;
        for (var lines = 0; lines < 20; lines += 4)
        {
            Logbook.Experience = lines + 4;
            _game.Services.Get<ISignalObserver>().Fire(new BattlePassExperienceChangedSignal(lines, lines + 4, new("Enemies")));
            _game.Update(10);
        }
        hints.IsTalkWatched = false;
        _game.Update(30);
        var told = Assert.Single(Shown<BattlePassExperienceNotificationView>()).ViewModel!;
        Assert.Equal((20, 20), (told.TotalExperienceGained.Value, told.CurrentLevelExperienceGained.Value));
        _game.Update(420);
        Assert.Empty(Shown<BattlePassExperienceNotificationView>());
    }

    [Fact]
    public void A_toast_waits_for_the_end_of_what_the_player_watches_however_long_that_takes()
    {
        var hints = _game.Services.Get<IWindowProvider>().GetPopup<HintsPopupViewModel>(asSingle: true);
        var news = new ShowTextNotificationSignal(new TextNotificationConfig { NotificationLocalizationId = new("One") });
        hints.IsTalkWatched = true;
        _game.Services.Get<ISignalObserver>().Fire(news);
        _game.Update(1200);
        Assert.Empty(Shown<TextNotificationView>());
        hints.IsTalkWatched = false;
        _game.Update(30);
        Assert.Single(Shown<TextNotificationView>());
    }

    [Theory]
    [InlineData("OpenHeroes")]
    [InlineData("OpenWishes")]
    [InlineData("OpenLogbook")]
    [InlineData("OpenShop")]
    public void The_key_that_opens_a_window_closes_it(string key)
    {
        var screen = Model<BattleScreenViewModel>();
        screen.IsShopOpen.Value = screen.BattlePassButtonViewModel.IsEnabled.Value = true;
        screen.DistrictQuestButtonViewModel.IsEnabled.Value = true;
        _game.Player.Press(key);
        _game.Update(60);
        Assert.False(Views.IsCurrentViewBattleScreen);
        _game.Player.Press(key);
        _game.Update(60);
        Assert.True(Views.IsCurrentViewBattleScreen);
    }

    private void Join(params IEnumerable<string> heroes) =>
        _game.Services.Get<IContentService>().ApplyContent([.. heroes.Select(hero => new CharacterContent(new(hero), 1))]);

    private static RegularShopProductViewModel Find(string offer) =>
        Scenes
            .Services.Get<IWindowProvider>()
            .GetPopup<ShopPopupViewModel>(asSingle: true)
            .Categories.SelectMany(category => category.Products)
            .Single(product => product.OfferId == offer);

    private void UntilView(string name)
    {
        for (var i = 0; i < 600 && Views.CurrentViewName != name; i++)
            _game.Update();
        Assert.Equal(name, Views.CurrentViewName);
    }

    private T Model<T>()
        where T : class, IWindowViewModelBase => _game.Services.Get<IWindowModelsFactory>().Build<T>(true);

    private static List<T> Shown<T>()
        where T : SceneComponent => [.. Scenes.FindAll<T>().Where(view => view.SceneObject.IsActiveInScene)];

    private static bool IsInView(SceneComponent item, ScrollGuide list)
    {
        var area = item.Get<UiBox>().ScreenArea;
        var seen = list.Get<UiBox>().ScreenArea;
        return area.Center.X > seen.Min.X && area.Center.X < seen.Max.X;
    }
}
