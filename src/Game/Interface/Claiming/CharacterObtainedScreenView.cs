/*
 * Connects the greeting window of a new hero to its data: the view shows the model's preview and
 * ties its button to the Close command. CharacterId is a plain property, so changing it notifies
 * nobody.
 */
namespace Korrin.UI;

/// The window that greets a new hero.
public sealed class CharacterObtainedScreenViewModel : PopupViewModelBase
{
    /// Set before it is shown.
    public string CharacterId { get; set; } = "";
    public PreviewCharacterViewModel Preview { get; } = new();
    public IActionCommand Close { get; } = new ActionCommand();
}

public sealed class CharacterObtainedScreenView : PopupViewBase<CharacterObtainedScreenViewModel>
{
    public required PreviewCharacterView Hero { get; init; }
    public required Button NextButton { get; init; }

    protected override void OnBind(CharacterObtainedScreenViewModel model)
    {
        Show(Hero, model.Preview);
        OnClick(NextButton, model.Close);
    }
}
