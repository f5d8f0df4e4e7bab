using Korrin.Missions;
using Korrin.Tests.Start;

namespace Korrin.Playthroughs.Missions;

/// Each mission of the story, from its first stage to its reward.
public sealed class Chapters
{
    [Fact]
    public void Catch() =>
        Play(
            "Catch",
            "VeziQuay",
            courier =>
            {
                courier.FightUntilMark();
                courier.FollowMark(IndicatorType.ReachPoint, 2.5f);
                courier.TieKnot();
            },
            game =>
                Assert.Contains(game.Services.Get<IHeroesSquadService>().Members, member => member.CharacterId == new CharacterId("Vezi"))
        );

    [Fact]
    public void Catch_goes_on_for_whoever_skips_the_rope()
    {
        using var game = new RunningGame { Mission = "Catch" }.UntilPlay();
        var moment = game.Services.Get<IWindowProvider>().GetPopup<QuickTimeEventsPopupViewModel>(asSingle: true);
        var views = game.Services.Get<IViewNavigationTrackingService>();
        var courier = new Courier(game);
        courier.Appear(Places.Get(new("VeziQuay")).Position);
        courier.FightUntilMark();
        courier.FollowMark(IndicatorType.ReachPoint, 2.5f);
        courier.WaitFor("A rope to hold", () => moment.CanLeave.Value);
        game.Update(30);

        game.Player.Press(Key.Escape);
        game.Update(30);

        Assert.False(moment.CanLeave.Value);
        Assert.Equal("ShapeTracer", views.CurrentViewName);
    }

    [Fact]
    public void A_rope_can_be_skipped_in_every_try_until_it_is_held()
    {
        using var game = new RunningGame { Mission = "AFavourFirst", Stage = 8 }.UntilPlay();
        var skip = Scenes.Find<QuickTimeEventsPopupView>()!.LeaveButton.SceneObject;
        var courier = new Courier(game);
        courier.FollowMark(IndicatorType.ReachPoint, 1);
        courier.WaitFor("A rope to hold", () => skip.IsActiveInScene);
        for (var i = 0; i < 600; i++) // longer than one try takes
        {
            game.Update();
            Assert.True(skip.IsActiveInScene);
        }
        for (var i = 0; i < 20 && skip.IsActiveInScene; i++)
        {
            game.Player.Press("Interaction");
            game.Update(12);
        }
        Assert.False(skip.IsActiveInScene);
        var views = game.Services.Get<IViewNavigationTrackingService>();
        Assert.Equal("BattleScreenViewMediator", views.CurrentViewName);
        game.Player.Press(Key.PadStart); // the hero is still held
        game.Update(20);
        Assert.Equal("SettingsPopupViewMediator", views.CurrentViewName);
    }

    [Fact]
    public void SoupOfTheDay() =>
        Play(
            "SoupOfTheDay",
            "MarketHall",
            courier =>
            {
                courier.FollowMark(IndicatorType.ReachPoint, 1.5f);
                courier.FightUntilMark();
                courier.FollowMark(IndicatorType.ReachPoint, 2.5f);
                courier.Use();
            },
            game => Assert.True(game.Services.Get<IWorldPuzzleProgressService>().IsPuzzleComplete(new("GalleyValve")))
        );

    [Fact]
    public void RoomToLet() =>
        Play(
            "RoomToLet",
            "LeftLane",
            courier =>
            {
                courier.AnswerHouses();
                courier.FightUntilMark();
                courier.FollowMark(IndicatorType.ReachPoint, 1.5f);
                courier.Use();
                courier.FollowMark(IndicatorType.Delivery, 4);
            },
            game =>
            {
                Assert.Contains(
                    game.Services.Get<IHeroesSquadService>().Members,
                    member => member.CharacterId == new CharacterId("WizardMain")
                );
                Assert.Equal("Kettle", game.Services.Get<IHouseSelectionService>().SelectedHouseId.ToString());
            }
        );

    [Fact]
    public void AFavourFirst() =>
        Play(
            "AFavourFirst",
            "LokKitchen",
            courier =>
            {
                courier.TalkTo("LokKitchen");
                courier.WaitFor("The soup is on offer", () => courier.FindMark(IndicatorType.SideMission) is not null);
                courier.Use();
                courier.FollowMark(IndicatorType.ReachPoint, 2.4f);
                courier.Use();
                courier.PutIntoPot("Ginger", "Pepper", "Egg");
                courier.Appear(Places.Get(new("StationFive")).Position);
                courier.FollowMark(IndicatorType.Delivery, 4);
                courier.WaitFor("The soup is there", () => courier.FindMark(IndicatorType.ReachPoint) is not null);
                courier.Appear(Places.Get(new("LokKitchen")).Position);
                courier.WaitFor("Below deck", () => courier.Position.Y < -20);
                courier.FollowMark(IndicatorType.ReachPoint, 1);
                courier.TieKnot();
                courier.FightUntilMark();
                courier.FollowMark(IndicatorType.ReachPoint, 2.4f);
                courier.WaitFor("The line slips", () => courier.Position.Y > -5);
            },
            isLearnt: true
        );

    [Fact]
    public void LoseNicely() =>
        Play(
            "LoseNicely",
            "ClockTower",
            courier =>
            {
                RaceCheckpointController? Next() =>
                    Scenes.FindAll<RaceCheckpointController>().Find(next => next.State == CheckpointState.ReadyToCollect);
                courier.WaitFor("The race begins", () => Next() is not null && courier.IsFlying, 40);
                courier.WaitFor("The last ring", () => Next() is null, 40, () => courier.Appear(Next()!.Transform.Position - Vector3.Up));
            }
        );

    [Fact]
    public void Dibs() =>
        Play(
            "Dibs",
            "FerryHut",
            courier =>
            {
                courier.FollowMark(IndicatorType.ReachPoint, 8);
                var island = courier.Position;
                courier.Appear(Places.Get(new("FerryHut")).Position + new Vector3(0, 0, -4.6f));
                courier.Use();
                courier.WaitFor("The ferry goes back to the newt", () => Vector3.Distance(courier.Position, island) < 40, 10);
                var newt = courier.FindGuide();
                courier.WaitFor("The newt leads to the dig", () => !newt.IsAlive, 120, () => courier.Follow(newt));
                courier.Fight("The dig is safe", () => courier.Position.Z > -400);
            },
            isLearnt: true
        );

    [Fact]
    public void ViewFromAbove() =>
        Play(
            "ViewFromAbove",
            "PaperclipPlaza",
            courier =>
            {
                foreach (var puzzle in new[] { "SaltRoses", "CandleStairs", "BandstandNotes", "CompassLawn" })
                    courier.Solve(puzzle);
                courier.ComeToMark("Kitehouse");
                courier.ComeToMark("TheRing");
                courier.FightToTheEnd();
            }
        );

    [Fact]
    public void Heavy() =>
        Play(
            "Heavy",
            "HarbourGate",
            courier =>
            {
                courier.FightUntilMark();
                courier.FollowMark(IndicatorType.ReachPoint, 1);
                courier.TieKnot();
            },
            isLearnt: true
        );

    [Fact]
    public void Heave() =>
        Play(
            "Heave",
            "BigWheel",
            courier =>
            {
                courier.FightToTheEnd();
            },
            game => Assert.True(game.State.LootBoxProgressState.LooseCash < 2000, "The thanks lie where the hero is not."),
            isLearnt: true
        );

    [Fact]
    public void Figurehead() =>
        Play(
            "Figurehead",
            "PierEnd",
            courier =>
            {
                courier.WaitFor("The dragon's hoard", () => courier.Position.Y < -20, 60);
                courier.WaitFor("It wakes", () => courier.Position.Y > -5, 60);
                courier.Appear(Places.Get(new("WindowNine")).Position);
                courier.WaitFor("All is said", () => false == courier.IsFlying, 1);
                courier.TalkTo("OttisCounter");
            }
        );

    [Fact]
    public void AllHands() =>
        Play(
            "AllHands",
            "PostHall",
            courier =>
            {
                foreach (var place in new[] { "PaperclipPlaza", "DeckchairBeach" })
                {
                    courier.WaitFor(
                        "A place to hold",
                        () => courier.FindMark(IndicatorType.ReachPoint) is not null,
                        300,
                        () => courier.Strike()
                    );
                    courier.Appear(Places.Get(new(place)).Position);
                }
                courier.FightToTheEnd();
            }
        );

    [Fact]
    public void Below() =>
        Play(
            "Below",
            "ClockTower",
            courier =>
            {
                courier.FightUntilMark();
                courier.FollowMark(IndicatorType.ReachPoint, 1);
                courier.TieKnot();
                courier.FollowMark(IndicatorType.ReachPoint, 1);
            },
            isLearnt: true
        );

    [Fact]
    public void ThePilot() =>
        Play(
            "ThePilot",
            "ClockTower",
            courier =>
            {
                courier.Fight("He kneels", () => courier.FindMark(IndicatorType.Delivery) is not null, 700); // after a defeat the fight begins anew
                var deck = courier.FindMark(IndicatorType.Delivery)!.Value;
                courier.Appear(deck with { Y = Places.Get(new("PilotHouse")).Position.Y });
                var end = Clock.Now + 6;
                courier.WaitFor("He has read what to do", () => Clock.Now > end);
                Assert.True(courier.FindMark(IndicatorType.Delivery) is not null, "The letter went up to the Pilot from the hall below.");
                courier.Appear(deck + Vector3.Forward * -3);
                courier.FollowMark(IndicatorType.Delivery, 3);
                courier.Use();
            },
            isLearnt: true
        );

    [Fact]
    public void SupperAtSeven() =>
        Play(
            "SupperAtSeven",
            "LokKitchen",
            courier =>
            {
                courier.WaitFor("The town is under way", () => courier.FindMark(IndicatorType.ReachPoint) is not null, 60);
                Assert.NotNull(Graphics.Air.Vessel);
                Assert.False(CanTurnDay(), "The films have let go of the evening.");
                courier.Appear(courier.FindMark(IndicatorType.ReachPoint)!.Value);
                courier.WaitFor("It has gone round the bay", () => Graphics.Air.Vessel is { Passage: > 7 }, 60);
            },
            _ =>
            {
                Assert.Null(Graphics.Air.Vessel);
                Assert.True(CanTurnDay(), "The hours stand still after the mission.");
                // The pilot has come up to stay, and the bosun keeps the wheel.
                foreach (var (who, place) in new[] { ("Zezizer", "LokKitchen"), ("Vuzoded", "BigWheel") })
                    Assert.Single(
                        Scenes.FindAll<Figure>(),
                        figure =>
                            Path.GetFileName(figure.Costume.Path) == who
                            && Vector3.Distance(figure.Transform.Position, Places.Get(new(place)).Position) < 25
                    );
            }
        );

    private static bool CanTurnDay() =>
        Scenes.Services.Get<IWindowModelsFactory>().Build<BattleScreenViewModel>(asSingle: true).DayTimeToggle.CanChange.Value;

    /// The way to the first place is not part of the test. No hero is healed and no enemy weakened. Most fights are won with basic attacks,
    /// by a hero who has learnt nothing. Against the strongest of a gang he has to step aside.
    private static void Play(string mission, string place, Action<Courier> play, Action<RunningGame>? check = null, bool isLearnt = false)
    {
        using var game = new RunningGame { Mission = mission }.UntilPlay();
        var progress = game.Services.Get<MainQuestChainsProgressService>();
        var before = progress.GetCompletedMissionAmount();
        var courier = new Courier(game) { IsLearnt = isLearnt };
        courier.Appear(Places.Get(new(place)).Position);
        play(courier);
        courier.WaitFor("The mission is complete", () => progress.GetCompletedMissionAmount() > before, 60);
        game.Update(120);
        Assert.True(
            game.Services.Get<ICameraManager>().GetCamera(CameraType.Game)!.IsActive,
            "The picture has not come back to the player."
        );
        Assert.NoErrors(game.Errors);
        check?.Invoke(game);
    }
}
