using Korrin.Missions;
using Korrin.Playthroughs.Missions;
using Korrin.Scenarios;
using Korrin.Tests.Start;
using Korrin.UI;

namespace Korrin.Playthroughs.Pairs;

/// What opens or begins while the hero is busy with something else.
public sealed class FreeHands
{
    private const string Street = "BattleScreenViewMediator";

    /// What may come at each moment. A gift that has to wait comes afterwards.
    [Fact]
    public void Each_moment_lets_in_what_does_not_disturb_it()
    {
        using var play = Evening.After(Past.Late);
        play.Get<IBattlePassProvider>().Get().Experience = 600; // with a full page the logbook can be opened
        var hands = play.Get<IHeroHands>();
        var fade = play.Get<IFadePopupService>();
        var views = play.Get<IViewNavigationTrackingService>();
        var attributes = play.Hero.State.Attributes;
        List<string> seen =
        [
            Try("rest", () => play.GoHome(), () => { }),
            Try("dark", () => fade.SetMissionDarkAsync(true, 0, this).Forget(), () => fade.SetMissionDarkAsync(false, 0, this).Forget()),
            Try(
                "talk",
                () => attributes.TryApply(UnitAttributesUtility.Talking),
                () => attributes.TryRemove(UnitAttributesUtility.Talking)
            ),
            Try("race", () => attributes.TryApply(UnitAttributesUtility.Racing), () => attributes.TryRemove(UnitAttributesUtility.Racing)),
            Try(
                "fight",
                () =>
                {
                    new Situation { Foes = ["Clerk"] }.Arrange();
                    play.TakeStep();
                    play.Courier.WaitFor("The fight", () => play.Hero.State.InBattle.CurrentValue, 10);
                },
                EndFight
            ),
            Try("knot", () => play.Use("KnotFerryHut"), () => play.Courier.TieKnot()),
            Try("last blow", LoseWhileLying, EndFight),
            Try("defeat", () => play.Hero.DeathHandler.ForceDeath(), () => { }),
        ];
        Assert.Equal(
            [
                "rest: gift logbook shop story",
                "dark:",
                "talk: logbook shop",
                "race: logbook shop",
                "fight: logbook shop story",
                "knot:",
                "last blow:",
                "defeat:",
            ],
            seen
        );
        Assert.NoErrors(play.Game.Errors);

        string Try(string moment, Action begin, Action end)
        {
            begin();
            play.Wait(moment is "last blow" or "defeat" ? 0.1f : 1);
            var line = moment + ":";
            var isStory = hands.AreFree;
            play.Get<IContentClaimController>().ClaimContent(new ResourceContent(new Cash(1)));
            play.Wait(0.1f);
            var isGiven = TryClose("ClaimCashScreenViewMediator");
            line += isGiven ? " gift" : "";
            foreach (var (button, window) in new[] { ("OpenLogbook", "BattlePassViewMediator"), ("OpenShop", "ShopPopupViewMediator") })
            {
                play.Press(button);
                line += TryClose(window) ? $" {button["Open".Length..].ToLowerInvariant()}" : "";
            }
            end();
            play.Courier.WaitFor($"The gift after {moment}", () => isGiven || TryClose("ClaimCashScreenViewMediator"), 30);
            return line + (isStory ? " story" : "");
        }

        bool TryClose(string window)
        {
            if (views.CurrentViewName != window)
                return false;
            play.Wait(0.6f);
            play.Press("OpenSettings");
            Assert.Equal(Street, views.CurrentViewName);
            return true;
        }

        // He has no health left, but dies only when he would stand up.
        void LoseWhileLying()
        {
            Moments.All.Single(one => one.Name == "KnockedDown").Begin(play);
            var blow = new DamageObject { Data = new() { Damage = 9999 } };
            play.Get<IActiveEnemyProvider>().AliveEnemies[^1].CombatManager.SendDamage(blow, [play.Hero]);
        }

        void EndFight()
        {
            foreach (var foe in play.Get<IActiveEnemyProvider>().AliveEnemies.Where(foe => foe.State.HasAgro).ToArray())
                foe.DeathHandler.ForceDeath();
        }
    }

    /// The letter is delivered, and the screen grows dark for a scene. A window would stop the time in which the dark ends.
    [Theory]
    [InlineData("OpenLogbook", Street)]
    [InlineData("OpenMenu", Street)]
    [InlineData("OpenSettings", "SettingsPopupViewMediator")] // it is remembered
    [InlineData("gift", Street)]
    public void What_is_asked_for_in_the_dark_does_not_keep_it_dark(string what, string view)
    {
        using var play = Evening.After(new("ThePilot") { Stage = 4 });
        var fade = play.Get<IFadePopupService>();
        play.Wait(2);
        play.Courier.ComeToDelivery();
        play.Game.Player.Move(new(0.3f, 0));
        play.Wait(0.5f);
        if (what == "gift")
            play.Receive(new ResourceContent(new Cash(100)));
        play.Game.Player.Move(Vector2.Zero);
        play.Courier.Use();
        play.Courier.WaitFor("The dark", () => fade.IsShown, 30);
        play.Wait(0.1f);
        if (what != "gift")
            play.Game.Player.Press(what);
        play.Courier.WaitFor("The light", () => !fade.IsShown, 10);
        play.Wait(0.1f);
        Assert.Equal(view, play.Get<IViewNavigationTrackingService>().CurrentViewName);
    }

    /// A courier ties the knot at Pier End, where the dragon waits, or cooks in Granny Lok's kitchen, where supper is. Once the story has
    /// begun, in the dark before its first scene, it is too late for that.
    [Theory]
    [InlineData("Figurehead", "KnotPierEnd", -23, -483, false)]
    [InlineData("Figurehead", "KnotPierEnd", -23, -483, true)]
    [InlineData("SupperAtSeven", "CourageTable", -379, -133, false)]
    [InlineData("SupperAtSeven", "CourageTable", -379, -133, true)]
    public void The_story_waits_until_a_courier_has_his_hands_free(string mission, string thing, float x, float z, bool isInDark)
    {
        using var play = Evening.After(new(mission));
        play.TakeJob("StreetJobs", "ParcelRivetRow");
        var buttons = play.Get<IInteractableButtonsService>().ActiveButtons;
        var place = Scenes.FindAll<StandsAt>().Find(one => one.SceneObject.Name == thing)!.Transform.Position;
        play.Courier.Appear(new(x, 0, z));
        play.Courier.WaitFor("Its button", () => buttons.Count > 0, 20, () => play.Courier.Steer(place));
        if (isInDark)
        {
            play.Game.Player.Move(Vector2.Zero);
            play.Courier.WaitFor("The dark", () => play.Get<IFadePopupService>().IsShown, 20);
        }
        play.Press("Interaction");
        if (!isInDark)
            play.Wait(5);
        Assert.Equal(isInDark, play.Get<IViewNavigationTrackingService>().IsCurrentViewBattleScreen);
        Assert.Equal(isInDark, play.Get<MainQuestChainsProgressService>().AcceptedChain is not null);
    }

    /// A job's fight is at the steps where the story continues.
    [Fact]
    public void The_story_does_not_begin_in_a_fight_of_a_courier()
    {
        using var play = Evening.After(new("Uphill"));
        play.Get<ITriggerService>().Trigger(play.Game.Services.SkipJobsTo(new("SignatureMarbleSteps"))!);
        play.Courier.WaitFor("The job", play.Get<ISideQuestService>().HasAcceptedMission, 10);
        play.Courier.Appear(Situation.Spot("MarbleSteps") + new Vector3(8, 0, 14));
        play.Courier.WaitFor("The fight", () => play.Hero.State.InBattle.CurrentValue, 20);
        play.GoTo("MarbleSteps");
        play.Wait(3);
        Assert.Null(play.Get<MainQuestChainsProgressService>().AcceptedChain);
    }

    /// The settings open when the hero is on his feet again, and everything on the screen works after them.
    [Theory]
    [InlineData(0.6f)]
    [InlineData(2)]
    public void Whoever_asks_for_a_break_after_a_defeat_gets_it(float after)
    {
        using var play = Evening.After(Past.Late);
        var views = play.Get<IViewNavigationTrackingService>();
        var first = play.Squad.SelectedMember.CharacterId;
        play.Press("NextHero");
        play.Wait(1);
        var second = play.Squad.SelectedMember.CharacterId;
        play.Send($"{first}");
        play.Hero.DeathHandler.ForceDeath();
        play.Wait(after);
        play.Game.Player.Press("OpenSettings");
        play.Courier.WaitFor("The settings", () => views.CurrentViewName == "SettingsPopupViewMediator", 30);
        play.Wait(1);
        play.Press("OpenSettings");
        play.Wait(1);
        play.Press("NextHero");
        play.Wait(1);
        Assert.Equal((Street, second), (views.CurrentViewName, play.Squad.SelectedMember.CharacterId));
        Assert.NoErrors(play.Game.Errors);
    }

    /// Saffi explains her race where the story continues.
    [Fact]
    public void A_race_and_the_story_do_not_begin_together()
    {
        using var play = Evening.After(new("ThePilot"));
        play.Game.Services.SkipJobsTo(new("BestOfThree"));
        play.Get<ITriggerService>().Trigger(new MissionChainId("SpecialDelivery"));
        play.Wait(3);
        play.Courier.Appear(new(-376, 15, 283));
        var saffi = play.Courier.FindMark(IndicatorType.SideMission)!.Value;
        play.Courier.WaitFor("Saffi speaks", () => play.Get<WatchedScenes>().IsTalk, 20, () => play.Courier.Steer(saffi));
        play.Courier.WaitFor("The race", () => play.Hero.HasAttribute(UnitAttributesUtility.Racing), 30);
        Assert.False(play.Get<ICutsceneManager>().IsPlaying);
    }

    /// The story may continue where a parcel is delivered. It must not begin while the parcel flies, but after the thanks.
    [Fact]
    public void Whoever_hands_over_a_parcel_is_busy_until_the_thanks()
    {
        using var play = Evening.After(Past.Late);
        var hands = play.Get<IHeroHands>();
        var things = play.Get<IWorldCollectablesProgressService>();
        play.TakeJob("StreetJobs", "ParcelKitehouse");
        var door = play.Courier.FindMark(IndicatorType.Delivery)!.Value;
        play.GoTo("Kitehouse");
        play.Courier.WaitFor("The throw", () => !things.IsCarried(new("Parcel")), 30, () => play.Courier.Steer(door));
        play.Courier.WaitFor(
            "The thanks",
            () => play.Get<WatchedScenes>().IsTalk,
            10,
            () => Assert.False(hands.AreFree, "The story could begin now")
        );
    }

    /// A parcel and the story both lead to the Kitehouse. The hero brings the parcel first.
    [Fact]
    public void Two_talks_at_one_place_are_heard_one_after_the_other()
    {
        using var play = Evening.After(new("ViewFromAbove"));
        foreach (var puzzle in new[] { "SaltRoses", "CandleStairs", "BandstandNotes", "CompassLawn" })
            play.Courier.Solve(puzzle);
        play.Courier.WaitFor("The way there", () => play.Get<MainQuestChainsProgressService>().AcceptedChain is not null, 60);
        play.ComeToRest();
        play.TakeJob("StreetJobs", "ParcelKitehouse");
        var door = play.Courier.FindMark(IndicatorType.Delivery)!.Value;
        play.Courier.Appear(door + (door - Situation.Spot("Kitehouse")).Flat.Normalized * 11);
        var bubbles = play.Get<IWindowProvider>().GetPopup<HintsPopupViewModel>(asSingle: true).Bubbles;
        List<string> heard = [];
        play.Courier.WaitFor(
            "Both talks",
            () => heard.Count == 4,
            60,
            () =>
            {
                if (heard.Count == 0)
                    play.Courier.Steer(door);
                heard.AddRange(bubbles.Where(bubble => bubble.IsTold).Select(bubble => bubble.MessageId.Value).Except(heard).ToArray());
                Assert.InRange(bubbles.Count(bubble => bubble.IsTold), 0, 1);
            }
        );
        Assert.Equal(["say/ZidavoParcel", "say/ParcelKites", "say/ZidavoPlan", "say/RidiVirBreakfast"], heard);
    }

    /// The hero has paid, and begins the knot on the post beside the ferry before it sails.
    [Fact]
    public void The_ferry_waits_for_who_ties_a_knot()
    {
        using var play = PayForFerry();
        play.Wait(0.1f);
        var post = Scenes
            .FindAll<InteractableController>()
            .Find(one => one.Transform.Parent?.SceneObject.Name == "KnotFerryHut")!
            .Transform;
        play.Hero.Body.Transform.Position = post.Position + new Vector3(0.8f, 0.2f, 0.8f);
        play.Wait(1);
        play.Game.Player.Press("Interaction");
        play.Wait(5);
        Assert.True(Courier.HasKnot);
        Assert.InRange(Vector3.Distance(play.Courier.Position, post.Position), 0, 5);
        play.Courier.TieKnot();
        play.Courier.WaitFor("It sails", () => Vector3.Distance(play.Courier.Position, post.Position) > 50, 10);
    }

    /// The hero has paid, and somebody speaks to him whose words lead him away before it sails.
    [Fact]
    public void The_ferry_fetches_nobody_from_afar()
    {
        using var play = PayForFerry();
        play.Wait(0.2f);
        play.Hero.State.Attributes.TryApply(UnitAttributesUtility.Talking);
        play.Wait(3);
        play.GoHome();
        var home = play.Courier.Position;
        play.Hero.State.Attributes.TryRemove(UnitAttributesUtility.Talking);
        play.Wait(6);
        Assert.InRange(Vector3.Distance(play.Courier.Position, home), 0, 5);
    }

    /// The hero falls before the umpire begins the match of the pets, or something defeats him during it. The street is open again
    /// afterwards.
    [Theory]
    [InlineData(0.1f)]
    [InlineData(3)]
    public void A_match_does_not_outlast_a_defeat(float after)
    {
        using var play = Evening.After(Past.WithGrownPet);
        play.ClearWay("Umpire");
        play.Game.Player.Press("Interaction");
        play.Wait(after);
        Assert.Equal(after > 1, play.Get<IPetDuelService>().IsActive);
        play.Hero.DeathHandler.ForceDeath();
        play.Wait(6);
        Assert.False(play.Get<IPetDuelService>().IsActive);
        Assert.Empty(play.Get<IGameplayActivityProvider>().Running);
        Assert.True(play.IsInStreet);
        Assert.NoErrors(play.Game.Errors);
    }

    /// The player leaves the match, and still holds the other key when the street comes back.
    [Fact]
    public void A_key_pressed_in_a_match_does_not_begin_the_next()
    {
        using var play = Evening.After(Past.WithGrownPet);
        play.Use("Umpire");
        play.Wait(3);
        Assert.True(play.Get<IPetDuelService>().IsActive);
        play.Press("OpenSettings");
        play.Press("Interaction", 1);
        play.Wait(2);
        Assert.False(play.Get<IPetDuelService>().IsActive);
    }

    /// Something defeats the hero before the dance or in it. Its board invites him again afterwards.
    [Theory]
    [InlineData(0.1f)]
    [InlineData(3)]
    public void A_dance_does_not_outlast_a_defeat(float after)
    {
        using var play = Evening.After(Past.Late);
        var views = play.Get<IViewNavigationTrackingService>();
        play.ClearWay("DanceBoard");
        play.Game.Player.Press("Interaction");
        play.Wait(after);
        play.Hero.DeathHandler.ForceDeath();
        play.Wait(6);
        Assert.Empty(play.Get<IGameplayActivityProvider>().Running);
        Assert.True(play.IsInStreet);
        Assert.NoErrors(play.Game.Errors);
        play.Use("DanceBoard");
        play.Courier.WaitFor("The next dance", () => views.CurrentViewName == "DancingLineScreenViewMediator", 10);
    }

    /// The hero has just paid for the ferry, which sails a moment later.
    private static Evening PayForFerry()
    {
        var play = Evening.After(Past.Late);
        play.ClearWay("FerryOut");
        play.Wait(1);
        play.Game.Player.Press("Interaction");
        return play;
    }
}
