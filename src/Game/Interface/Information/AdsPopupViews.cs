namespace Korrin.UI;

/// Covers the game while an ad runs. The player can leave once the button is visible.
public abstract class AbstractAdsPopupViewModel : PopupViewModelBase
{
    public IActionCommand ShowCloseButton { get; } = new ActionCommand();
    public IActionCommand HideCloseButton { get; } = new ActionCommand();
    public IActionCommand Close { get; } = new ActionCommand();
}

/// Covers the game under an ad that fills the screen.
public sealed class AdsPopupViewModel : AbstractAdsPopupViewModel;

/// The frame of a small ad, which is shown when no full-screen ad is available.
public sealed class MrecAdsPopupViewModel : AbstractAdsPopupViewModel;

public abstract class AbstractAdsPopupView<T> : PopupViewBase<T>
    where T : AbstractAdsPopupViewModel
{
    public required Button CloseButton { get; init; }

    protected override void OnBind(T model)
    {
        OnClick(CloseButton, model.Close);
        Obey(model.ShowCloseButton, () => CloseButton.SceneObject.IsActive = true);
        Obey(model.HideCloseButton, () => CloseButton.SceneObject.IsActive = false);
    }
}

public sealed class AdsPopupView : AbstractAdsPopupView<AdsPopupViewModel>;

public sealed class MrecAdsPopupView : AbstractAdsPopupView<MrecAdsPopupViewModel>;
