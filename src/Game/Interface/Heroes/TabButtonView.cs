namespace Korrin.UI;

/// One page of a window: its button, and the objects that are shown while it is open.
public sealed class TabButtonView : SceneComponent
{
    private bool _hasUpdates;

    public event Action<TabButtonView>? Selected;

    public TabType Type { get; init; }
    public required Button Button { get; init; }
    public required TabFace Face { get; init; }
    public required SceneObject NewUpdatesLabel { get; init; }
    public List<SceneObject> ChildViews { get; init; } = [];

    public bool IsSelected => Face.IsOpen;

    public void SetSelected(bool isSelected)
    {
        Face.IsOpen = isSelected;
        foreach (var view in ChildViews)
            view.IsActive = isSelected;
        ShowBadge();
    }

    public void SetUpgradeIndicatorEnable(bool isEnabled)
    {
        _hasUpdates = isEnabled;
        ShowBadge();
    }

    protected override void OnCreated() => Button.Clicked += () => Selected?.Invoke(this);

    /// The badge is hidden while the page is open: the player sees the news on the page itself.
    private void ShowBadge() => NewUpdatesLabel.IsActive = _hasUpdates && !IsSelected;
}
