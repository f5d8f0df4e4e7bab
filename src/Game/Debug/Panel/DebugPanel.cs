namespace Korrin.Cheats;

/// The developers' panel over the running game: every option of every set, and the state of the unit in play. The panel is only made in
/// runs that offer it.
public sealed class DebugPanel(Container services) : IDevelopersPanel
{
    private const string Template = "UI/Debug/Panel";

    private bool _listsAll;

    public event Action<bool>? VisibilityChanged;

    /// Raised when options should be read again.
    public event Action? OptionsChanged;

    public bool IsOffered { get; private set; } =
#if DEBUG
        true;
#else
        false;
#endif

    public bool IsVisible { get; private set; }

    /// Whether a button in the corner opens the panel.
    public bool IsTriggerEnabled { get; private set; }

    /// Whether that button counts the errors in the log.
    public bool IsErrorNotificationEnabled { get; set; } = true;

    /// All options of all sets, by category and by their order there.
    public IReadOnlyList<PanelOption> Options { get; private set; } = [];

    /// Offers the panel with all sets, in any build.
    public void Offer() => IsOffered = _listsAll = true;

    public void Add(ICheatOptions set)
    {
        if (!set.IsEnabled && !_listsAll)
            return;
        Options = [.. Options.Concat(PanelOption.Of(set)).OrderBy(option => option.Category).ThenBy(option => option.Order)];
        if (set is System.ComponentModel.INotifyPropertyChanged live)
            live.PropertyChanged += (_, _) => OptionsChanged?.Invoke();
    }

    /// Shows the panel's window and enables its keys.
    public void Open()
    {
        if (IsOffered)
            Assets.Load<SceneObject>(Template).Copy(services: services).KeepAcrossScenes();
    }

    public void ShowOptions() => SetVisible(true);

    public void Hide() => SetVisible(false);

    public void EnableTrigger(bool isEnabled) => IsTriggerEnabled = isEnabled;

    private void SetVisible(bool isVisible)
    {
        if (!IsOffered || IsVisible == isVisible)
            return;
        IsVisible = isVisible;
        VisibilityChanged?.Invoke(isVisible);
    }
}
