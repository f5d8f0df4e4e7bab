/*
 * Mirrors the fight's progress and a visibility flag from the view model onto a fill picture and a
 * root object.
 */
using R3;

namespace Korrin.UI;

/// The progress of the fight in an arena, from 0 to 1.
public sealed class ArenaProgressViewModel : PopupViewModelBase
{
    public ReactiveProperty<float> Progress { get; } = new();
    public ReactiveProperty<bool> IsPopupEnabled { get; } = new();
}

public sealed class ArenaProgressView : PopupViewBase<ArenaProgressViewModel>
{
    public required Picture ProgressSlider { get; init; }
    public required SceneObject RootPopup { get; init; }

    protected override void OnBind(ArenaProgressViewModel model)
    {
        Follow(model.Progress, progress => ProgressSlider.Fill = progress);
        // Hides only the root object inside the popup; the binding stays, so the fill keeps
        // following the progress.
        Follow(model.IsPopupEnabled, isEnabled => RootPopup.IsActive = isEnabled);
    }
}
