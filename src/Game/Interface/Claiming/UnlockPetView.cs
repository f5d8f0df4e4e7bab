/*
 * Announces a pet with its icon and name. OnBind ties the model to the widgets; Close and CanClose
 * come from LastingGiftViewModel, and the button runs Close.
 */
using R3;

namespace Korrin.UI;

/// Announces a new pet. The name is a term.
public sealed class UnlockPetViewModel : LastingGiftViewModel
{
    public ReactiveProperty<string> PetId { get; } = new("");
    public ReactiveProperty<Sprite?> PetIcon { get; } = new();
    public ReactiveProperty<string> PetName { get; } = new("");
}

public sealed class UnlockPetView : PopupViewBase<UnlockPetViewModel>
{
    public required Button Button { get; init; }
    public required Picture PetIcon { get; init; }
    public required LocalizedLabel PetName { get; init; }

    protected override void OnBind(UnlockPetViewModel model)
    {
        Follow(model.PetIcon, icon => PetIcon.Sprite = icon);
        Follow(model.PetName, name => PetName.SetTermOrRawText(name));
        // Hides the button while CanClose is false, so that it can't close the window too early.
        Follow(model.CanClose, canClose => Button.SceneObject.IsActive = canClose);
        OnClick(Button, model.Close);
    }
}
