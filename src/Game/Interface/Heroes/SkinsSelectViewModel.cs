using R3;

namespace Korrin.UI;

/// How an outfit is had, or could be.
public enum CharacterSkinCellType
{
    Obtained,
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

    /// It is worn.
    public ReactiveProperty<bool> IsSelected { get; } = new();

    /// Chosen once more, it is worn with another hat.
    public ReactiveProperty<bool> HasHatChoice { get; } = new();
    public ReactiveProperty<Sprite?> Icon { get; } = new();

    /// What it costs, how far a goal is, or where it is to be had.
    public ReactiveProperty<string> Price { get; } = new("");
    public ReactiveProperty<bool> CanPay { get; } = new(true);

    /// The icon of what has to be done for it.
    public string? GoalIcon { get; set; }

    /// A term: what has to be done for it.
    public ReactiveProperty<string?> GoalDescriptionKey { get; } = new();
    public int GoalCount { get; set; }
    public ProcessingButtonViewModel WatchAdButton { get; } = new();
    public INotifyCommand<SkinCellViewModel> TryGetSkin { get; } = new NotifyCommand<SkinCellViewModel>();
}
