using Korrin.Common.Metagame.Configuration.Data;
using Korrin.Missions;
using Korrin.Tests.Start;
using Korrin.UI.ViewMediators;
using Korrin.Units;

namespace Korrin.Tests.Hud;

/// Every promised reward can be won, is shown when it is won, and has a use.
public sealed class RewardWalkTests : IDisposable
{
    private readonly RunningGame _game = new RunningGame { Mission = "SoupOfTheDay" }.UntilPlay();
    private readonly List<string> _faults = [];

    private IReadOnlyList<CharacterId> Heroes => Get<ICharacterConfiguration>().GetAllCharacters();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void There_is_a_way_to_everything()
    {
        IContent[] given =
        [
            .. Get<IMainQuestChainsDatabase>()
                .GetAllChains()
                .Concat(Get<ISideQuestChainsDatabase>().GetAllChains())
                .SelectMany(chain => chain.Missions)
                .SelectMany(mission => mission.Reward.GetContent()),
            .. ((BattlePassSequenceId[])[BattlePassSequenceId.Free, BattlePassSequenceId.Premium])
                .SelectMany(side => Get<IBattlePassSequenceConfiguration>().Get(side).BattlePassSet)
                .Select(page => page.MainRewardContent.Content),
            .. Get<IDailyRewardSequenceService>().GetDailyRewards(DailyRewardSequenceId.Weekly).Select(day => day.RewardContent.Content),
            .. Get<IShopProductConfiguration>()
                .GetAllProducts()
                .SelectMany(offer => Get<IOfferService>().GetContent(offer))
                .Select(item => item.Content),
            .. Get<IHeroBoxConfiguration>().GetAllInfo().Select(box => new CharacterContent(box.CharacterId, 1)),
        ];
        var outfits = given.OfType<CharacterSkinContent>().Select(content => content.CharacterSkinId).ToHashSet();
        var pages = given.OfType<CharacterSkinProgressionRewardContent>().Select(content => content.CharacterSkinId).ToHashSet();
        var trust = given
            .OfType<ResourceContent>()
            .Select(content => content.Resource)
            .OfType<CharacterParts>()
            .Select(parts => parts.CharacterId)
            .ToHashSet();
        var begin = Get<ICharacterProvider>().GetObtained().Select(hero => hero.Id).ToHashSet();
        foreach (var hero in Heroes)
        {
            Demand(
                begin.Contains(hero)
                    || given.OfType<CharacterContent>().Any(content => content.CharacterId == hero)
                    || trust.Contains(hero),
                $"Nobody brings {hero}."
            );
            foreach (var gadget in Get<IGadgetConfiguration>().GetCharacterGadgets(hero))
                Demand(given.OfType<GadgetContent>().Any(content => content.GadgetId == gadget), $"{gadget} cannot be had.");
            foreach (var outfit in Get<ICharacterConfiguration>().GetAllSkins(hero).Select(skin => skin.Id))
                Demand(IsWithinReach(outfit), $"{outfit} cannot be had.");
        }
        var wares = Assets
            .All<EquipmentShopSetConfig>()
            .SelectMany(counters => counters.Configs)
            .SelectMany(counter => counter.Config!.Items)
            .Select(item => item.EquipmentId)
            .Concat(
                given
                    .Concat(Get<HouseSetConfiguration>().ConfigSet.SelectMany(house => house.Reward))
                    .OfType<EquipmentContent>()
                    .Select(content => content.EquipmentId)
            )
            .ToHashSet();
        // Equipment of other families belongs to a hero's own skills, or is only lent.
        var families = wares.Select(Get<IEquipmentConfiguration>().GetEquipmentFamilyId).ToHashSet();
        foreach (var ware in Assets.All<EquipmentSetConfig>().SelectMany(all => all.Items).Where(ware => families.Contains(ware.Family)))
            Demand(wares.Contains(ware.Id), $"{ware.Id} cannot be had.");
        Assert.True(_faults.Count == 0, string.Join('\n', _faults));

        bool IsWithinReach(CharacterSkinId outfit) =>
            Get<ICharacterSkinConfiguration>().GetAllSkinUnlockers().FirstOrDefault(unlocker => unlocker.CharacterSkinId == outfit) switch
            {
                null => true, // for its price
                CharacterSkinProgressionRewardUnlockerConfig => pages.Contains(outfit),
                CharacterSkinGoalUnlockerConfig { Goal: KillEnemyGoalConfig goal } => goal.TargetUnitIds.All(enemy =>
                    Assets.Find<UnitPreset>($"Units/Enemies/{enemy}") is not null
                ),
                CharacterSkinGoalUnlockerConfig { Goal: CompleteCampGoalConfig goal } => goal.IncludeCampIds.All(camp =>
                    Get<ICampMissionDatabase>().Get(camp) is not null
                ),
                CharacterSkinGoalUnlockerConfig { Goal: OpenLootBoxGoalConfig or CompleteArenaGoalConfig or CompleteMissionGoalConfig } =>
                    true,
                CharacterSkinGoalUnlockerConfig { Goal: DamageEnemyWithSkillsGoalConfig blow } => blow.SkillsGroups.All(CanLearn),
                CharacterSkinGoalUnlockerConfig { Goal: CompleteEventMissionGoalConfig goal } => Get<IEventMissionConfiguration>()
                    .IsEventMissionAvailable(goal.EventMissionId)
                    && Get<ISideQuestChainsDatabase>().TryFind(new(goal.EventMissionId.ToString()!), out _),
                CharacterSkinGoalUnlockerConfig { Goal: CompositeGoalConfig all } => all.Goals.All(goal =>
                    goal switch
                    {
                        UseSkillInBattleGoalConfig use => use.SkillsGroups.All(CanLearn),
                        KillEnemyWithSkillsGoalConfig blow => blow.SkillsGroups.All(CanLearn),
                        _ => false,
                    }
                ),
                CharacterSkinGoalUnlockerConfig => false, // nothing writes such deeds down
                _ => outfits.Contains(outfit),
            };

        bool CanLearn(CharacterSkillsGroup group) =>
            group.SkillIds.TrueForAll(Get<ICharacterSkillConfiguration>().GetAllSkills(group.CharacterId).Contains);
    }

    [Fact]
    public void An_outfit_says_whom_it_fits_and_leads_to_their_wardrobe()
    {
        var here = Get<ICharacterProvider>().GetObtained().Select(hero => hero.Id).ToList();
        foreach (var hero in new[] { Heroes.First(hero => !here.Contains(hero)), here[0] })
        {
            Get<IUINavigator>().Show<BattleScreenViewModel>();
            Get<IContentClaimController>().ClaimContent(new CharacterSkinContent(Get<ICharacterConfiguration>().GetAllSkins(hero)[^1].Id));
            _game.Update(60);
            var window = Scenes.Find<UnlockSkinScreenView>()!;
            Assert.Contains(Texts.Get($"hero/{hero}"), window.Wearer.Get<Label>().Text);
            _game.Player.Press("Interaction");
            _game.Update(60);
            var heroes = Get<IWindowModelsFactory>().Build<HeroesScreenViewModel>(true);
            Assert.Equal(
                (hero.ToString(), TabType.Skins),
                (heroes.PreviewCharacterViewModel.CharacterId.Value, heroes.CurrentTabType.Value)
            );
        }
        Assert.NoErrors(_game.Errors);
    }

    [Theory]
    [InlineData(0, "Done")]
    [InlineData(100, "Take")]
    public void The_pad_begins_at_a_wish_that_can_be_collected(int foes, string button)
    {
        _game.Services.Get<IPlayerProvider>().Unit!.Body.Transform.Position = Places.Get(new("AbacusAlley")).Position + Vector3.Up;
        _game.Update(120);
        _game.Player.Press(Key.PadRightShoulder);
        _game.Update(60);
        for (var foe = 0; foe < foes; foe++)
            Get<IGameMetricWriter>().WriteMetric(new KillEnemyMetric(new("Lampman"), DistrictId.Chinatown));
        Get<IWindowProvider>().GetPopup<DistrictQuestViewModel>(asSingle: true).TryShow.Execute(null);
        _game.Update(60);
        Assert.Equal(button, Current.Ui.Focus?.Name);
    }

    [Fact]
    public void The_window_of_an_earned_outfit_leads_to_where_it_is_taken()
    {
        var outfit = new CharacterSkinId("ruvizuri_lantern_dancer");
        for (var foe = 0; foe < 100; foe++)
            Get<IGameMetricWriter>().WriteMetric(new KillEnemyMetric(new("Lampman"), DistrictId.Chinatown));
        Assert.True(Get<IDistrictQuestService>().HasReward(DistrictId.Chinatown));
        Assert.True(Get<ICharacterSkinUnlockNotificationService>().TryShowSkinNotification(out var window));
        Assert.Equal(outfit.ToString(), window.SkinId);
        _game.Update(60);
        _game.Player.Press("Interaction");
        _game.Update(60);
        var outfits = Get<IWindowModelsFactory>().Build<HeroesScreenViewModel>(true).SkinsSelectViewModel.Skins;
        var card = outfits.Single(cell => cell.SkinId.Value == outfit.ToString());
        card.TryGetSkin.Execute(card);
        Assert.True(Get<ICharacterSkinSetProvider>().Get().HasSkin(outfit));
        // Its hero has not joined yet, and shows it on the stand.
        _game.Update(2);
        Assert.True(card.IsSelected.Value);
        var shown = Get<UnitStand>().CharacterRoot.FindAll<Korrin.Visuals.Figure>(In.Children);
        Assert.Contains(shown, figure => Path.GetFileName(figure.Costume.Path) == "LanternDancer");
        Assert.NoErrors(_game.Errors);
    }

    /// One blow counts for many, so that progress seldom stands exactly at a step.
    [Fact]
    public void Progress_towards_an_outfit_is_told_whenever_a_step_is_passed()
    {
        var told = 0;
        Get<ISignalObservable>().Subscribe<ShowProgressBarNotificationSignal>(_ => told++);
        for (var blow = 0; blow < 17; blow++)
            Get<IGameMetricWriter>().WriteMetric(new DamageEnemyWithSkillMetric(new("RidiVir"), new("RidiVir_Flare"), 130));
        Assert.Equal(2, told); // 2,210, told every 1,000
    }

    [Fact]
    public void An_earned_outfit_that_was_taken_hides_no_other()
    {
        CharacterSkinId taken = new("ruror_deep_diver");
        Get<ISignalObserver>().Fire(new CharacterSkinUnlockedSignal([taken, new("wizard_girl_won_bet")], true));
        Get<IContentService>().TryApplyContent(new CharacterSkinContent(taken));
        Assert.True(Get<ICharacterSkinUnlockNotificationService>().TryShowSkinNotification(out var window));
        Assert.Equal("wizard_girl_won_bet", window.SkinId);
    }

    /// The third gift is trust in Vuvivor.
    [Fact]
    public void Who_has_the_hero_gets_something_better_than_trust()
    {
        Get<IContentService>().ApplyContent([new CharacterContent(new("Vuvivor"), 1)]);
        var third = Get<IDailyRewardSequenceService>().GetDailyRewards(DailyRewardSequenceId.Weekly)[2];
        Assert.Equal(1000, Assert.IsType<Cash>(Assert.IsType<ResourceContent>(third.RewardContent.Content).Resource).Amount);
    }

    [Fact]
    public void A_gadget_whose_hero_is_not_won_yet_leads_nowhere()
    {
        Get<IContentClaimController>().ClaimContent(new GadgetContent(new("StationShield"), true));
        _game.Update(60);
        var gift = Scenes.Find<UnlockGadgetScreenView>()!;
        Assert.All([gift.Carrier, gift.Kept], line => Assert.True(line.IsWorking && line.Get<Label>().Text.Contains("Vuvivor")));
        gift.Button.Click();
        _game.Update(60);
        Assert.True(Get<IViewNavigationTrackingService>().IsCurrentViewBattleScreen);
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void Among_rewards_in_a_row_a_gamepad_begins_at_the_bright_button_of_each()
    {
        Get<IBattlePassProvider>().Get().Experience = int.MaxValue;
        _game.Player.Press(Key.PadLeftStickPress);
        Get<IUINavigator>().Show<BattlePassScreenModel>();
        Get<IWindowModelsFactory>().Build<BattlePassScreenModel>(true).TopElements[0].ObtainReward.Execute();
        _game.Update(60);
        var reward = Scenes.Find<BattlePassCollectRewardView>()!;
        for (var i = 0; i < 5 && !reward.EquipButton.IsWorking; i++)
        {
            _game.Player.Press(Key.PadSouth);
            _game.Update(30);
        }
        Assert.Equal(reward.EquipButton.SceneObject, Ui.Focus);
    }

    [Fact]
    public void Every_page_of_the_logbook_is_seen_and_given()
    {
        Get<IContentService>()
            .ApplyContent([
                .. Heroes
                    .Where(hero => hero != new CharacterId("HackerGirl") && hero != new CharacterId("WizardBoy"))
                    .Select(hero => new CharacterContent(hero, 1)),
            ]);
        Get<IBattlePassProvider>().Get().Experience = int.MaxValue;
        Get<IUINavigator>().Show<BattlePassScreenModel>();
        var reward = Get<IWindowModelsFactory>().Build<BattlePassCollectRewardViewModel>(true);
        var logbook = Get<IWindowModelsFactory>().Build<BattlePassScreenModel>(true);
        foreach (var side in (ReactiveList<BattlePassScreenElementModel>[])[logbook.TopElements, logbook.BottomElements])
        {
            side[0].ObtainReward.Execute();
            for (var page = 1; page <= side.Count; page++)
            {
                _game.Update(10);
                Demand(
                    reward.Page.Value == page && reward.IconImage.Value is not null && Texts.Find(reward.TitleText.Value) is not null,
                    $"Page {page} shows {reward.Page.Value}: '{reward.TitleText.Value}'."
                );
                reward.TryGet.Execute();
            }
            Demand(side.All(cell => cell.State.Value == RewardCellState.Collected), "Something was left behind.");
        }
        Assert.Equal(Heroes.Count, Get<ICharacterProvider>().GetObtained().Count);
        Assert.NoErrors(_faults.Concat(_game.Errors));
    }

    [Fact]
    public void Whatever_is_owned_can_be_worn_and_carried()
    {
        var content = Get<IContentService>();
        var outfits = Get<ICharacterSkinService>();
        var squad = Get<IHeroesSquadService>();
        var player = Get<IPlayerProvider>();
        foreach (var hero in Heroes)
        {
            content.ApplyContent([new CharacterContent(hero, 1)]);
            squad.TrySelectMember(hero);
            _game.Update(5);
            foreach (var outfit in Get<ICharacterConfiguration>().GetAllSkins(hero).Select(skin => skin.Id))
            {
                content.TryApplyContent(new CharacterSkinContent(outfit));
                outfits.SelectSkin(outfit);
                _game.Update(5);
                Demand(
                    player.Unit?.Animator.CharacterSkinId == outfit,
                    $"{hero} does not wear {outfit} but {player.Unit?.Animator.CharacterSkinId}."
                );
            }
            foreach (var gadget in Get<IGadgetConfiguration>().GetCharacterGadgets(hero))
            {
                content.TryApplyContent(new GadgetContent(gadget, false));
                Get<IGadgetService>().ForceEquipGadget(gadget);
                _game.Update(5);
                Demand(Get<IGadgetProvider>().Find(gadget) is not null, $"{hero} does not carry {gadget}.");
            }
        }
        Assert.NoErrors(_faults.Concat(_game.Errors));
    }

    private T Get<T>()
        where T : class => _game.Services.Get<T>();

    private void Demand(bool isSo, string fault)
    {
        if (!isSo)
            _faults.Add(fault);
    }
}
