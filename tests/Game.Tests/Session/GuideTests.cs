using Korrin.Tests.Start;

namespace Korrin.Tests.Session;

public sealed class GuideTests
{
    /// Figg appears while the next letter is at another place, and leaves when something else begins.
    [Fact]
    public void Between_two_missions_somebody_leads_to_the_next()
    {
        using var game = new RunningGame { Mission = "Catch" }.UntilPlay();
        game.Update(900);
        var companions = game.Services.Get<ICompanionsManager>();
        var guidance = game.Services.Get<ICompanionGuidancePositionService>();
        Assert.NotNull(guidance.Find(PositionDefinitionType.Mission));
        Assert.Single(companions.Companions);

        game.Services.Get<IGameplayActivityStorage>().SetState(GameplayActivityType.MiniGame, true);
        game.Update(2);
        Assert.Null(guidance.Find());
        Assert.Empty(companions.Companions);
        Assert.NoErrors(game.Errors);
    }
}
