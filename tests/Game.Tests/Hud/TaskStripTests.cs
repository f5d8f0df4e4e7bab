using Korrin.Missions;
using Korrin.Tests.Start;
using Korrin.UI;

namespace Korrin.Tests.Hud;

public sealed class TaskStripTests
{
    [Fact]
    public void What_is_done_does_not_come_back_with_the_other_windows()
    {
        using var game = new RunningGame().UntilPlay();
        var windows = game.Services.Get<IWindowProvider>();
        var task = windows.GetPopup<ProgressBarPopupViewModel>(asSingle: true);
        var strip = Scenes.Find<ProgressBarPopupView>()!.Strip;
        foreach (var isWanted in new[] { true, false })
        {
            task.IsVisible.Value = isWanted;
            MissionScreensUtility.SetActive(windows, false);
            MissionScreensUtility.SetActive(windows, true);
            Assert.Equal(isWanted ? 1 : 0, strip.Alpha);
        }
    }
}
