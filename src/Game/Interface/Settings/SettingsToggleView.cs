using R3;

namespace Korrin.UI;

public sealed class SettingsToggleViewModel : ComponentViewModelBase
{
    public ReactiveProperty<bool> IsEnable { get; } = new();

    /// False while the setting cannot be changed.
    public ReactiveProperty<bool> CanChange { get; } = new(true);
    public IActionCommand Click { get; } = new ActionCommand();
}

/// Shows whether a setting is on, and switches it on a click. Without a button it only shows the state.
public sealed class SettingsToggleView : ComponentViewBase<SettingsToggleViewModel>
{
    private const float FixedAlpha = 0.4f;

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
        if (Triggers is null)
            return;
        OnClick(Triggers, model.Click);
        Follow(
            model.CanChange,
            canChange =>
            {
                Triggers.IsInteractive = canChange;
                Triggers.Find<UiGroup>()?.Alpha = canChange ? 1 : FixedAlpha;
            }
        );
    }
}
