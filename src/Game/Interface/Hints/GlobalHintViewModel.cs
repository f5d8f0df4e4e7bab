using R3;

namespace Korrin.UI;

public sealed class GlobalHintViewModel : ComponentViewModelBase
{
    public ReactiveProperty<string> LabelLocalizationId { get; } = new("");
    public float ShowDuration { get; set; } = 1;
    public float HideDuration { get; set; } = 1;
    public IActionCommand Show { get; } = new ActionCommand();
    public IActionCommand Hide { get; } = new ActionCommand();

    /// The view executes these when it is fully shown, and when it is hidden.
    public IActionCommand OnShowed { get; } = new ActionCommand();
    public IActionCommand OnHidden { get; } = new ActionCommand();
}
