using Korrin.Tests.Start;

namespace Korrin.Tests.Hud;

/// The HUD over the running game.
public sealed class RunningHudTests : IDisposable
{
    private readonly RunningGame _game = new RunningGame().UntilLogin();

    public RunningHudTests()
    {
        for (var i = 0; i < 600 && !Views.IsCurrentViewBattleScreen; i++) _game.Update();
    }

    private IViewNavigationTrackingService Views => _game.Services.Get<IViewNavigationTrackingService>();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_key_opens_the_settings_and_closes_them()
    {
        Assert.Equal("BattleScreenViewMediator", Views.CurrentViewName);
        Tap(Key.Escape);
        Assert.Equal("SettingsPopupViewMediator", Views.CurrentViewName);
        Assert.Equal(0, Clock.Scale);
        Tap(Key.Escape);
        Assert.Equal("BattleScreenViewMediator", Views.CurrentViewName);
        Assert.Equal(1, Clock.Scale);
        Assert.Empty(_game.Errors);
    }

    private void Tap(Key key)
    {
        _game.Player.Press(key);
        _game.Update(30);
    }
}
