using R3;

namespace Korrin.UI;

/// How the player has got an outfit, or could get it.
public enum CharacterSkinCellType
{
    Obtained,

    /// The player does not have the outfit yet, and can take it for free.
    Get,
    Cash,
    Ad,
    Goal,
    Shop,
    EventMission,
    DailyReward,
    CompositeGoal,
}

/// The outfits of one hero.
public sealed class SkinsSelectViewModel : ComponentViewModelBase
{
    public ReactiveList<SkinCellViewModel> Skins { get; } = new();
}

public sealed class SkinCellViewModel : ComponentViewModelBase
{
    public ReactiveProperty<string> SkinId { get; } = new("");
    public ReactiveProperty<CharacterSkinCellType> CellType { get; } = new();

    /// True when the hero wears the outfit.
    public ReactiveProperty<bool> IsSelected { get; } = new();
    public ReactiveProperty<Sprite?> Icon { get; } = new();

    /// What it costs, how far a goal is, or where it is to be had.
    public ReactiveProperty<string> Price { get; } = new("");
    public ReactiveProperty<bool> CanPay { get; } = new(true);

    /// The icon of what has to be done for it.
    public string? GoalIcon { get; set; }

    /// A term: the goal that brings the outfit.
    public ReactiveProperty<string?> GoalDescriptionKey { get; } = new();
    public int GoalCount { get; set; }
    public ProcessingButtonViewModel WatchAdButton { get; } = new();
    public INotifyCommand<SkinCellViewModel> TryGetSkin { get; } = new NotifyCommand<SkinCellViewModel>();

    /// True while the player is asked whether to buy the outfit: the hero wears it until then.
    public ReactiveProperty<bool> IsTriedOn { get; } = new();
}
