using System.Globalization;
using R3;

namespace Korrin.UI;

/// A reward of the logbook that the player has just taken. The next ones follow in the same window.
public sealed class BattlePassCollectRewardViewModel : PopupViewModelBase
{
    /// The next page on this side with a reward to take; -1 when there is none.
    public int RewardLevel { get; set; } = -1;
    public ReactiveProperty<RewardViewType> Type { get; } = new();

    /// The id of the hero, gadget, skill or outfit.
    public ReactiveProperty<string> Id { get; } = new("");

    /// The logbook's emblem.
    public ReactiveProperty<Sprite?> DistrictIcon { get; } = new();

    /// The page with the reward.
    public ReactiveProperty<int> Page { get; } = new();

    /// Terms.
    public ReactiveProperty<string> TitleText { get; } = new("");
    public ReactiveProperty<string> Description { get; } = new("");

    /// The amount; 0 for rewards without one.
    public ReactiveProperty<int> CashAmount { get; } = new();
    public ReactiveProperty<Sprite?> IconImage { get; } = new();
    public ReactiveList<SkillComboViewModel> ComboViewModels { get; } = new();
    public ReactiveList<ContentItemViewModel> Due { get; } = new();

    /// Puts on a reward that can be worn, and opens its hero's page.
    public IActionCommand Equip { get; } = new ActionCommand();

    /// Takes the next reward.
    public IActionCommand TryGet { get; } = new ActionCommand();
    public IActionCommand Close { get; } = new ActionCommand();
}

public sealed class BattlePassCollectRewardView : PopupViewBase<BattlePassCollectRewardViewModel>
{
    public required LocalizedLabel Title { get; init; }
    public required LocalizedLabel Description { get; init; }
    public required Picture DistrictIcon { get; init; }
    public required Label From { get; init; }
    public required Label CashAmount { get; init; }
    public required Picture Icon { get; init; }
    public required Button EquipButton { get; init; }
    public required ButtonFace EquipFace { get; init; }
    public required Button NextButton { get; init; }
    public required ButtonFace NextFace { get; init; }
    public required Button ExitButton { get; init; }
    public required Label More { get; init; }
    public required Transform DueParent { get; init; }
    public required Transform CombosParent { get; init; }

    protected override void OnBind(BattlePassCollectRewardViewModel model)
    {
        Follow(
            model.Type,
            type =>
            {
                var isSomebodys = EquipButton.SceneObject.IsActive =
                    type is RewardViewType.Skin or RewardViewType.Character or RewardViewType.Gadget;
                // The button that most players press next has the bright colour.
                NextFace.Ink = isSomebodys ? Theme.Raised : null;
                NextFace.Action = isSomebodys ? "Learn" : "Accept";
                NextButton.Get<KeyClick>().Keys = isSomebodys ? [Key.F, Key.PadWest] : [Key.F, Key.PadWest, Key.E, Key.PadSouth];
                EquipFace.Text = type switch
                {
                    RewardViewType.Skin => "won/Wear",
                    RewardViewType.Gadget => "won/Carry",
                    _ => "won/Meet",
                };
            }
        );
        Follow(model.DistrictIcon, emblem => DistrictIcon.Sprite = emblem);
        Follow(model.Page, TurnTo);
        Follow(model.TitleText, term => Title.SetTermOrRawText(term));
        Follow(model.Description, term => Description.SetTermOrRawText(term));
        Follow(
            model.CashAmount,
            amount =>
            {
                CashAmount.Text = amount > 0 ? Texts.Get(model.TitleText.Value) : "";
                if (amount > 0)
                    Title.SetTermOrRawText(Texts.Number(amount));
            }
        );
        Follow(model.IconImage, icon => Icon.Sprite = icon);
        ShowEach(model.ComboViewModels, CombosParent);
        ShowEach(model.Due, DueParent, useDi: true);
        Follow(model.Due, _ => Count(model), _ => Count(model));
        Count(model);
        OnClick(EquipButton, model.Equip);
        OnClick(NextButton, model.TryGet);
        OnClick(ExitButton, model.Close);
    }

    private void TurnTo(int page)
    {
        From.Text = string.Format(CultureInfo.InvariantCulture, Texts.Get("won/Outfit"), page);
        Get<FocusStart>().BeginAgain();
    }

    private void Count(BattlePassCollectRewardViewModel model)
    {
        var isLast = model.Due.Count == 0;
        More.Text = isLast ? "" : string.Format(CultureInfo.InvariantCulture, Texts.Get("won/Waiting"), model.Due.Count);
        NextFace.Text = isLast ? "gift/Thanks" : "won/Next";
    }
}
