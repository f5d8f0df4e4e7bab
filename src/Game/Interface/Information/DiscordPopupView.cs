namespace Korrin.UI;

/// Something shown by the way, with the reason for it.
public abstract class BannerPopupViewModel : PopupViewModelBase
{
    public OfferShowReason Reason { get; set; }
}

/// Invites to where players talk.
public sealed class DiscordPopupViewModel : BannerPopupViewModel
{
    public IActionCommand Close { get; } = new ActionCommand();
    public IActionCommand Join { get; } = new ActionCommand();
}

public sealed class DiscordPopupView : PopupViewBase<DiscordPopupViewModel>
{
    public required Button CloseButton { get; init; }
    public required Button JoinButton { get; init; }

    protected override void OnBind(DiscordPopupViewModel model)
    {
        OnClick(CloseButton, model.Close);
        OnClick(JoinButton, model.Join);
    }
}
