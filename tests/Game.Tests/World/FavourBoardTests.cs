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
}
