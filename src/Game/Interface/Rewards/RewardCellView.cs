/*
 * Gives the logbook's cells and the daily gifts their common base: a model with a reward's content
 * and state, and a view that shows it. State decides the wrappers, the tint and the pulse, and
 * also which command a click executes. The view never changes State itself; it only shows what the
 * model holds after the command. Disabling stops the pulse, and enabling shows amount and state
 * again, which restarts it. A subclass that resizes the card or the picture has to call
 * PlaceFigure afterwards, as DailyRewardView does.
 */
using System.Globalization;
using Korrin.Visuals;
using R3;

namespace Korrin.UI;

/// <summary>
/// Unavailable is the first member, so a new cell is locked until its State is set.
/// </summary>
public enum RewardCellState
{
    Unavailable,

    /// The next daily gift, which can be taken from tomorrow on.
    NextDay,
    Available,
    Collected,
}

/// One reward among several: its content, and whether it can be taken.
public abstract class RewardCellViewModel : ComponentViewModelBase
{
    public ReactiveProperty<RewardCellState> State { get; } = new();
    public ReactiveProperty<Sprite?> RewardBg { get; } = new();
    public ReactiveProperty<Sprite?> RewardImage { get; } = new();

    /// The picture's scale.
    public ReactiveProperty<float> RewardScale { get; } = new(1);

    /// The amount; 0 for rewards without one.
    public ReactiveProperty<int> RewardAmount { get; } = new();

    /// A term.
    public ReactiveProperty<string> RewardLabel { get; } = new("");

    /// The number of the day, or of the page.
    public ReactiveProperty<int> Number { get; } = new();
    public ReactiveProperty<bool> IsHighlighted { get; } = new();
    public IActionCommand ObtainReward { get; } = new ActionCommand();
    public IActionCommand AskTooEarly { get; } = new ActionCommand();
}

public abstract class RewardCellView<T> : ComponentViewBase<T>
    where T : RewardCellViewModel
{
    private const float PulseSeconds = 1;

    /// The height of the label's band, and the width of a figure over that of the card.
    private const float Band = 44;
    private const float FigureWidth = 1.12f;
    private static readonly Color Later = new(0.55f, 0.58f, 0.72f);
    private Tween _pulse;

    /// The place of other pictures, while a figure is shown.
    private (Vector2 Size, Vector2 Offset)? _usual;

    public required Button CollectButton { get; init; }
    public required Picture RewardBg { get; init; }
    public required Picture RewardImage { get; init; }
    public required LocalizedLabel RewardLabel { get; init; }
    public required Label RewardAmount { get; init; }
    public required Label Number { get; init; }
    public required IReadOnlyList<SceneObject> CollectWrapper { get; init; }
    public required SceneObject CompleteWrapper { get; init; }
    public required SceneObject HighlightWrapper { get; init; }

    protected override void OnBind(T model)
    {
        Follow(model.RewardBg, sprite => RewardBg.Sprite = sprite);
        Follow(
            model.RewardImage,
            sprite =>
            {
                RewardImage.Sprite = sprite;
                PlaceFigure();
            }
        );
        Follow(model.RewardScale, scale => RewardImage.Transform.LocalScale = new(scale));
        Follow(model.RewardLabel, label => RewardLabel.SetTermOrRawText(label));
        Follow(model.RewardAmount, Show);
        Follow(model.Number, number => Number.Text = number.ToString(CultureInfo.InvariantCulture));
        Follow(model.IsHighlighted, isHighlighted => HighlightWrapper.IsActive = isHighlighted);
        // This picks the overload for RewardCellState, which is virtual, so a subclass's override
        // runs here too. The amount above goes to the private overload for int.
        Follow(model.State, Show);
        OnClick(
            CollectButton,
            () =>
            {
                // The state is read at the click, not at binding. NextDay and Collected match
                // neither branch, so a click on them does nothing.
                if (model.State.Value == RewardCellState.Available)
                    model.ObtainReward.Execute();
                else if (model.State.Value == RewardCellState.Unavailable)
                    model.AskTooEarly.Execute();
            }
        );
    }

    protected override void OnDisabled() => StopPulse();

    protected override void OnEnabled()
    {
        // The view can be enabled while it has no model; there is nothing to show then.
        if (ViewModel is not { } model)
            return;
        Show(model.RewardAmount.Value); // the language may have changed
        Show(model.State.Value);
    }

    private void Show(int amount)
    {
        RewardLabel.SetParameter("Param1", amount.ToString(CultureInfo.InvariantCulture));
        RewardAmount.Text = Texts.Number(amount);
        RewardAmount.SceneObject.IsActive = amount > 0;
    }

    /// A figure stands on the label's band, and the card's edges cut it. Other pictures keep their place.
    protected void PlaceFigure()
    {
        var box = RewardImage.Box;
        if (!Portraits.Has(RewardImage.Sprite))
        {
            // When another picture follows a figure, the saved place is restored once and then
            // forgotten, so that the next figure saves the place that is valid by then.
            if (_usual is { } usual)
                (box.Size, box.Offset) = usual;
            _usual = null;
            return;
        }
        // Saved only when a figure replaces another picture. A further call with a figure would
        // otherwise save the figure's own box as the usual place.
        _usual ??= (box.Size, box.Offset);
        var card = Get<UiBox>().Size;
        var size = card.X * FigureWidth;
        // On a card of 310 by 440 the figure is a square of 347.2, and its offset is 44 + (347.2 -
        // 440) / 2 = -2.4. Its lower edge is then at -176, which is 44 above the card's at -220.
        box.Size = new(size);
        box.Offset = new(0, Band + (size - card.Y) / 2);
    }

    protected void StopPulse()
    {
        _pulse.Stop();
        // The stopped tween leaves the card at the scale it had reached, up to 1.05, so the scale
        // is reset here.
        Transform.LocalScale = Vector3.One;
    }

    protected virtual void Show(RewardCellState state)
    {
        CollectWrapper.SetActive(state == RewardCellState.Available);
        CompleteWrapper.IsActive = state == RewardCellState.Collected;
        RewardBg.Color = RewardImage.Color = state is RewardCellState.Available or RewardCellState.Collected ? Color.White : Later;
        StopPulse();
        // A cell that is not active in the scene starts no pulse; OnEnabled calls Show again and
        // starts it then.
        if (state == RewardCellState.Available && SceneObject.IsActiveInScene)
            _pulse = Tween
                .InTurn(Tween.Scale(Transform, new(1.05f), PulseSeconds), Tween.Scale(Transform, Vector3.One, PulseSeconds))
                .Repeat()
                .InRealTime();
    }
}
