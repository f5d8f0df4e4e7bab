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

    /// The game may begin in a small window and go to the full screen at once.
    [Theory]
    [InlineData(1280, 1024)]
    [InlineData(2560, 1080)]
    public void The_picture_covers_a_screen_that_changes_its_shape(int width, int height)
    {
        var monitor = new Monitor();
        using var game = new Interface(screen: monitor);
        game.Update();
        monitor.Size = new(width, height);
        game.Update();
        var view = game.Popup("LoadingPopup")!.Get<LoadingPopupView>();
        view.Get<Canvas>(In.Parents).LayOut();
        var area = view.Splash.Box.ScreenArea;
        Assert.True(area.Min.X < 0.5f && area.Min.Y < 0.5f && area.Max.X > width - 0.5f && area.Max.Y > height - 0.5f, $"{area}");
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

    private sealed class Monitor : IScreenDevice
    {
        public Vector2 Size { get; set; } = new(1280, 720);
        public float Dpi => 96;
        public bool HasFocus => true;
        public bool IsClosing => false;

        public void SetFull(bool full) { }

        public void SetPointerHidden(bool hidden) { }

        public void OpenLink(string url) { }
    }
}
