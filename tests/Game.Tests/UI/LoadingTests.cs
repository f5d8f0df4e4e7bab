namespace Korrin.Tests.UI;

public class LoadingTests
{
    [Fact]
    public void The_bar_takes_up_each_step_and_the_next_window_ends_it()
    {
        using var game = new Interface();
        game.Update();
        var popup = game.Popup("LoadingPopup")!;
        Assert.True(popup.IsActive);

        var model = game.Get<IWindowProvider>().GetPopup<LoadingPopupViewModel>(true);
        var bar = popup.Get<LoadingPopupView>().ProgressBar;
        model.UpdateProgress.Execute(0.3f, 0, 0);
        model.UpdateProgress.Execute(0.5f, 0, 0);
        game.Update(0.05f);
        Assert.InRange(bar.Value, 0.1f, 0.4f);
        game.Update(0.1f);
        Assert.Equal(0.5f, bar.Value);

        game.Get<IUINavigator>().Show<FadePopupViewModel>(true);
        Assert.False(popup.IsActive);
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void A_build_may_show_its_own_picture()
    {
        using var game = new Interface();
        var model = game.Get<IWindowProvider>().GetPopup<LoadingPopupViewModel>(true);
        var view = game.Popup("LoadingPopup")!.Get<LoadingPopupView>();
        Assert.True(view.Painted[0].IsActive);

        var own = Assets.Load<Sprite>("gift");
        model.SplashImage.Value = own;
        Assert.Same(own, view.Splash.Sprite);
        Assert.All(view.Painted, painted => Assert.False(painted.IsActive));
    }
}
