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
