using R3;

namespace Korrin.UI;

/// A hero has got something to carry. Name and description are terms.
public sealed class UnlockGadgetScreenViewModel : ScreenViewModelBase
{
    public string GadgetId { get; set; } = "";
    public ReactiveProperty<Sprite?> GadgetIcon { get; } = new();
    public ReactiveProperty<string> GadgetName { get; } = new("");
    public ReactiveProperty<string> DescriptionKey { get; } = new("");
    public IActionCommand Close { get; } = new ActionCommand();
    public IActionCommand Later { get; } = new ActionCommand();
}

public sealed class UnlockGadgetScreenView : ScreenViewBase<UnlockGadgetScreenViewModel>
{
    public required Button Button { get; init; }
    public required Button LaterButton { get; init; }
    public required Picture Icon { get; init; }
    public required LocalizedLabel Name { get; init; }
    public required LocalizedLabel Description { get; init; }

    protected override void OnBind(UnlockGadgetScreenViewModel model)
    {
        Follow(model.GadgetIcon, icon => Icon.Sprite = icon);
        Follow(model.GadgetName, name => Name.SetTermOrRawText(name));
        Follow(model.DescriptionKey, text => Description.SetTermOrRawText(text));
        OnClick(Button, model.Close);
        OnClick(LaterButton, model.Later);
    }
}
