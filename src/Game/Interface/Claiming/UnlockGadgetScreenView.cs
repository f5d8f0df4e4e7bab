/*
 * Announces a gadget and names the hero who carries it. OnBind ties the model to the widgets, and
 * Introduce gives the window one of two forms, by whether the player has won that hero. The main
 * button runs Close in both forms; the second one runs Later and shows only for a won hero.
 * Introduce changes the main button's keys, so OnPrepared has to read them before the first
 * binding.
 */
using R3;

namespace Korrin.UI;

/// Announces a new gadget. Name and description are terms.
public sealed class UnlockGadgetScreenViewModel : ScreenViewModelBase
{
    public string GadgetId { get; set; } = "";
    public ReactiveProperty<Sprite?> GadgetIcon { get; } = new();
    public ReactiveProperty<string> GadgetName { get; } = new("");
    public ReactiveProperty<string> DescriptionKey { get; } = new("");

    /// The hero who carries it, and whether the player has won them.
    public ReactiveProperty<(string Name, bool IsWon)> Carrier { get; } = new(("", true));
    public IActionCommand Close { get; } = new ActionCommand();
    public IActionCommand Later { get; } = new ActionCommand();
}

public sealed class UnlockGadgetScreenView : ScreenViewBase<UnlockGadgetScreenViewModel>
{
    private const string Parameter = "Param1";
    /// <summary>
    /// The main button's own keys, from which Introduce builds each set. Building on the button's
    /// current keys instead would keep the second button's keys after a change back to a won hero.
    /// </summary>
    private IReadOnlyList<Key> _keys = [];

    public required Button Button { get; init; }
    public required Button LaterButton { get; init; }
    public required Picture Icon { get; init; }
    public required LocalizedLabel Name { get; init; }
    public required LocalizedLabel Description { get; init; }
    public required LocalizedLabel Carrier { get; init; }
    public required LocalizedLabel Kept { get; init; }

    protected override void OnPrepared() => _keys = Button.Get<KeyClick>().Keys;

    protected override void OnBind(UnlockGadgetScreenViewModel model)
    {
        Follow(model.GadgetIcon, icon => Icon.Sprite = icon);
        Follow(model.GadgetName, name => Name.SetTermOrRawText(name));
        Follow(model.DescriptionKey, text => Description.SetTermOrRawText(text));
        Follow(model.Carrier, carrier => Introduce(Texts.Get(carrier.Name), carrier.IsWon));
        OnClick(Button, model.Close);
        OnClick(LaterButton, model.Later);
    }

    /// A gadget whose hero is not there yet leads nowhere: then there is only one button, and any key presses it.
    private void Introduce(string hero, bool isWon)
    {
        Carrier.SetParameter(Parameter, hero);
        Kept.SetParameter(Parameter, hero);
        Kept.SceneObject.IsActive = !isWon;
        Button.Get<ButtonFace>().Text = isWon ? "gift/Look" : "gift/Thanks";
        LaterButton.SceneObject.IsActive = isWon;
        // With _keys [A] and the second button's keys [B], a won hero gives [A] and one not yet
        // won gives [A, B].
        Button.Get<KeyClick>().Keys = isWon ? _keys : [.. _keys, .. LaterButton.Get<KeyClick>().Keys];
    }
}
