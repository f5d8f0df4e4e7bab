namespace Korrin.UI;

public interface IProgressBarPopupController
{
    void Show(ProgressBarPopupConfig config, GameplayActivityType activityType);
    void Hide();
    void SetProgress(float progressValue);
    void SetProgressText(string progressText);
    void EnableClock(bool enable);
}

/// Shows the progress of a task.
public sealed class ProgressBarPopupController(IWindowProvider windowProvider) : IProgressBarPopupController, INeedInitialize
{
    private ProgressBarPopupViewModel _progress = null!;

    public void Initialize()
    {
        _progress = windowProvider.GetPopup<ProgressBarPopupViewModel>(asSingle: true);
        _progress.TryShow.AddListener(_ => _progress.Show.Execute(null));
    }

    public void Show(ProgressBarPopupConfig config, GameplayActivityType activityType)
    {
        _progress.HeaderId.Value = config.HeaderText.ToString()!;
        _progress.IconColor.Value = config.Color;
        _progress.IconSprite.Value = config.Icon;
        _progress.SetBarGradientColor.Execute(config.BarColor1, config.BarColor2);
        _progress.IsVisible.Value = true;
    }

    public void Hide() => _progress.IsVisible.Value = false;

    public void SetProgress(float progressValue) => _progress.Progress.Value = progressValue;

    public void SetProgressText(string progressText) => _progress.ProgressText.Value = progressText;

    public void EnableClock(bool enable) => _progress.IsClockEnabled.Value = enable;
}

public static class ProgressBarBindingUtility
{
    public static void BindProgressBar(Container container) => container.Bind<ProgressBarPopupController>();
}
