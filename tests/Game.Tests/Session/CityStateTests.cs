using Korrin.Tests.Start;

namespace Korrin.Tests.Session;

public sealed class CityStateTests
{
    [Fact]
    public void The_lane_is_lit_when_the_campaign_has_come_that_far()
    {
        using var game = new RunningGame().UntilLogin();
        game.Update(5);
        var lane = Scenes.Find<CityStateSwitcherHandler>()!.StateSwitchers[0];
        Assert.Equal("Dark", lane.SelectedState);
        Assert.False(lane.Elements[0].SceneObject.IsActive);

        game.State.MainQuestSetProgress.MissionChainSetProgress.Add(new() { ChainId = new("Story"), CompletedMissionsAmount = 4 });
        game.Services.Get<ISignalBus>().Fire(new GameplayLoopStartedSignal());
        Assert.Equal("Lit", lane.SelectedState);
        Assert.True(lane.Elements[0].SceneObject.IsActive);
        game.Update(5);
        Assert.NoErrors(game.Errors);
    }
}
