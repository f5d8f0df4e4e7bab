using R3;

namespace Korrin.UI;

/// What lies over the world while the player cooks there: the way out, and what to do next.
public sealed class PotionMakingPopupViewModel : PopupViewModelBase
{
    public IActionCommand Cancel { get; } = new ActionCommand();

    /// Begins a new pot.
    public IActionCommand Again { get; } = new ActionCommand();

    /// Something that does not belong there is in the pot: only a new one helps.
    public ReactiveProperty<bool> IsSpoilt { get; } = new();
}

public sealed class PotionMakingPopupView : PopupViewBase<PotionMakingPopupViewModel>
{
    private const string PickTerm = "soup/Pick";
    private const string SpoiltTerm = "soup/Spoilt";

    public required Button CancelButton { get; init; }
    public required Button AgainButton { get; init; }
    public required LocalizedLabel Hint { get; init; }

    protected override void OnBind(PotionMakingPopupViewModel model)
    {
        OnClick(CancelButton, model.Cancel);
        OnClick(AgainButton, model.Again);
        Follow(
            model.IsSpoilt,
            isSpoilt =>
            {
                Hint.Term = isSpoilt ? SpoiltTerm : PickTerm;
                AgainButton.SceneObject.IsActive = isSpoilt;
            }
        );
    }
}
