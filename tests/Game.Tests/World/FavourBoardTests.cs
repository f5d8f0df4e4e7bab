using Korrin.Tests.Start;
using Korrin.UI;

namespace Korrin.Tests.World;

public sealed class FavourBoardTests
{
    [Fact]
    public void A_note_from_the_board_begins_its_story()
    {
        using var game = new RunningGame { Mission = "Uphill" }.UntilPlay();
        var window = game.Services.Get<IWindowModelsFactory>().Build<SideMissionSelectionViewModel>(asSingle: true);
        var board = Scenes.FindAll<FavourBoard>().Single();

        board.Read();
        game.Update(5);
        // Granny Lok's soup and the shy lampnewt are not available yet.
        Assert.Equal(["StreetJobs"], window.Items.Select(card => card.ChainId));
        Assert.Equal(0, Clock.Scale);

        window.Items[0].Accept.Execute("StreetJobs");
        game.Update(120);
        Assert.Equal(1, Clock.Scale);
        Assert.True(game.Services.Get<ISideQuestService>().HasAcceptedMission());

        // Only one favour can run at a time, but it can be put on hold for another.
        board.Read();
        game.Update(5);
        Assert.Equal(("StreetJobs", SideMissionCartType.Running), (Assert.Single(window.Items).ChainId, window.Items[0].CardType));
        window.Items[0].Accept.Execute("StreetJobs");
        game.Update(120);
        Assert.Equal((1, false), (Clock.Scale, game.Services.Get<ISideQuestService>().HasAcceptedMission()));
        Assert.DoesNotContain(
            game.Services.Get<IPointsOfInterestStorage>().GetAll().OfType<MissionPointOfInterest>(),
            mark => mark.IndicatorType == IndicatorType.SideMission
        );
        board.Read();
        game.Update(5);
        Assert.Equal(SideMissionCartType.Base, Assert.Single(window.Items).CardType);
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void After_the_story_a_mark_leads_to_the_board_until_it_has_been_read()
    {
        using var game = new RunningGame { Mission = "SupperAtSeven" }.UntilPlay();
        var story = game.Services.Get<MainQuestChainsProgressService>();
        var board = Scenes.FindAll<FavourBoard>().Single();
        Assert.False(IsMarked());
        story.AcceptMission(new("TheLastLetter"));
        story.CompleteMission([]);
        Assert.True(IsMarked());
        board.Read();
        Assert.False(IsMarked());
        story.UnacceptCurrentChain(); // the progress is told again
        Assert.False(IsMarked());

        bool IsMarked() =>
            game
                .Services.Get<IPointsOfInterestStorage>()
                .GetAll()
                .Any(mark => Vector3.Distance(mark.PositionProvider.Position, board.Transform.Position) < 1);
    }

    [Fact]
    public void The_playbill_tells_whoever_has_a_favour_that_it_comes_first()
    {
        using var game = new RunningGame { Mission = "RoomToLet" }.UntilPlay();
        var jobs = game.Services.Get<ISideQuestService>();
        var bubbles = game.Services.Get<IWindowProvider>().GetPopup<HintsPopupViewModel>(asSingle: true).Bubbles;
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var (playbill, dance) = (Find("Playbill"), Find("EncoreBoard"));

        game.Services.Get<ITriggerService>().Trigger(new MissionChainId("StreetJobs"));
        game.Update(120);
        Assert.Equal((true, true), (playbill.IsOffered, dance.IsOffered));
        playbill.InteractAsync(hero, default).Forget();
        game.Update(2);
        Assert.Contains(bubbles, bubble => bubble.MessageId.Value == "say/StageBusy");

        game.Services.Get<SideQuestsController>().PutOff();
        game.Update(120);
        hero.Body.Transform.Position = dance.Transform.Position + Vector3.Forward * 3;
        playbill.InteractAsync(hero, default).Forget();
        game.Update(120);
        Assert.True(jobs.HasAcceptedMission());
        Assert.Equal((false, false), (playbill.IsOffered, dance.IsOffered));

        static InteractableController Find(string name) =>
            Scenes.FindAll<InteractableController>().Single(thing => thing.SceneObject.Name == name);
    }
}
