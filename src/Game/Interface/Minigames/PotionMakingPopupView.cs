using R3;

namespace Korrin.UI;

/// The controls for cooking in the world: the way out, and what to do next.
public sealed class PotionMakingPopupViewModel : PopupViewModelBase
{
    public IActionCommand Cancel { get; } = new ActionCommand();

    /// Begins with an empty pot.
    public IActionCommand Again { get; } = new ActionCommand();

    /// True when a wrong ingredient is in the pot: then the player has to begin again.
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
