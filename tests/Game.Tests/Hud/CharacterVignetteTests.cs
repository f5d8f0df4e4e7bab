using Korrin.Tests.Start;
using Korrin.UI;

namespace Korrin.Tests.Hud;

public sealed class CharacterVignetteTests
{
    [Fact]
    public void What_comes_again_before_it_is_over_still_ends()
    {
        using var game = new RunningGame().UntilPlay();
        var screen = game.Services.Get<IPopupProvider>().Get<CharacterVignetteViewModel>(asSingle: true);
        foreach (var before in new[] { null, "DeepEyes" })
        {
            if (before is not null)
                screen.ShowVignette.Execute(before);
            var material = screen.VignetteMaterial.CurrentValue;
            for (var i = 0; i < 3; i++)
                screen.ShowTemporaryVignette.Execute("BestDay");
            Assert.True(screen.IsActiveBlink.Value);
            screen.HideTemporaryVignette.Execute();
            Assert.False(screen.IsActiveBlink.Value);
            Assert.Equal(before is not null, screen.IsActiveMaterial.Value);
            Assert.Same(material, screen.VignetteMaterial.CurrentValue);
        }
    }

    [Fact]
    public void A_flash_leaves_nothing_behind()
    {
        using var game = new RunningGame().UntilPlay();
        var screen = game.Services.Get<IPopupProvider>().Get<CharacterVignetteViewModel>(asSingle: true);
        var picture = Scenes.Find<CharacterVignetteView>()!.BlinkPanel.BlinkBG;
        foreach (var frames in new[] { 5, 30 })
        {
            screen.ShowVignette.Execute("WhiteFadeIn");
            game.Update(frames);
            Assert.True(picture.IsOn);
            screen.HideVignette.Execute();
            game.Update(30);
            Assert.False(picture.IsOn);
        }
    }
}
