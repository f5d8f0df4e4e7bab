/*
 * Swaps a button's content for a busy sign while the model's IsProcessing is true. Clicks go to
 * the model, which decides when the button is busy.
 */
using R3;

namespace Korrin.UI;

/// A button that can show that it is busy.
public sealed class ProcessingButtonViewModel : ComponentViewModelBase
{
    public ReactiveProperty<bool> IsProcessing { get; } = new();
    public ReactiveProperty<Transform?> ViewTransform { get; } = new();
    public IActionCommand Click { get; } = new ActionCommand();
}

public sealed class ProcessingButtonView : ComponentViewBase<ProcessingButtonViewModel>
{
    public Button? Button { get; init; }

    /// Hidden while the button is busy; null if nothing is hidden.
    public SceneObject? ButtonContentRoot { get; init; }
    public required SceneObject ProcessingRoot { get; init; }

    public bool IsProcessing
    {
        set
        {
            if (ButtonContentRoot is not null)
                ButtonContentRoot.IsActive = !value;
            ProcessingRoot.IsActive = value;
        }
    }

    protected override void OnBind(ProcessingButtonViewModel model)
    {
        Follow(model.IsProcessing, isBusy => IsProcessing = isBusy);
        // The model gets the transform even if there is no Button to click.
        model.ViewTransform.Value = Transform;
        if (Button is not null)
            OnClick(Button, model.Click);
    }

    /// <summary>
    /// Resets only what is shown; the model's IsProcessing keeps its value.
    /// </summary>
    protected override void OnDisabled() => IsProcessing = false;
}
