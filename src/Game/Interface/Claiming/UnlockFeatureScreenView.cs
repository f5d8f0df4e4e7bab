/*
 * Announces a feature with a picture and three texts. The window's owner fills the model and
 * listens to Close; OnBind ties each property to one widget and the button's click to Close. The
 * view itself changes nothing in the model, so what follows a press is up to the listeners of
 * Close.
 */
using R3;

namespace Korrin.UI;

/// Announces a new feature of the game. All texts are terms.
public sealed class UnlockFeatureScreenViewModel : ScreenViewModelBase
{
    /// <summary>
    /// Null until the owner sets it; the view hands null on to the picture as it is.
    /// </summary>
    public ReactiveProperty<Sprite?> BodyIcon { get; } = new();
    public ReactiveProperty<string> LocalizedHeaderTextKey { get; } = new("");
    public ReactiveProperty<string> LocalizedBodyTextKey { get; } = new("");
    public ReactiveProperty<string> LocalizedBottomTextKey { get; } = new("");
    public IActionCommand Close { get; } = new ActionCommand();
}

public sealed class UnlockFeatureScreenView : ScreenViewBase<UnlockFeatureScreenViewModel>
{
    public required Button Button { get; init; }
    public required Picture BodyImage { get; init; }
    public required LocalizedLabel HeaderText { get; init; }
    public required LocalizedLabel BodyText { get; init; }
    public required LocalizedLabel BottomText { get; init; }

    protected override void OnBind(UnlockFeatureScreenViewModel model)
    {
        Follow(model.BodyIcon, icon => BodyImage.Sprite = icon);
        Follow(model.LocalizedHeaderTextKey, text => HeaderText.SetTermOrRawText(text));
        Follow(model.LocalizedBodyTextKey, text => BodyText.SetTermOrRawText(text));
        Follow(model.LocalizedBottomTextKey, text => BottomText.SetTermOrRawText(text));
        OnClick(Button, model.Close);
    }
}
