using Korrin.Tests.Start;

namespace Korrin.Tests.Session;

public sealed class FreePlayTests
{
    [Fact]
    public void Free_play_ends_with_whatever_holds_the_hero()
    {
        using var game = new RunningGame().UntilPlay();
        var freePlay = game.Services.Get<IFreePlayStatusProvider>();
        var inactive = game.Services.Get<IInactiveStatusProvider>();
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        game.Update(240);
        Assert.True(freePlay.IsFreePlay);
        Assert.True(inactive.IsInactive);

        game.Player.Press("Jump", 0.5f);
        game.Update(5);
        Assert.False(inactive.IsInactive);
        game.Update(60);

        hero.State.Attributes.TryApply(UnitAttributesUtility.CinematicPlaying);
        game.Update(2);
        Assert.False(freePlay.IsFreePlay);
        hero.State.Attributes.TryRemove(UnitAttributesUtility.CinematicPlaying);

        var blocks = game.Services.Get<IFreePlayBlockService>();
        blocks.RequestBlock(this);
        blocks.RequestBlock(this);
        game.Update(2);
        Assert.False(freePlay.IsFreePlay);
        blocks.ReleaseBlock(this);
        game.Update(2);
        Assert.True(freePlay.IsFreePlay);
    }
}
