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
}
