/*
 * Shows how near the player is to winning the next hero of an arena, and animates the step that
 * the latest act added. The view model first gets the total, the count, the hero levels and the
 * sprites; then one of the two show commands picks a header and lays out the heroes. That step
 * also works out the progress before and after the act, which FillProgress then animates.
 * HideNotification has to run before the popup is shown again, because it empties the icon slots
 * that the layout looks for.
 */
using R3;

namespace Korrin.UI;

/// Shown after an act: the progress towards the next heroes who can be won in this arena.
public sealed class ArenaMissionCompleteProgressPopupViewModel : PopupViewModelBase
{
    /// The number of acts in the whole show. Set it before MissionCountText.
    public int ArenaMissionsProgressBarCount { get; set; }
    public ResourceViewModel Reward { get; } = new();
    public ReactiveProperty<Color> ArenaColor { get; } = new(Theme.Amber);
    public ReactiveProperty<Color> BackgroundColor { get; } = new(Theme.Panel);
    public ReactiveProperty<Color> HeroBackgroundColor { get; } = new(Theme.Raised);

    /// The number of completed acts.
    public ReactiveProperty<int> MissionCountText { get; } = new();
    public IActionCommand ShowRewardMode { get; } = new ActionCommand();
    public IActionCommand ShowVictoryMode { get; } = new ActionCommand();

    /// Seconds.
    public ReactiveProperty<float> FillDuration { get; } = new(1);
    public IActionCommand FillProgress { get; } = new ActionCommand();

    /// Hides the old progress before it is filled again.
    public IActionCommand HideNotification { get; } = new ActionCommand();

    /// The acts in which the heroes are won, in order.
    public IReadOnlyList<int> HeroLevelsRequired { get; set; } = [];
    /// <summary>
    /// Runs parallel to HeroLevelsRequired: the sprite at an index belongs to the level at the same
    /// index, so it needs at least as many entries.
    /// </summary>
    public IReadOnlyList<Sprite> HeroSprites { get; set; } = [];
}

/// The next hero stands in the middle and is filled with the progress; the following two stand beside.
public sealed class ArenaMissionCompleteProgressPopupView : PopupViewBase<ArenaMissionCompleteProgressPopupViewModel>
{
    /// <summary>
    /// Both shares are set by ShowHeroes and read by Fill, so a show command has to come before
    /// FillProgress.
    /// </summary>
    private float _previousProgress;
    private float _currentProgress;
    private Tween _filling;

    public required SceneObject RewardHeader { get; init; }
    public required SceneObject VictoryHeader { get; init; }
    public required SceneObject HeroUnlockRoot { get; init; }
    public required Picture HeroIconCenter { get; init; }

    /// Covers the part of the next hero that is not yet won.
    public required Picture HeroIconShadow { get; init; }
    public required Picture HeroIconRight { get; init; }
    public required Picture HeroIconLeft { get; init; }
    public required Label ProgressLabel { get; init; }
    public required ResourceView Reward { get; init; }
    public required Label MissionCountText { get; init; }
    public required Slab Background { get; init; }
    public required Slab HeroBackgroundIcon { get; init; }

    /// All labels in the arena's colour.
    public IReadOnlyList<Label> ArenaColorTexts { get; init; } = [];

    /// <summary>
    /// The order matters: heroes take the first free slot, so the next one lands in the middle, the
    /// second on the right and the third on the left.
    /// </summary>
    private Picture[] Icons => [HeroIconCenter, HeroIconRight, HeroIconLeft];

    protected override void OnBind(ArenaMissionCompleteProgressPopupViewModel model)
    {
        Show(Reward, model.Reward);
        Follow(
            model.ArenaColor,
            color =>
            {
                foreach (var label in ArenaColorTexts)
                    label.Color = color;
            }
        );
        Follow(model.BackgroundColor, color => Background.Color = color);
        Follow(model.HeroBackgroundColor, color => HeroBackgroundIcon.Color = color);
        // The total is a plain property that is read only when the count changes. With a total of
        // 5, a count of 3 gives 3/5, and a count of 6 gives just 6.
        Follow(
            model.MissionCountText,
            count =>
                MissionCountText.Text =
                    model.ArenaMissionsProgressBarCount < count ? $"{count}" : $"{count}/{model.ArenaMissionsProgressBarCount}"
        );
        Obey(model.ShowRewardMode, () => ShowHeroes(RewardHeader, model));
        Obey(model.ShowVictoryMode, () => ShowHeroes(VictoryHeader, model));
        Obey(model.FillProgress, () => Fill(model.FillDuration.Value));
        Obey(model.HideNotification, Revert);
        // Brings the popup to its empty state on binding, whatever the prefab shows.
        Revert();
    }

    private void ShowHeroes(SceneObject header, ArenaMissionCompleteProgressPopupViewModel model)
    {
        header.IsActive = true;
        var done = model.MissionCountText.Value;
        var levels = model.HeroLevelsRequired;
        // With no heroes, or when the last one was won in an earlier act, only the header appears.
        // If the last one is won in this very act, done equals its level and the layout goes on.
        if (levels.Count == 0 || done > levels[^1])
            return;
        for (var i = 0; i < levels.Count; i++)
        {
            // Skips heroes won in earlier acts, and further heroes once the three slots are taken.
            // A slot counts as free while its sprite is null.
            if (levels[i] < done || Array.Find(Icons, icon => icon.Sprite is null) is not { } icon)
                continue;
            if (icon == HeroIconCenter)
            {
                // Progress is counted from the level of the hero before. With levels 2, 5 and 9
                // and 4 acts done, the next hero is at 5: the share goes from (4 - 1 - 2) / 3, a
                // third, to (4 - 2) / 3, two thirds. With levels in ascending order, the one
                // before is below done, so the divisor stays above zero.
                var before = i == 0 ? 0 : levels[i - 1];
                _previousProgress = (done - 1f - before) / (levels[i] - before);
                _currentProgress = ((float)done - before) / (levels[i] - before);
                HeroIconShadow.Sprite = model.HeroSprites[i];
            }
            icon.Sprite = model.HeroSprites[i];
            icon.SceneObject.IsActive = true;
        }
        HeroUnlockRoot.IsActive = true;
    }

    private void Fill(float seconds)
    {
        // Puts the old progress on screen at once, since Revert has left it at 0.
        Show(_previousProgress);
        _filling = Tween.Value(() => _previousProgress, _currentProgress, seconds, Show).With(Ease.QuadOut);
    }

    private void Show(float progress)
    {
        HeroIconCenter.Fill = progress;
        // The cast cuts the fraction off, so two thirds reads 66% and 100% appears only when the
        // hero is won.
        ProgressLabel.Text = $"{(int)(progress * 100)}%";
    }

    /// <summary>
    /// Stops the filling first, so that it cannot write over the reset values. Clearing the sprites
    /// is what frees the slots for the next ShowHeroes.
    /// </summary>
    private void Revert()
    {
        _filling.Stop();
        RewardHeader.IsActive = VictoryHeader.IsActive = HeroUnlockRoot.IsActive = false;
        foreach (var icon in Icons)
        {
            icon.Sprite = null;
            icon.SceneObject.IsActive = false;
        }
        Show(0);
    }
}
