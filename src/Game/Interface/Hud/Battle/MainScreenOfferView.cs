/*
 * Shows or hides the offer button, with a time text that comes ready-made from the model. The view
 * calculates nothing: it copies IsActive and TimeLeft as they change and passes a click on as
 * ClickToOffer.
 */
using R3;

namespace Korrin.UI;

/// Announces that a free offer is available again.
public sealed class MainScreenOfferViewModel : ComponentViewModelBase
{
    public ReactiveProperty<bool> IsActive { get; } = new();
    public ReactiveProperty<string> TimeLeft { get; } = new("");
    public IActionCommand ClickToOffer { get; } = new ActionCommand();
}

public sealed class MainScreenOfferView : ComponentViewBase<MainScreenOfferViewModel>
{
    public required ButtonFace Timer { get; init; }
    public required Button OpenOfferButton { get; init; }

    protected override void OnBind(MainScreenOfferViewModel model)
    {
        Follow(model.IsActive, isActive => SceneObject.IsActive = isActive);
        Follow(model.TimeLeft, time => Timer.Text = time);
        OnClick(OpenOfferButton, model.ClickToOffer);
    }
}
