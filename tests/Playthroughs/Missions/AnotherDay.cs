using Korrin.Missions;
using Korrin.Playthroughs.Pairs;
using Korrin.Tests.Start;

namespace Korrin.Playthroughs.Missions;

/// The player quits in the middle of something and comes back another day.
public sealed class AnotherDay
{
    /// The hero comes back from far away, and the story takes him below deck at once. There the player quits.
    [Theory]
    [InlineData("AFavourFirst", 2, "StationFive", "LokKitchen")]
    [InlineData("SoupOfTheDay", 1, "PaperclipPlaza", "Hatch")]
    public void Who_quits_below_deck_comes_back_below_deck(string mission, int stage, string away, string back)
    {
        var save = new StorySave();
        Vector3 below;
        using (var game = new RunningGame(save) { Mission = mission, Stage = stage }.UntilPlay())
        {
            var hero = game.Services.Get<IPlayerProvider>().Unit!;
            var watched = game.Services.Get<WatchedScenes>();
            var errand = Assets.Load<MissionConfig>("Missions/Main/" + mission).GetPositionConfig(new(back)) ?? Places.Get(new(back));
            hero.Body.Transform.Position = Places.Get(new(away)).Position + Vector3.Up * 0.3f;
            game.Update(150);
            // The game looks once a second where he stands. He lands right after such a look.
            var known = game.State.Player.Place;
            for (var i = 0; i < 120 && game.State.Player.Place == known; i++)
                game.Update();
            game.Update(15);
            hero.Body.Transform.Position = errand.Position + Vector3.Up * 12;
            for (var i = 0; i < 900 && hero.Body.Position.Y > -10; i++)
            {
                if (i % 20 == 0 && watched.IsTalk)
                    game.Player.Press("Interaction");
                game.Update();
            }
            game.Update(600);
            below = hero.Body.Position;
            Assert.True(below.Y < -10, "The story has not taken him below deck.");
        }
        using var next = new RunningGame(save).UntilPlay();
        next.Update(60);
        Assert.InRange(Vector3.Distance(next.Services.Get<IPlayerProvider>().Unit!.Body.Position, below), 0, 40);
    }

    /// A player who quit below deck may have been saved as gone astray in the street.
    [Theory]
    [InlineData("AFavourFirst", 5, "StationFive")]
    [InlineData("SoupOfTheDay", 4, "PaperclipPlaza")]
    public void Nobody_is_astray_from_a_mission_below_deck(string mission, int stage, string street)
    {
        var save = new StorySave();
        using (var game = new RunningGame(save) { Mission = mission, Stage = stage }.UntilPlay())
        {
            Assert.True(Height(game) < -10, "The mission does not go on below deck.");
            var at = Places.Get(new(street)).Position;
            game.State.Player.Place = new()
            {
                IsKnown = true,
                IsAstray = true,
                X = at.X,
                Y = at.Y,
                Z = at.Z,
            };
            game.Services.Get<IGameStateStorage>().Save();
        }
        using var next = new RunningGame(save).UntilPlay();
        next.Update(300);
        Assert.True(Height(next) < -10, "The hero stands in the street, and the mission waits below it.");

        static float Height(RunningGame game) => game.Services.Get<IPlayerProvider>().Unit!.Body.Position.Y;
    }

    [Theory]
    [InlineData("Blanket", "Hat_Purple")]
    [InlineData("Kettle", "Hat_Amber")]
    public void A_hat_that_was_taken_off_is_worn_again(string house, string hat)
    {
        using var play = Evening.After(Past.Late);
        play.Get<IHouseSelectionService>().SelectHouse(new(house));
        play.Wait(3);
        play.ComeToRest();
        play.Get<IEquipmentService>().Unequip(new(hat));
        play.StartAnew();
        Assert.Equal(hat, $"{play.Get<IEquipmentService>().ActiveHat}");
    }

    /// The job had four stages when it was saved, and has five now.
    [Fact]
    public void A_job_that_was_won_is_paid_even_if_it_has_more_stages_now()
    {
        using var play = Evening.After(Past.Late);
        play.TakeJob("SpecialDelivery", "BestOfThree");
        var cash = play.Game.State.Inventory.Cash.Amount;
        var jobs = play.Game.State.SideQuestSetProgress;
        jobs.MissionChainSetProgress.Single(chain => chain.ChainId == jobs.AcceptedMissionChainId).MissionProgress.StagesCompleted = 4;
        play.Get<IGameStateStorage>().Save();
        play.StartAnew();
        play.Wait(5);
        Assert.Equal(cash + 450, play.Game.State.Inventory.Cash.Amount);
    }

    /// Almo flies the race, and Vuvivor leads the drill.
    [Theory]
    [InlineData("BestOfThree")]
    [InlineData("FireDrill")]
    public void Who_quits_in_another_hero_s_turn_comes_back_as_the_own_one(string job)
    {
        var own = new CharacterId("Vezi");
        using var play = Evening.After(Past.Late);
        play.Get<IContentService>().ApplyContent([new CharacterContent(new("Vuvivor"), 1)]);
        play.Send("Vezi");
        play.TakeJob("SpecialDelivery", job);
        play.Courier.WaitFor(
            "Somebody else's turn",
            () => play.Squad.SelectedMember.CharacterId != own,
            60,
            () =>
            {
                if (Clock.Frame % 60 == 0)
                    play.Game.Player.Press("Interaction"); // through the talks
            }
        );
        play.Wait(2);
        play.StartAnew();
        play.Wait(3);
        Assert.False(play.Get<ISideQuestService>().HasAcceptedMission());
        Assert.Equal(own, play.Squad.SelectedMember.CharacterId);
    }

    /// One value of the saved game could not be read, and all others are kept.
    [Fact]
    public void The_story_goes_on_if_a_save_has_lost_which_mission_is_accepted()
    {
        var save = new StorySave();
        using (var game = new RunningGame(save) { Mission = "Heavy", Stage = 1 }.UntilPlay())
        {
            game.Update(120);
            game.State.MainQuestSetProgress.AcceptedMissionChainId = null;
            game.Services.Get<IGameStateStorage>().Save();
            game.Update();
            save.Keep(); // the process dies here, before the mission writes it again
        }
        save.GoBack();
        using var next = new RunningGame(save).UntilPlay();
        next.Services.Get<IPlayerProvider>().Unit!.Body.Transform.Position = Places.Get(new("HarbourGate")).Position + Vector3.Up;
        next.Update(600);
        Assert.NotNull(next.State.MainQuestSetProgress.AcceptedMissionChainId);
        Assert.NoErrors(next.Errors);
    }
}
