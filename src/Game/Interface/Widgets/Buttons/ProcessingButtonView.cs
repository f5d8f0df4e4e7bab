using R3;

namespace Korrin.UI;

/// A button that may be busy.
public sealed class ProcessingButtonViewModel : ComponentViewModelBase
{
    public ReactiveProperty<bool> IsProcessing { get; } = new();
    public ReactiveProperty<Transform?> ViewTransform { get; } = new();
    public IActionCommand Click { get; } = new ActionCommand();
}

public sealed class ProcessingButtonView : ComponentViewBase<ProcessingButtonViewModel>
{
    public Button? Button { get; init; }

    /// What gives way to the sign that it is busy, if anything does.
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
        model.ViewTransform.Value = Transform;
        if (Button is not null)
            OnClick(Button, model.Click);
    }

    protected override void OnDisabled() => IsProcessing = false;
}
