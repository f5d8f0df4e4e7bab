using Korrin.Missions;
using Korrin.Tests.Start;

namespace Korrin.Playthroughs.Missions;

/// Plays the story from the first frame on, as a player would who goes straight for every mark.
public sealed class Story : IDisposable
{
    private readonly string _file = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());

    public void Dispose()
    {
        foreach (var file in Directory.GetFiles(Path.GetTempPath(), Path.GetFileName(_file) + "*")) File.Delete(file);
    }

    [Fact]
    public void Delivers_a_letter_and_a_spirit_level()
    {
        using (var game = Start())
        {
            var courier = new Courier(game);
            courier.TalkTo("OttisCounter");
            courier.FollowMark(IndicatorType.ReachPoint, 10);
            courier.WaitFor("The first mission is complete", () => Completed(game) == 1);
            Assert.Equal(600, game.State.Inventory.Cash.Amount);
            Assert.Empty(game.Errors);
            game.Update();
        }

        using (var game = Start())
        {
            Assert.Equal(600, game.State.Inventory.Cash.Amount);
            var courier = new Courier(game);
            courier.RunTo(Places.Get(new("MarbleSteps")).Position, 2);
            courier.FollowMark(IndicatorType.ReachPoint, 1.5f);
            courier.Use();
            courier.FollowMark(IndicatorType.Delivery, 4);
            courier.WaitFor("The second mission is complete", () => Completed(game) == 2);
            Assert.Equal(1100, game.State.Inventory.Cash.Amount);
            Assert.Empty(game.Errors);
        }
    }

    private RunningGame Start()
    {
        var game = new RunningGame(new FileValues(_file)).UntilLogin();
        game.Update(2);
        return game;
    }

    private static int Completed(RunningGame game) => game.Services.Get<MainQuestChainsProgressService>().GetCompletedMissionAmount();
}
