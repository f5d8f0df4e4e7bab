using System.Globalization;
using R3;

namespace Korrin.UI;

/// An outfit that can be bought now, or that the player has been given.
public sealed class UnlockSkinScreenViewModel : ScreenViewModelBase
{
    public string SkinId { get; set; } = "";

    /// The number in the description: how much the goal asked for.
    public int DescriptionCount { get; set; }
    public ReactiveProperty<Sprite?> SkinIcon { get; } = new();

    /// A term.
    public ReactiveProperty<string> SkinName { get; } = new("");

    /// The pet that belongs to the outfit, if there is one.
    public ReactiveProperty<Sprite?> PetIcon { get; } = new();

    /// A term; null hides the line.
    public ReactiveProperty<string?> DescriptionKey { get; } = new();

    /// The name of the hero who can wear the outfit; a term.
    public ReactiveProperty<string> Wearer { get; } = new("");
    public IActionCommand Close { get; } = new ActionCommand();
    public IActionCommand Later { get; } = new ActionCommand();
}

public sealed class UnlockSkinScreenView : ScreenViewBase<UnlockSkinScreenViewModel>
{
    private const string Parameter = "Param1";

    public required Button Button { get; init; }
    public required Button LaterButton { get; init; }
    public required Picture Icon { get; init; }
    public required LocalizedLabel SkinName { get; init; }
    public required LocalizedLabel Wearer { get; init; }
    public required Picture PetIcon { get; init; }
    public required SceneObject DescriptionWrapper { get; init; }
    public required LocalizedLabel Description { get; init; }

    protected override void OnBind(UnlockSkinScreenViewModel model)
    {
        Follow(model.SkinIcon, icon => Icon.Sprite = icon);
        Follow(model.SkinName, term => SkinName.SetTermOrRawText(term));
        Follow(model.Wearer, term => Wearer.SetParameter(Parameter, Texts.Get(term)));
        Follow(
            model.PetIcon,
            icon =>
            {
                PetIcon.Sprite = icon;
                PetIcon.SceneObject.IsActive = icon is not null;
            }
        );
        Follow(
            model.DescriptionKey,
            key =>
            {
                DescriptionWrapper.IsActive = !string.IsNullOrEmpty(key);
                if (string.IsNullOrEmpty(key))
                    return;
                var count = model.DescriptionCount.ToString(CultureInfo.InvariantCulture);
                Description.SetParameter(Parameter, Texts.Get(key).Replace($"{{[{Parameter}]}}", count, StringComparison.Ordinal));
                Description.SetTermOrRawText("gift/Done");
            }
        );
        OnClick(Button, model.Close);
        OnClick(LaterButton, model.Later);
    }
}
