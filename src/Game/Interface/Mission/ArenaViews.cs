using R3;

namespace Korrin.UI;

/// What an act has brought, and how far the show is.
public sealed class ArenaMissionCompleteViewModel : PopupViewModelBase
{
    /// Of the whole show. Set it before the count.
    public int ArenaMissionsProgressBarCount { get; set; } = 1;
    public ReactiveProperty<int> RewardAmount { get; } = new();
    public ReactiveProperty<int> MissionCount { get; } = new();
    public ReactiveList<ArenaContentViewModel> Items { get; } = new();
    public ReactiveProperty<bool> IsContinueEnabled { get; } = new(true);
    public IActionCommand Continue { get; } = new ActionCommand();
    public IActionCommand Exit { get; } = new ActionCommand();
}

/// A prize that waits on the way.
public sealed class ArenaContentViewModel : ComponentViewModelBase
{
    /// Of the way, from 0 to 1.
    public float Share { get; init; }
    public Sprite? ContentIcon { get; init; }
    public bool IsCollected { get; init; }
}

public sealed class ArenaMissionCompleteView : PopupViewBase<ArenaMissionCompleteViewModel>
{
    public required Label MissionProgressCountText { get; init; }
    public required ValueBar MissionProgressSlider { get; init; }
    public required Transform ContentParent { get; init; }
    public required CountingLabel RewardAmount { get; init; }
    public required Button ContinueButton { get; init; }
    public required Button ExitButton { get; init; }

    protected override void OnBind(ArenaMissionCompleteViewModel model)
    {
        Follow(model.RewardAmount, amount => RewardAmount.Value = amount);
        Follow(model.MissionCount, count =>
        {
            var all = model.ArenaMissionsProgressBarCount;
            MissionProgressCountText.Text = $"{count}/{all}";
            MissionProgressSlider.Parts = all;
            MissionProgressSlider.Set((count - 1f) / all);
            MissionProgressSlider.Value = (float)count / all; // the act that has just ended is added before the player's eyes
        });
        ShowEach(model.Items, ContentParent);
        Follow(model.IsContinueEnabled, isEnabled => ContinueButton.SceneObject.IsActive = isEnabled);
        OnClick(ContinueButton, model.Continue);
        OnClick(ExitButton, model.Exit);
    }
}

public sealed class ArenaContentView : ComponentViewBase<ArenaContentViewModel>
{
    public required Picture ContentIcon { get; init; }
    public required SceneObject CollectedIndicator { get; init; }

    protected override void OnBind(ArenaContentViewModel model)
    {
        ContentIcon.Sprite = model.ContentIcon;
        CollectedIndicator.IsActive = model.IsCollected;
        Get<UiBox>().Offset = new(Transform.Parent!.Get<UiBox>().Size.X * model.Share, 0);
    }
}

/// Counts down to the next act.
public sealed class NextArenaLevelPopupViewModel : PopupViewModelBase
{
    public ReactiveProperty<int> NextLevelCountText { get; } = new();
}

public sealed class NextArenaLevelPopupView : PopupViewBase<NextArenaLevelPopupViewModel>
{
    public required Label NextLevelCountdownText { get; init; }
    public required ClipPlayer Beat { get; init; }

    protected override void OnBind(NextArenaLevelPopupViewModel model) => Follow(model.NextLevelCountText, left =>
    {
        NextLevelCountdownText.Text = left.ToString();
        Beat.Play("Beat");
    });
}

/// More of them are coming.
public sealed class NextWavePopupViewModel : PopupViewModelBase;

public sealed class NextWavePopupView : PopupViewBase<NextWavePopupViewModel>;
