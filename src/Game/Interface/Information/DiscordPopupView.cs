namespace Korrin.UI;

/// A banner with a text that gives its reason.
public abstract class BannerPopupViewModel : PopupViewModelBase
{
    public OfferShowReason Reason { get; set; }
}

/// Invites the player to the game's Discord server.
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
