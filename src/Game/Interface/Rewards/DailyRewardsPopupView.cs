using System.Globalization;
using R3;

namespace Korrin.UI;

/// Whether the game or the player opened the window.
public enum OpeningReasonType
{
    Auto,
    Manual,
}

/// A gift for each day on which the player starts the game.
public sealed class DailyRewardsPopupViewModel : PopupViewModelBase
{
    public OpeningReasonType OpeningReason { get; set; }

    /// The round of gifts to show. Set it before showing.
    public ReactiveProperty<string> SelectedDailyRewardSet { get; } = new(DailyRewardSequenceId.Weekly.ToString()!);
    public IActionCommand Close { get; } = new ActionCommand();

    /// Takes today's gift.
    public IActionCommand ClaimReward { get; } = new ActionCommand();
    public ReactiveProperty<bool> IsCollectButtonActive { get; } = new();
    public ReactiveList<DailyRewardViewModel> Items { get; } = new();

    public ReactiveProperty<Sprite?> BackgroundSprite { get; } = new();
    public ReactiveProperty<Color> RewardWrapperColor { get; } = new();
    public ReactiveProperty<Sprite?> ButtonSprite { get; } = new();

    /// The time until the next gift; null when a gift is ready or none is left.
    public ReactiveProperty<TimeSpan?> TimeLeft { get; } = new();
}

public sealed class DailyRewardViewModel : RewardCellViewModel
{
    /// The border of a special day's card; null for others.
    public ReactiveProperty<Sprite?> HighlightedBorder { get; } = new();

    /// The term of a short note, such as that the gift is free or that a hero joins. Most days have none.
    public ReactiveProperty<string> Note { get; } = new("");

    /// A hero who shows the skill of this day.
    public ReactiveProperty<Sprite?> SkillPreview { get; } = new();
}

public sealed class DailyRewardView : RewardCellView<DailyRewardViewModel>
{
    private const float TodaysThing = 250;
    private const float ThingOfOthers = 130;
    private const float TodaysAmount = 72;
    private const float AmountOfOthers = 34;
    private static readonly Vector2 Today = new(310, 440);
    private static readonly Vector2 OtherDay = new(196, 300);

    public required Picture HighlightedBorder { get; init; }
    public required SceneObject Note { get; init; }
    public required LocalizedLabel NoteText { get; init; }

    public bool IsToday => ViewModel?.State.Value is RewardCellState.Available or RewardCellState.NextDay;

    protected override void OnBind(DailyRewardViewModel model)
    {
        base.OnBind(model);
        Follow(model.SkillPreview, film => RewardImage.Sprite = film ?? model.RewardImage.Value);
        Follow(
            model.HighlightedBorder,
            border =>
            {
                HighlightedBorder.SceneObject.IsActive = border is not null;
                HighlightedBorder.Sprite = border;
            }
        );
        Follow(
            model.Note,
            term =>
            {
                Note.IsActive = term.Length > 0;
                NoteText.SetTermOrRawText(term);
            }
        );
    }

    /// Today's card is larger; the button below it pulses instead of the card.
    protected override void Show(RewardCellState state)
    {
        base.Show(state);
        StopPulse();
        Get<UiBox>().Size = IsToday ? Today : OtherDay;
        var thing = RewardImage.Get<UiBox>();
        thing.Size = new(IsToday ? TodaysThing : ThingOfOthers);
        thing.Offset = new(0, IsToday ? 50 : 30);
        PlaceFigure();
        RewardAmount.FontSize = IsToday ? TodaysAmount : AmountOfOthers;
    }
}

public sealed class DailyRewardsPopupView : PopupViewBase<DailyRewardsPopupViewModel>
{
    private const float BeatSeconds = 0.1f;
    private const float CalmSeconds = 1;

    /// The cards are slanted: places above and below a card's middle are shifted sideways.
    private static readonly Vector2 BelowCard = new(-48, -312);
    private static readonly Vector2 AboveCard = new(60, 232);

    /// The greatest distance of the button from the middle of the window, so that it stays inside.
    private const float Farthest = 640;

    private Tween _pulse;

    public required Button CloseButton { get; init; }
    public required Button ClaimButton { get; init; }
    public required Picture Background { get; init; }
    public required Slab RewardWrapper { get; init; }
    public required UiBox Glow { get; init; }

    /// The sign that marks today's card.
    public required UiBox Today { get; init; }
    public required UiBox MemberListParent { get; init; }
    public required SceneObject Waiting { get; init; }

    /// Its term has two parameters: hours and minutes.
    public required LocalizedLabel TimeLeft { get; init; }

    /// A light that runs over the button.
    public required BlinkAnimation Blink { get; init; }

    protected override void OnBind(DailyRewardsPopupViewModel model)
    {
        ShowEach(model.Items, MemberListParent.Transform, useDi: true);
        Follow(model.BackgroundSprite, sprite => Background.Sprite = sprite);
        Follow(model.RewardWrapperColor, color => RewardWrapper.Color = color);
        Follow(model.ButtonSprite, sprite => ClaimButton.Get<ButtonFace>().Ground = sprite);
        Follow(
            model.IsCollectButtonActive,
            canTake =>
            {
                ClaimButton.SceneObject.IsActive = Glow.SceneObject.IsActive = Today.SceneObject.IsActive = canTake;
                _pulse.Stop();
                if (!canTake)
                    return;
                Blink.PlayStartAnimation();
                Blink.PlayLoopAnimation();
                _pulse = Tween
                    .InTurn(Beat(1.1f, BeatSeconds), Beat(1.05f, BeatSeconds), Beat(1.1f, BeatSeconds), Beat(1, CalmSeconds))
                    .Repeat()
                    .InRealTime()
                    .TiedTo(Transform);
            }
        );
        Follow(
            model.TimeLeft,
            time =>
            {
                Waiting.IsActive = time is not null;
                if (time is not { } left)
                    return;
                TimeLeft.SetParameter("Param1", ((int)left.TotalHours).ToString(CultureInfo.InvariantCulture));
                TimeLeft.SetParameter("Param2", left.Minutes.ToString(CultureInfo.InvariantCulture));
            }
        );
        OnClick(ClaimButton, model.ClaimReward);
        OnClick(CloseButton, model.Close);
    }

    private Tween Beat(float size, float seconds) => Tween.Scale(ClaimButton.Transform, new(size), seconds);

    /// Moves the button and the sign to today's card: the cards are laid out again whenever one of them changes its size.
    protected override void OnLateFrame()
    {
        if (MemberListParent.FindAll<DailyRewardView>(In.Children).Find(day => day.IsToday) is not { } today)
            return;
        var middle = MemberListParent.Offset + new Vector2(today.Transform.LocalPosition.X, 0);
        var below = middle + BelowCard;
        ClaimButton.Get<UiBox>().Offset =
            Glow.Offset =
            Waiting.Get<UiBox>().Offset =
                below with
                {
                    X = Math.Clamp(below.X, -Farthest, Farthest),
                };
        Today.Offset = middle + AboveCard;
    }
}
