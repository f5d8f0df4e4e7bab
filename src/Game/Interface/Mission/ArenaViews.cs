/*
 * Holds the popups between the acts of an arena: the reward with its progress bar, the countdown
 * to the next act, and the notice of a wave. In the reward popup, OnBind fills labels, colours,
 * prizes and buttons from the view model. OnEnabled then plays the latest step on the bar, reading
 * the act count and the prize views that the binding made. ArenaContentView places a prize on the
 * bar and is told by the popup to wait and to arrive. The countdown reacts to each new number with
 * a beat and a sound.
 */
using System.Globalization;
using R3;

namespace Korrin.UI;

/// The reward of an act, and the progress of the whole show.
public sealed class ArenaMissionCompleteViewModel : PopupViewModelBase
{
    /// The number of acts in the whole show. Set it before the count.
    public int ArenaMissionsProgressBarCount { get; set; } = 1;

    /// Whether only the acts are counted. Set it before the count.
    public bool NeedToSkipProgressBar { get; set; }
    public ReactiveProperty<int> RewardAmount { get; } = new();
    public ReactiveProperty<int> MissionCount { get; } = new();
    public ReactiveProperty<Color> MainColor { get; } = new(Theme.Amber);

    /// The colours along the progress bar: only the first and the last one count.
    public ReactiveProperty<Gradient?> SliderFillGradient { get; } = new();

    /// Terms.
    public ReactiveProperty<string> ProgressLabel { get; } = new("");
    public ReactiveProperty<string> RewardLabel { get; } = new("");
    public ReactiveProperty<string> RewardDescription { get; } = new("");
    public ReactiveProperty<Sprite?> RewardSprite { get; } = new();
    public ReactiveList<ArenaContentViewModel> Items { get; } = new();
    public ReactiveProperty<bool> IsContinueEnabled { get; } = new(true);
    public ReactiveProperty<bool> IsLeaveButtonEnabled { get; } = new(true);
    public IActionCommand Continue { get; } = new ActionCommand();
    public IActionCommand Exit { get; } = new ActionCommand();
}

/// A prize on the progress bar.
public sealed class ArenaContentViewModel : ComponentViewModelBase
{
    /// The prize's place on the bar, from 0 to 1.
    public float Share { get; init; }
    /// <summary>
    /// This and the other values of a prize are fixed at creation and read once on binding; a
    /// changed prize needs a new view model.
    /// </summary>
    public Sprite? ContentIcon { get; init; }
    public bool IsCollected { get; init; }
    public Vector2 IconScale { get; init; } = Vector2.One;
    public bool IsFlip { get; init; }
    public Vector2 IconOffset { get; init; }

    /// Degrees, counter-clockwise.
    public float ZRotationAngle { get; init; }
}

public sealed class ArenaMissionCompleteView : PopupViewBase<ArenaMissionCompleteViewModel>
{
    /// Real seconds.
    private const float LookSeconds = 0.5f;
    /// <summary>
    /// Begins after LookSeconds, so the prize arrives about 1.1 seconds after the popup is enabled.
    /// </summary>
    private const float WaySeconds = 0.6f;

    /// Pixels from the middle to each button; one alone stands in the middle.
    private const float ButtonAside = 190;
    private static readonly IReadOnlyList<Key> LeaveKeys = [Key.Escape, Key.PadEast];

    /// <summary>
    /// Kept so that OnDisabled can stop it while the bar is still moving.
    /// </summary>
    private Tween _way;

    public required Label MissionProgressCountText { get; init; }
    public required ValueBar MissionProgressSlider { get; init; }
    public required Transform ContentParent { get; init; }
    public required CountingLabel RewardAmount { get; init; }
    public required LocalizedLabel ProgressLocalized { get; init; }
    public required LocalizedLabel RewardResourceLabelLocalized { get; init; }
    public required LocalizedLabel RewardDescriptionLocalized { get; init; }
    public required Picture RewardImage { get; init; }
    public required Slab HeaderBackgroundImage { get; init; }
    public required Button ContinueButton { get; init; }
    public required Button ExitButton { get; init; }

    protected override void OnBind(ArenaMissionCompleteViewModel model)
    {
        Follow(
            model.RewardAmount,
            amount =>
            {
                RewardAmount.Value = amount;
                // The amount is shown twice: by the counting label, and inside the translated text
                // as its parameter. The invariant culture keeps the digits independent of the
                // player's system settings.
                RewardResourceLabelLocalized.SetParameter("Param1", amount.ToString(CultureInfo.InvariantCulture));
            }
        );
        Follow(model.RewardSprite, sprite => RewardImage.Sprite = sprite);
        Follow(model.RewardLabel, RewardResourceLabelLocalized.SetTermOrRawText);
        Follow(model.RewardDescription, RewardDescriptionLocalized.SetTermOrRawText);
        Follow(model.ProgressLabel, ProgressLocalized.SetTermOrRawText);
        Follow(model.MainColor, Paint);
        Follow(
            model.SliderFillGradient,
            gradient =>
            {
                // The pattern needs at least two keys. A null gradient, or one with a single key,
                // leaves the bar's colours unchanged.
                if (gradient is { Keys: [var first, .., var last] })
                    (MissionProgressSlider.Color, MissionProgressSlider.End) = (first.Color, last.Color);
            }
        );
        Follow(
            model.MissionCount,
            count =>
            {
                // Acts beyond the total have no place on the bar, so it is hidden. With a total of
                // 5, act 5 still shows 5/5, while act 6 shows only 6. The total and the skip flag
                // are plain properties, read only when the count changes.
                var hasWay = !model.NeedToSkipProgressBar && count <= model.ArenaMissionsProgressBarCount;
                MissionProgressCountText.Text = hasWay ? $"{count}/{model.ArenaMissionsProgressBarCount}" : $"{count}";
                MissionProgressSlider.Parts = model.ArenaMissionsProgressBarCount;
                MissionProgressSlider.SceneObject.IsActive = hasWay;
            }
        );
        ShowEach(model.Items, ContentParent);
        // Both flags lead to the same method, because the place and keys of one button depend on
        // whether the other is shown.
        Follow(model.IsContinueEnabled, _ => PlaceButtons(model));
        Follow(model.IsLeaveButtonEnabled, _ => PlaceButtons(model));
        OnClick(ContinueButton, model.Continue);
        OnClick(ExitButton, model.Exit);
    }

    /// The bar starts at the progress before the latest act. Then it moves on and shows the prize for that act, if there is one.
    protected override void OnEnabled()
    {
        // With no act completed there is no step to show, and the share before it would be
        // negative.
        if (ViewModel is not { MissionCount.Value: > 0 } model)
            return;
        // For act 3 of 5 the bar goes from 0.4 to 0.6.
        var before = (model.MissionCount.Value - 1f) / model.ArenaMissionsProgressBarCount;
        var now = (float)model.MissionCount.Value / model.ArenaMissionsProgressBarCount;
        // Compares floats exactly, so a prize is found only if its Share comes from the same float
        // division of act by total. A rounded share would leave the bar moving without a prize.
        var prize = ContentParent.SceneObject.FindAll<ArenaContentView>(In.Children).Find(each => each.ViewModel?.Share == now);
        MissionProgressSlider.Set(before);
        // Takes the collected mark off before the bar moves; Arrive puts it back at the end.
        prize?.Wait();
        // Real time keeps this running while game time stands still, and the tie to this view ends
        // it along with the view.
        _way = Tween
            .InTurn(Tween.Pause(LookSeconds), Tween.Over(WaySeconds, share => MissionProgressSlider.Set(float.Lerp(before, now, share))))
            .InRealTime()
            .TiedTo(this)
            .Then(() => prize?.Arrive());
    }

    protected override void OnDisabled() => _way.Stop();

    /// A single button stands in the middle. After the last act only the exit button is left, and it gets the keys of both.
    private void PlaceButtons(ArenaMissionCompleteViewModel model)
    {
        var (goesOn, leaves) = (model.IsContinueEnabled.Value, model.IsLeaveButtonEnabled.Value);
        ContinueButton.SceneObject.IsActive = goesOn;
        ExitButton.SceneObject.IsActive = leaves;
        // With both shown, continue stands 190 to the right and exit 190 to the left. Only X is
        // replaced below, so the height set in the layout stays.
        var aside = goesOn && leaves ? ButtonAside : 0;
        ContinueButton.Get<UiBox>().Offset = ContinueButton.Get<UiBox>().Offset with { X = aside };
        ExitButton.Get<UiBox>().Offset = ExitButton.Get<UiBox>().Offset with { X = -aside };
        ExitButton.Get<ButtonFace>().Action = goesOn ? "Back" : "Accept";
        // While continue is shown, exit must not take the accepting keys, or one press would reach
        // both buttons.
        ExitButton.Get<KeyClick>().Keys = goesOn ? LeaveKeys : [.. LeaveKeys, Key.E, Key.PadSouth, Key.PadUp];
    }

    private void Paint(Color color)
    {
        HeaderBackgroundImage.Color = color;
        // The lower edge is the same colour moved 16% towards the night colour, so it follows the
        // arena's colour by itself.
        HeaderBackgroundImage.Foot = color.Toward(Theme.Night, 0.16f);
        MissionProgressCountText.Color = color;
    }
}

public sealed class ArenaContentView : ComponentViewBase<ArenaContentViewModel>
{
    private const float JumpSeconds = 0.35f;
    private const float JumpSize = 1.6f;

    public required Picture ContentIcon { get; init; }
    public required SceneObject CollectedIndicator { get; init; }

    protected override void OnBind(ArenaContentViewModel model)
    {
        ContentIcon.Sprite = model.ContentIcon;
        ContentIcon.Box.Offset = model.IconOffset;
        // A negative X scale mirrors the icon, while its size stays that of IconScale.
        ContentIcon.Transform.LocalScale = new(model.IsFlip ? -model.IconScale.X : model.IconScale.X, model.IconScale.Y, 1);
        ContentIcon.Transform.LocalAngles = new(0, 0, model.ZRotationAngle);
        CollectedIndicator.IsActive = model.IsCollected;
        // The parent's width has to be known by now, as the place is worked out only here: a share
        // of 0.6 on a bar 500 wide gives 300. A later change of the width does not move the prize.
        Get<UiBox>().Offset = new(Transform.Parent!.Get<UiBox>().Size.X * model.Share, 0);
    }

    /// <summary>
    /// Hides the mark even for a collected prize, so that Arrive can reveal it in view of the
    /// player.
    /// </summary>
    public void Wait() => CollectedIndicator.IsActive = false;

    public void Arrive()
    {
        CollectedIndicator.IsActive = true;
        // Jumps to 1.6 times the size at once and then springs back to 1, which has to be the
        // scale at rest.
        Transform.LocalScale = new(JumpSize);
        Tween.Scale(Transform, Vector3.One, JumpSeconds).With(Ease.BackOut).InRealTime().TiedTo(this);
        GlobalAudioPlayer.PlaySFX("Unlock");
    }
}

/// Counts down to the next act.
public sealed class NextArenaLevelPopupViewModel : PopupViewModelBase
{
    public ReactiveProperty<int> NextLevelCountText { get; } = new();
    public ReactiveProperty<Color> ArenaColor { get; } = new(Theme.Paper);
    public ReactiveProperty<Color> BackgroundColor { get; } = new(Theme.Panel);
}

public sealed class NextArenaLevelPopupView : PopupViewBase<NextArenaLevelPopupViewModel>
{
    public required Label NextLevelCountdownText { get; init; }
    public required ClipPlayer Beat { get; init; }
    public required Slab Background { get; init; }

    protected override void OnBind(NextArenaLevelPopupViewModel model)
    {
        Follow(model.ArenaColor, color => NextLevelCountdownText.Color = color);
        Follow(model.BackgroundColor, color => Background.Color = color);
        Follow(
            model.NextLevelCountText,
            left =>
            {
                // Setting the same number twice does not beat twice, since the property reports
                // only changes. Zero is shown and beats too, but without the tick: 3, 2 and 1
                // tick, 0 is silent.
                NextLevelCountdownText.Text = left.ToString();
                Beat.Play("Beat");
                if (left > 0)
                    GlobalAudioPlayer.PlaySFX("TimerTick");
            }
        );
    }
}

/// Announces the next wave of enemies.
public sealed class NextWavePopupViewModel : PopupViewModelBase;

/// <summary>
/// Binds nothing, because its view model adds no values; showing and hiding come from the base
/// class.
/// </summary>
public sealed class NextWavePopupView : PopupViewBase<NextWavePopupViewModel>;
