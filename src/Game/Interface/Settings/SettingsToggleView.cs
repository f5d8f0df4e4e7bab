using R3;

namespace Korrin.UI;

public sealed class SettingsToggleViewModel : ComponentViewModelBase
{
    public ReactiveProperty<bool> IsEnable { get; } = new();
    public IActionCommand Click { get; } = new ActionCommand();
}

/// Shows whether something is on, and asks for the other. Without a button it only shows.
public sealed class SettingsToggleView : ComponentViewBase<SettingsToggleViewModel>
{
    public Button? Triggers { get; init; }
    public SwitchFace? Switch { get; init; }

    /// Shown instead of a switch, or beside it.
    public SceneObject? OnState { get; init; }
    public SceneObject? OffState { get; init; }

    protected override void OnBind(SettingsToggleViewModel model)
    {
        Follow(
            model.IsEnable,
            isOn =>
            {
                Switch?.Value = isOn;
                OnState?.IsActive = isOn;
                OffState?.IsActive = !isOn;
            }
        );
        if (Triggers is not null)
            OnClick(Triggers, model.Click);
    }
}
