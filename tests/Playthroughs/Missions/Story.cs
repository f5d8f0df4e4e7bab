/*
 * Plays the opening missions in two game sessions that share one save file. The first session ends
 * after the first mission's coins are collected. The second is built on the same path, so its
 * checks pass only if cash and mission progress were stored and read back. Dispose removes the
 * save afterwards.
 */
using Korrin.Missions;
using Korrin.Tests.Start;

namespace Korrin.Playthroughs.Missions;

/// Plays the story from the first frame on, like a player who goes straight to every mark.
public sealed class Story : IDisposable
{
    /// <summary>
    /// Only a name is generated and no file is created, so the first session finds no earlier
    /// progress.
    /// </summary>
    private readonly string _file = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());

    public void Dispose()
    {
        // The wildcard also catches files whose names merely begin with the save's name.
        foreach (var file in Directory.GetFiles(Path.GetTempPath(), Path.GetFileName(_file) + "*"))
            File.Delete(file);
    }

    [Fact]
    public void Delivers_a_letter_and_a_spirit_level()
    {
        using (var game = Start())
        {
            var courier = new Courier(game);
            courier.SkipCutscene();
            courier.TalkTo("OttisCounter");
            courier.FollowMark(IndicatorType.ReachPoint, 10);
            courier.Fight("The letter box is free", () => Completed(game) == 1);
            courier.TakeReward();
            courier.RunTo(Assets.Load<MissionConfig>("Missions/Main/NothingUrgent").Get(new("Box")).Position, 1.6f);
            courier.WaitFor("The coins are picked up", () => game.State.Inventory.Cash.Amount >= 600);
            Assert.NoErrors(game.Errors);
            game.Update();
        }

        using (var game = Start())
        {
            Assert.True(game.State.Inventory.Cash.Amount >= 600);
            var courier = new Courier(game);
            courier.RunTo(Places.Get(new("MarbleSteps")).Position, 2);
            courier.Fight("Marble Steps are clear", () => courier.FindMark(IndicatorType.ReachPoint) is not null);
            courier.FollowMark(IndicatorType.ReachPoint, 1.5f);
            courier.Use();
            courier.FollowMark(IndicatorType.Delivery, 4);
            // The count spans both sessions: reaching 2 needs the mission completed before the
            // restart.
            courier.WaitFor("The second mission is complete", () => Completed(game) == 2);
            // If exactly 600 was carried over, this mission must have added at least 500.
            Assert.True(game.State.Inventory.Cash.Amount >= 1100);
            // The logbook is unlocked with this mission, and already counts it on the first page.
            Assert.Equal(200, game.Services.Get<IBattlePassProvider>().Get().Experience);
            Assert.NoErrors(game.Errors);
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
