namespace Korrin.Tests.UI;

public sealed class FadeTests : IDisposable
{
    private readonly Interface _interface = new();
    private IFadePopupService Fades => _interface.Get<IFadePopupService>();
    private SceneObject Popup => _interface.Popup("FadePopup")!;

    public void Dispose() => _interface.Dispose();

    [Theory]
    [InlineData(null)]
    [InlineData(0.4f)]
    public void It_grows_dark_and_light_again_and_tells_both(float? seconds)
    {
        var dark = seconds is { } least ? Fades.ShowAsync(least) : Fades.ShowAsync();
        _interface.Update();
        Assert.False(dark.IsCompleted);
        Assert.True(Fades.IsShown);
        _interface.Update(0.6f);
        Assert.True(dark.IsCompletedSuccessfully);
        Assert.Equal(1, Popup.Get<FadePopupView>().Cover.Alpha);

        var light = Fades.HideAsync();
        Assert.True(Fades.IsShown);
        _interface.Update(0.6f);
        Assert.False(Fades.IsShown);
        Assert.True(light.IsCompletedSuccessfully);
        Assert.False(Popup.IsActive);
        Assert.Equal(0, Popup.Get<FadePopupView>().Cover.Alpha);
    }

    [Fact]
    public void It_stays_dark_until_no_mission_wants_it_whatever_else_lights_the_screen()
    {
        var (first, second) = (new object(), new object());
        var dark = Fades.SetMissionDarkAsync(true, 0, first);
        _interface.Update(0.1f);
        Assert.False(dark.IsCompleted);
        Assert.True(Fades.IsShown);
        _interface.Update(0.6f);
        Assert.True(dark.IsCompletedSuccessfully);
        var cover = _interface.Popup("CinematicFadePopup")!.Get<CinematicFadePopupView>().Cover;
        Assert.Equal(1, cover.Alpha);

        Fades.HideBehindAsync(0, () => Task.CompletedTask);
        Fades.SetMissionDarkAsync(true, 0, second);
        Fades.SetMissionDarkAsync(false, 0, first);
        _interface.Update(2);
        Assert.Equal((1, true), (cover.Alpha, Fades.IsShown));

        var light = Fades.SetMissionDarkAsync(false, 0, second);
        _interface.Update(0.6f);
        Assert.True(light.IsCompletedSuccessfully);
        Assert.Equal((0, false), (cover.Alpha, Fades.IsShown));
        Assert.NoErrors(_interface.Errors);
    }

    /// Time stands still while a window is read.
    [Fact]
    public void It_does_not_grow_dark_for_a_mission_that_has_ended_while_time_stood_still()
    {
        var mission = new object();
        Clock.Scale = 0;
        var dark = Fades.SetMissionDarkAsync(true, 0, mission);
        _interface.Update(0.5f);
        Fades.SetMissionDarkAsync(false, 0, mission);
        Clock.Scale = 1;
        _interface.Update(0.6f);
        Assert.True(dark.IsCompletedSuccessfully);
        Assert.False(Fades.IsShown);
    }

    /// Waiting for a fade must end, whatever other code does with the fade meanwhile.
    [Theory]
    [InlineData("hide")]
    [InlineData("hide hide")]
    [InlineData("show show")]
    [InlineData("dark show")]
    [InlineData("dark hide")]
    [InlineData("dark hide dark")]
    [InlineData("dark hide now")]
    [InlineData("show hide show hide")]
    [InlineData("dark now now hide")]
    public void No_wait_lasts_for_ever(string steps)
    {
        var waits = new List<Task>();
        foreach (var step in steps.Split(' '))
        {
            switch (step)
            {
                case "dark":
                    waits.Add(Fades.ShowAsync());
                    break;
                case "show":
                    waits.Add(Fades.ShowAsync(0.1f));
                    break;
                case "hide":
                    waits.Add(Fades.HideAsync(0.1f));
                    break;
                case "now":
                    Fades.HideImmediately();
                    break;
            }
            _interface.Update(0.1f);
        }
        _interface.Update(1);
        Assert.All(waits, wait => Assert.True(wait.IsCompletedSuccessfully));
        Assert.NoErrors(_interface.Errors);
    }
}
