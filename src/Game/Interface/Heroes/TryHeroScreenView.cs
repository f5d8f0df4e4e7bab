namespace Korrin.UI;

/// Offers a hero whom the player does not have, for a limited time.
public sealed class TryHeroScreenViewModel : ScreenViewModelBase
{
    public string CharacterId { get; set; } = "";
    public ProcessingButtonViewModel WatchAdButton { get; } = new();
    public IActionCommand TryHeroButtonClick { get; } = new ActionCommand();
    public IActionCommand Back { get; } = new ActionCommand();

    /// The player takes the offer and pays for it.
    public IActionCommand CollectTemporaryHero { get; } = new ActionCommand();
    public PreviewCharacterViewModel Hero { get; } = new();
}

public sealed class TryHeroScreenView : ScreenViewBase<TryHeroScreenViewModel>
{
    public required ProcessingButtonView WatchAdProcessingButton { get; init; }
    public required Button TryButton { get; init; }
    public required Button BackButton { get; init; }
    public required PreviewCharacterView HeroView { get; init; }

    protected override void OnBind(TryHeroScreenViewModel model)
    {
        Show(WatchAdProcessingButton, model.WatchAdButton);
        Show(HeroView, model.Hero);
        OnClick(TryButton, model.TryHeroButtonClick);
        OnClick(BackButton, model.Back);
    }
}
