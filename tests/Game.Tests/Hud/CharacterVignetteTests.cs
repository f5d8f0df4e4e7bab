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
    public void A_lasting_vignette_that_ends_under_a_temporary_one_is_over()
    {
        using var game = new RunningGame().UntilPlay();
        var screen = game.Services.Get<IPopupProvider>().Get<CharacterVignetteViewModel>(asSingle: true);
        screen.ShowVignette.Execute("DeepEyes");
        screen.ShowTemporaryVignette.Execute("BestDay");
        screen.HideVignette.Execute();
        Assert.True(screen.IsActiveBlink.Value);
        screen.HideTemporaryVignette.Execute();
        Assert.False(screen.IsActiveBlink.Value || screen.IsActiveMaterial.Value);
    }

    [Fact]
    public void A_lasting_blink_goes_on_after_a_flash()
    {
        using var game = new RunningGame().UntilPlay();
        var screen = game.Services.Get<IPopupProvider>().Get<CharacterVignetteViewModel>(asSingle: true);
        var blink = Scenes.FindAll<CharacterVignetteView>().Single().BlinkPanel;
        screen.ShowVignette.Execute("BestDay");
        game.Update(10);
        screen.ShowTemporaryVignette.Execute("WhiteFadeIn");
        game.Update(3);
        Assert.Equal(Color.White, blink.BlinkBG.Color with { A = 1 });
        screen.HideTemporaryVignette.Execute();
        game.Update(300);
        Assert.True(blink.IsBlinking);
        Assert.NotEqual(Color.White, blink.BlinkBG.Color with { A = 1 });
    }

    [Fact]
    public void A_flash_that_ends_early_leaves_nothing()
    {
        using var game = new RunningGame().UntilPlay();
        var screen = game.Services.Get<IPopupProvider>().Get<CharacterVignetteViewModel>(asSingle: true);
        var flash = Scenes.FindAll<CharacterVignetteView>().Single().BlinkPanel;
        screen.ShowVignette.Execute("WhiteFadeIn");
        game.Update(3);
        Assert.True(flash.BlinkBG.IsOn);
        screen.HideVignette.Execute();
        game.Update(60);
        Assert.False(flash.BlinkBG.IsOn);
    }
}
