using R3;

namespace Korrin.UI;

public interface IProgressBarPopupController
{
    void Show(ProgressBarPopupConfig config, GameplayActivityType activityType);
    void Hide();
    void SetProgress(float progressValue);
    void SetProgressText(string progressText);
    void EnableClock(bool enable);
}

/// Shows the progress of a task. While the task is being announced, the bar waits until the announcement has gone.
public sealed class ProgressBarPopupController(IWindowProvider windowProvider) : IProgressBarPopupController, INeedInitialize
{
    private ProgressBarPopupViewModel _progress = null!;
    private HintsPopupViewModel _hints = null!;
    private bool _isWanted;

    public void Initialize()
    {
        _progress = windowProvider.GetPopup<ProgressBarPopupViewModel>(asSingle: true);
        _progress.TryShow.AddListener(_ => _progress.Show.Execute(null));
        _hints = windowProvider.GetPopup<HintsPopupViewModel>(asSingle: true);
        _hints.GlobalHints.Added.Subscribe(_ => Refresh());
        _hints.GlobalHints.Removed.Subscribe(_ => Refresh());
    }

    public void Show(ProgressBarPopupConfig config, GameplayActivityType activityType)
    {
        _progress.HeaderId.Value = config.HeaderText.ToString()!;
        _progress.IconColor.Value = config.Color;
        _progress.IconSprite.Value = config.Icon;
        _progress.SetBarGradientColor.Execute(config.BarColor1, config.BarColor2);
        _isWanted = true;
        Refresh();
    }

    public void Hide()
    {
        _isWanted = false;
        Refresh();
    }

    public void SetProgress(float progressValue) => _progress.Progress.Value = progressValue;

    public void SetProgressText(string progressText) => _progress.ProgressText.Value = progressText;

    public void EnableClock(bool enable) => _progress.IsClockEnabled.Value = enable;

    private void Refresh() =>
        _progress.IsVisible.Value =
            _isWanted && !_hints.GlobalHints.Any(hint => hint.LabelLocalizationId.Value == _progress.HeaderId.Value);
}

public static class ProgressBarBindingUtility
{
    public static void BindProgressBar(Container container) => container.Bind<ProgressBarPopupController>();
}
