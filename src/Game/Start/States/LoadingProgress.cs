using Korrin.UI;

namespace Korrin.Infrastructure;

internal static class LoadingProgress
{
    /// Moves the bar of the loading popup to a value from 0 to 1.
    public static void ShowProgress(this IWindowProvider windowProvider, float progress) =>
        windowProvider.GetPopup<LoadingPopupViewModel>(true).UpdateProgress.Execute(progress, 0, 0);
}
