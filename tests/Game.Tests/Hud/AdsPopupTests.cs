using Korrin.Ads;
using Korrin.Tests.Start;
using Korrin.UI;

namespace Korrin.Tests.Hud;

/// The game itself has no ads. These tests check that its windows for ads work with an ad service.
public sealed class AdsPopupTests : IDisposable
{
    private readonly SmallAds _ads = new();
    private readonly RunningGame _game;

    public AdsPopupTests() => _game = new RunningGame(outside: new() { Ads = _ads }).UntilPlay();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_small_ad_holds_the_game_until_it_may_be_closed()
    {
        _game.Services.Get<IPopupProvider>().Get<MrecAdsPopupViewModel>(true).TryShow.Execute(null);
        _game.Update(30);
        Assert.True(_ads.IsShowing);
        Assert.Equal(0, Clock.Scale);
        _game.Player.Press(Key.Escape);
        _game.Update(30);
        Assert.True(_ads.IsShowing, "It was closed before there was a button for it.");

        _game.Update(200);
        _game.Player.Press(Key.Escape);
        _game.Update(30);
        Assert.False(_ads.IsShowing);
        Assert.Equal(1, Clock.Scale);
        Assert.NoErrors(_game.Errors);
    }

    private sealed class SmallAds : IAds
    {
        private TaskCompletionSource<AdAnswer>? _shown;

        public bool IsShowing => _shown is not null;

        public bool IsReady(AdKind kind) => kind == AdKind.Banner;

        public Task<bool> Load(AdKind kind) => Task.FromResult(true);

        public Task<AdAnswer> Show(AdKind kind, string placement, AdNews news)
        {
            news.OnDisplayed?.Invoke();
            return (_shown = new()).Task;
        }

        public void HideBanner()
        {
            _shown?.TrySetResult(AdAnswer.Closed);
            _shown = null;
        }
    }
}
