using R3;

namespace Korrin.UI;

/// A shape to be drawn with the finger. All points are shares of the drawing area.
public sealed class ShapeTracerPopupViewModel : PopupViewModelBase
{
    public ReactiveProperty<bool> ShowBackground { get; } = new(true);

    /// Whether the game drew the shape for the player.
    public ReactiveProperty<bool> IsHelped { get; } = new();
    public IActionCommand Leave { get; } = new ActionCommand();

    /// Opens the settings: the usual settings button is hidden.
    public IActionCommand Pause { get; } = new ActionCommand();
    public ShapeTraceViewModel Shape { get; } = new();
    public ShapeTracerTutorialViewModel ShapeTracerTutorial { get; } = new();
}

public sealed class ShapeTracerPopupView : PopupViewBase<ShapeTracerPopupViewModel>
{
    public required SceneObject Background { get; init; }
    public required SceneObject Helped { get; init; }
    public required Button LeaveButton { get; init; }
    public required ShapeTraceView ShapeTraceView { get; init; }
    public required ShapeTracerTutorialView ShapeTracerTutorialView { get; init; }

    protected override void OnBind(ShapeTracerPopupViewModel model)
    {
        Follow(model.ShowBackground, isShown => Background.IsActive = isShown);
        Follow(model.IsHelped, isHelped => Helped.IsActive = isHelped);
        OnClick(LeaveButton, model.Leave);
        Show(ShapeTraceView, model.Shape);
        Show(ShapeTracerTutorialView, model.ShapeTracerTutorial);
    }

    protected override void OnFrame()
    {
        if (!Input.IsPressed(Key.PadStart) || !LeaveButton.Get<UiBox>().IsInFront)
            return;
        Input.Take(Key.PadStart); // otherwise the same press would close the settings again
        ViewModel?.Pause.Execute();
    }
}
