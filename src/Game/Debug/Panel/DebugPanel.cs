namespace Korrin.Cheats;

/// The developers' panel over the running game: every option of every set, and what the unit in play is about.
/// Only runs that offer it ever make it.
public sealed class DebugPanel(Container services) : IDevelopersPanel
{
    private const string Template = "UI/Debug/Panel";

    private bool _listsAll;

    public event Action<bool>? VisibilityChanged;

    /// Told when options should be read again.
    public event Action? OptionsChanged;

    public bool IsOffered { get; private set; } =
#if DEBUG
        true;
#else
        false;
#endif

    public bool IsVisible { get; private set; }

    /// Shows a sign in the corner that opens the panel.
    public bool IsTriggerEnabled { get; private set; }

    /// The sign counts the errors in the log.
    public bool IsErrorNotificationEnabled { get; set; } = true;

    /// Options by category and their order there, whichever set they are of.
    public IReadOnlyList<PanelOption> Options { get; private set; } = [];

    /// Offers the panel with all sets, in every build.
    public void Offer() => IsOffered = _listsAll = true;

    public void Add(ICheatOptions set)
    {
        if (!set.IsEnabled && !_listsAll)
            return;
        Options = [.. Options.Concat(PanelOption.Of(set)).OrderBy(option => option.Category).ThenBy(option => option.Order)];
        if (set is System.ComponentModel.INotifyPropertyChanged live)
            live.PropertyChanged += (_, _) => OptionsChanged?.Invoke();
    }

    /// Puts up the parts of the panel that are seen, and its keys.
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
