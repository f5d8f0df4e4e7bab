using Korrin.Common.Metagame.Core;
using Korrin.Missions;
using Korrin.Scenarios;
using Korrin.Tests.Start;

namespace Korrin.Tests.Hud;

/// Gifts to the player are shown in a window.
public sealed class GiftTests : IDisposable
{
    private const int MostFrames = 600;

    private RunningGame _game = new RunningGame().UntilPlay();

    private string View => _game.Services.Get<IViewNavigationTrackingService>().CurrentViewName;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Gifts_come_one_after_the_other_and_the_game_waits()
    {
        WaitFor("BattleScreenViewMediator");
        var seen = 0;
        _game
            .Services.Get<IContentClaimController>()
            .ClaimContent(
                [
                    new SkillContent(new("Zidavo_ComeHere"), 1),
                    new MountContent(new("Skiff")),
                    new CharacterContent(new("Vezi"), 1),
                    new ResourceContent(new Cash(300)),
                    new ResourceContent(new Cash(500)),
                ],
                () => seen++
            );

        foreach (
            var (view, before) in new[]
            {
                ("UnlockSkillViewMediator", 0),
                ("CharacterObtainedScreenViewMediator", 1),
                ("ClaimCashScreenViewMediator", 2),
                ("ClaimCashScreenViewMediator", 3),
            }
        )
        {
            WaitFor(view);
            Assert.Equal((before, 0f), (seen, Clock.Scale));
            for (var i = 0; i < MostFrames && seen == before; i++)
            {
                if (i % 30 == 0)
                    _game.Player.Press("Interaction");
                _game.Update();
            }
        }
        WaitFor("BattleScreenViewMediator");
        Assert.Equal((4, 1f), (seen, Clock.Scale));
        Assert.NoErrors(_game.Errors);
    }

    [Theory]
    [InlineData("Ruvizuri")]
    [InlineData("Vuvivor")] // whoever else has not come yet
    public void Whoever_trusts_the_player_joins(string id)
    {
        WaitFor("BattleScreenViewMediator");
        for (var i = 0; i < 2; i++)
        {
            Assert.DoesNotContain(_game.State.CharacterSet.Characters, hero => hero.Id == new CharacterId(id));
            _game.Services.Get<IContentService>().TryApplyContent(new ResourceContent(new CharacterParts(new(id), 50)));
        }
        Assert.Contains(_game.State.CharacterSet.Characters, hero => hero.Id == new CharacterId(id));
        WaitFor("CharacterObtainedScreenViewMediator");
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void Whose_trust_is_new_is_introduced_once()
    {
        WaitFor("BattleScreenViewMediator");
        // A fight in the street pays a little trust without a window.
        _game.Services.Get<IContentService>().TryApplyContent(new ResourceContent(new CharacterParts(new("Ruvizuri"), 3)));
        foreach (var isKnown in new[] { false, true })
        {
            var trust = new ResourceContent(new CharacterParts(new("Ruvizuri"), 20));
            _game.Services.Get<IContentService>().TryApplyContent(trust);
            _game.Services.Get<IContentClaimController>().ClaimContent([trust], () => { });
            WaitFor("ClaimCashScreenViewMediator");
            var window = _game.Services.Get<IWindowProvider>().GetScreen<ClaimCashScreenViewModel>();
            Assert.Equal(isKnown, window.Newcomer.Value is null);
            _game.Update(60);
            window.Close.Execute();
            WaitFor("BattleScreenViewMediator");
        }
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void A_page_of_the_logbook_comes_after_all_gifts()
    {
        WaitFor("BattleScreenViewMediator");
        _game.Update(180); // the page waits longer than gifts after a mission
        _game.State.MainQuestSetProgress.MissionChainSetProgress[0].CompletedMissionsAmount = 2;
        _game.Services.Get<IBattlePassProvider>().Get().Experience = 600;
        _game
            .Services.Get<IContentClaimController>()
            .ClaimContent([new CharacterContent(new("Vezi"), 1), new SkillContent(new("Zidavo_ComeHere"), 1)]);
        _game.Services.Get<IBattlePassLevelUpNotifier>().Notify(1);
        foreach (var view in new[] { "CharacterObtainedScreenViewMediator", "UnlockSkillViewMediator", "BattlePassLevelUpViewMediator" })
        {
            WaitFor(view);
            _game.Update(130);
            Assert.Equal(view, View);
            _game.Player.Press(Key.Escape);
            _game.Update(2);
        }
        WaitFor("BattleScreenViewMediator");
        Assert.NoErrors(_game.Errors);
    }

    /// The key that closes the window is also the key for jumping.
    [Fact]
    public void A_gift_waits_until_the_hero_is_calm_and_outlasts_a_hasty_press()
    {
        WaitFor("BattleScreenViewMediator");
        _game.Update(120);
        _game.Player.Press("Jump");
        var hero = _game.Services.Get<IPlayerProvider>().Unit!;
        for (var i = 0; i < MostFrames && hero.State.IsOnGround; i++)
            _game.Update();
        _game.Update(2);
        Assert.False(hero.State.IsOnGround);
        _game.Services.Get<IContentClaimController>().ClaimContent(new CharacterContent(new("Vezi"), 1));
        for (var calm = 0; calm < 30; calm = hero.State.IsOnGround ? calm + 1 : 0)
        {
            _game.Update();
            Assert.Equal("BattleScreenViewMediator", View);
        }
        WaitFor("CharacterObtainedScreenViewMediator");
        _game.Player.Press("Interaction");
        _game.Update(20);
        Assert.Equal("CharacterObtainedScreenViewMediator", View);
        _game.Update(20);
        _game.Player.Press("Interaction");
        _game.Update(20);
        Assert.Equal("BattleScreenViewMediator", View);
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void Whoever_never_rests_has_the_gift_after_a_minute()
    {
        WaitFor("BattleScreenViewMediator");
        _game.Update(120);
        var hero = _game.Services.Get<IPlayerProvider>().Unit!;
        var (here, there) = (hero.Body.Position, hero.Body.Position + Vector3.UnitX * 2);
        hero.Body.Transform.Position = there;
        _game.Update(2);
        _game.Services.Get<IContentClaimController>().ClaimContent(new CharacterContent(new("Vezi"), 1));
        var seconds = 0f;
        for (; View == "BattleScreenViewMediator" && seconds < 70; seconds += 0.5f)
        {
            _game.Update(30);
            hero.Body.Transform.Position = Vector3.Distance(hero.Body.Position, here) < 1 ? there : here;
        }
        Assert.InRange(seconds, 55, 65);
        Assert.Equal("CharacterObtainedScreenViewMediator", View);
    }

    [Fact]
    public void Who_uses_a_skill_is_not_calm_unless_he_only_hangs_on_a_wall()
    {
        WaitFor("BattleScreenViewMediator");
        _game.Update(120);
        var hands = _game.Services.Get<IHeroHands>();
        var attributes = _game.Services.Get<IPlayerProvider>().Unit!.State.Attributes;
        Assert.True(hands.AreAtRest);
        attributes.TryApply(UnitAttributesUtility.UsingSkill);
        _game.Update(2);
        Assert.False(hands.AreAtRest);
        attributes.TryApply(UnitAttributesUtility.WallHanging);
        _game.Update(60);
        Assert.True(hands.AreAtRest);
    }

    [Fact]
    public void Nothing_comes_between_a_player_and_a_puzzle_he_has_in_hand()
    {
        WaitFor("BattleScreenViewMediator");
        _game.Update(120);
        var hands = _game.Services.Get<IHeroHands>();
        var tune = Scenes.Find<CollectNotesPuzzleController>()!;
        tune.StartPuzzle();
        _game.Update(60);
        Assert.False(hands.AreAtRest);
        tune.InitializeUnsolved();
        _game.Update(60);
        Assert.True(hands.AreAtRest);
    }

    /// For who has not rested for a minute a landing is enough, but not in the middle of a tune.
    [Fact]
    public void Nothing_comes_between_a_busy_player_and_a_puzzle_either()
    {
        WaitFor("BattleScreenViewMediator");
        _game.Update(120);
        var hands = _game.Services.Get<IHeroHands>();
        var hero = _game.Services.Get<IPlayerProvider>().Unit!;
        var (here, there) = (hero.Body.Position, hero.Body.Position + Vector3.UnitX * 2);
        for (var half = 0; half < 125; half++)
        {
            hero.Body.Transform.Position = Vector3.Distance(hero.Body.Position, here) < 1 ? there : here;
            _game.Update(30);
        }
        Assert.True(hands.AreAtRest);
        Scenes.Find<CollectNotesPuzzleController>()!.StartPuzzle();
        _game.Update();
        Assert.False(hands.AreAtRest);
    }

    [Fact]
    public void Who_stands_still_in_a_fight_has_the_gift_when_it_is_over()
    {
        WaitFor("BattleScreenViewMediator");
        _game.Update(120);
        var hero = _game.Services.Get<IPlayerProvider>().Unit!;
        _game.Player.Move(Vector2.UnitY); // until then nobody attacks
        _game.Update(20);
        _game.Player.Move(Vector2.Zero);
        new Situation { Foes = ["Clerk"] }.Arrange();
        for (var i = 0; i < MostFrames && !hero.State.InBattle.CurrentValue; i++)
            _game.Update();
        _game.Services.Get<IContentClaimController>().ClaimContent(new CharacterContent(new("Vezi"), 1));
        for (var i = 0; i < 240; i++)
        {
            _game.Update();
            Assert.Equal((true, "BattleScreenViewMediator"), (hero.State.InBattle.CurrentValue, View));
        }
        // A click closes a window before the frame's other work is done.
        _game.Player.Press("OpenSettings");
        _game.Update(60);
        Ui.Focus = Scenes.Find<SettingsPopupView>()!.BackBtn.SceneObject;
        _game.Update(3);
        _game.Player.Press(Key.PadSouth);
        _game.Update(20);
        Assert.Equal((true, "BattleScreenViewMediator"), (hero.State.InBattle.CurrentValue, View));
        _game.Services.Get<IActiveEnemyProvider>().AliveEnemies.Single(foe => foe.State.HasAgro).DeathHandler.ForceDeath();
        WaitFor("CharacterObtainedScreenViewMediator");
    }

    /// The key that closes the window is also the key for talking to people.
    [Fact]
    public void Who_thanks_for_a_gift_does_nothing_else()
    {
        WaitFor("BattleScreenViewMediator");
        var hero = _game.Services.Get<IPlayerProvider>().Unit!;
        hero.Body.Transform.Position =
            _game.Services.Get<IQuestGiverProvider>().Get(new("OttisCounter")).Transform.Position + new Vector3(0, 0, -1.2f);
        var buttons = _game.Services.Get<IInteractableButtonsService>().ActiveButtons;
        for (var i = 0; i < MostFrames && buttons.Count == 0; i++)
            _game.Update();
        Assert.NotEmpty(buttons);

        _game.Services.Get<IContentClaimController>().ClaimContent(new ResourceContent(new Cash(300)));
        WaitFor("ClaimCashScreenViewMediator");
        _game.Update(30);
        _game.Player.Press("Interaction", 0.3f);
        _game.Update(60);
        Assert.Equal("BattleScreenViewMediator", View);
        Assert.NotEmpty(buttons);
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void Who_moves_in_is_not_pressed_away_and_goes_by_itself()
    {
        WaitFor("BattleScreenViewMediator");
        _game.Services.Get<IPetCollectionService>().Capture(new("Lampnewt"));
        WaitFor("UnlockPetViewMediator");
        _game.Player.Press("Interaction");
        _game.Update(60);
        Assert.Equal(("UnlockPetViewMediator", 0f), (View, Clock.Scale));
        _game.Update(260);
        Assert.Equal(("BattleScreenViewMediator", 1f), (View, Clock.Scale));
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void Who_moves_in_while_it_is_dark_is_shown_in_the_light()
    {
        WaitFor("BattleScreenViewMediator");
        var fade = _game.Services.Get<IFadePopupService>();
        fade.ShowAsync(0).Forget();
        _game.Update(30);
        _game.Services.Get<IPetCollectionService>().Capture(new("Lampnewt"));
        _game.Update(30);
        Assert.Equal("BattleScreenViewMediator", View);
        fade.HideAsync().Forget();
        WaitFor("UnlockPetViewMediator");
        Assert.False(fade.IsShown);
    }

    [Fact]
    public void A_mission_may_bring_something_new_to_do()
    {
        _game.Dispose();
        _game = new RunningGame { Mission = "SoupOfTheDay" }.UntilPlay();
        WaitFor("BattleScreenViewMediator");
        _game.Services.Get<ITriggerableActionsQueueController>().TriggerAsyncAndForget(TriggerableActionTriggerType.MainQuestComplete);
        _game.Update(60);
        Assert.Equal("BattleScreenViewMediator", View); // not at once: first the player plays on
        WaitFor("UnlockFeatureViewMediator");
        Assert.Equal(
            "feature/HeroesHeader",
            _game.Services.Get<IWindowModelsFactory>().Build<UnlockFeatureScreenViewModel>(asSingle: true).LocalizedHeaderTextKey.Value
        );
        _game.Update(130);
        _game.Player.Press("Interaction");
        _game.Update(10);
        Assert.Equal(("BattleScreenViewMediator", 1f), (View, Clock.Scale));
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void What_the_player_has_found_alone_is_no_news()
    {
        _game.Dispose();
        _game = new RunningGame { Mission = "SoupOfTheDay" }.UntilPlay();
        WaitFor("BattleScreenViewMediator");
        _game.Services.Get<IUINavigator>().Show<HeroesScreenViewModel>();
        _game.Update(10);
        _game.Services.Get<IUINavigator>().Back();
        _game.Update(10);
        _game.Services.Get<ITriggerableActionsQueueController>().TriggerAsyncAndForget(TriggerableActionTriggerType.MainQuestComplete);
        for (var i = 0; i < MostFrames; i++)
        {
            _game.Update();
            Assert.Equal("BattleScreenViewMediator", View);
        }
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void Who_stands_there_is_glad_of_what_is_done_and_who_runs_runs_on(float stick, bool isHeld)
    {
        WaitFor("BattleScreenViewMediator");
        var hero = _game.Services.Get<IPlayerProvider>().Unit!;
        _game.Player.Move(new(0, stick));
        _game.Update(30);
        _game.Services.Get<ITriggerableActionsQueueController>().TriggerAsyncAndForget(TriggerableActionTriggerType.SideQuestComplete);
        _game.Update(10);
        Assert.Equal((true, isHeld), (hero.IsActive, hero.State.DisableMovementInput)); // friends leave a hero who is not active
        _game.Update(60);
        Assert.False(hero.State.DisableMovementInput);
        Assert.NoErrors(_game.Errors);
    }

    /// News of the deed before may have to wait for a quiet moment, and all later ones behind it.
    [Fact]
    public void Nobody_is_glad_long_after_the_deed()
    {
        WaitFor("BattleScreenViewMediator");
        var hero = _game.Services.Get<IPlayerProvider>().Unit!;
        var moments = _game.Services.Get<ITriggerableActionsQueueController>();
        hero.State.Attributes.TryApply(UnitAttributesUtility.Talking);
        for (var deed = 0; deed < 2; deed++)
        {
            moments.TriggerAsyncAndForget(TriggerableActionTriggerType.SideQuestComplete);
            _game.Update(360);
        }
        hero.State.Attributes.TryRemove(UnitAttributesUtility.Talking);
        for (var i = 0; i < MostFrames && moments.IsRunningActions; i++)
        {
            _game.Update();
            Assert.False(hero.State.DisableMovementInput);
        }
        Assert.False(moments.IsRunningActions);
    }

    private void WaitFor(string view)
    {
        for (var i = 0; i < MostFrames && View != view; i++)
            _game.Update();
        Assert.Equal(view, View);
    }
}
