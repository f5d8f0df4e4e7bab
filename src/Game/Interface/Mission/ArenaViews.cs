using R3;

namespace Korrin.UI;

/// What an act has brought, and how far the show is.
public sealed class ArenaMissionCompleteViewModel : PopupViewModelBase
{
    /// Acts of the whole show. Set it before the count.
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
    /// The prize's place on the way, from 0 to 1.
    public float Share { get; init; }
    public Sprite? ContentIcon { get; init; }
    public bool IsCollected { get; init; }
}

public sealed class ArenaMissionCompleteView : PopupViewBase<ArenaMissionCompleteViewModel>
{
    /// Real seconds.
    private const float LookSeconds = 0.5f;
    private const float WaySeconds = 0.6f;

    private Tween _way;

    public required Label MissionProgressCountText { get; init; }
    public required ValueBar MissionProgressSlider { get; init; }
    public required Transform ContentParent { get; init; }
    public required CountingLabel RewardAmount { get; init; }
    public required Button ContinueButton { get; init; }
    public required Button ExitButton { get; init; }

    protected override void OnBind(ArenaMissionCompleteViewModel model)
    {
        Follow(model.RewardAmount, amount => RewardAmount.Value = amount);
        Follow(
            model.MissionCount,
            count =>
            {
                MissionProgressCountText.Text = $"{count}/{model.ArenaMissionsProgressBarCount}";
                MissionProgressSlider.Parts = model.ArenaMissionsProgressBarCount;
            }
        );
        ShowEach(model.Items, ContentParent);
        Follow(model.IsContinueEnabled, isEnabled => ContinueButton.SceneObject.IsActive = isEnabled);
        OnClick(ContinueButton, model.Continue);
        OnClick(ExitButton, model.Exit);
    }

    /// The latest act is added before everybody's eyes, and with it the prize that waits there.
    protected override void OnEnabled()
    {
        if (ViewModel is not { MissionCount.Value: > 0 } model)
            return;
        var before = (model.MissionCount.Value - 1f) / model.ArenaMissionsProgressBarCount;
        var now = (float)model.MissionCount.Value / model.ArenaMissionsProgressBarCount;
        var prize = ContentParent.SceneObject.FindAll<ArenaContentView>(In.Children).Find(each => each.ViewModel?.Share == now);
        MissionProgressSlider.Set(before);
        prize?.Wait();
        _way = Tween
            .InTurn(Tween.Pause(LookSeconds), Tween.Over(WaySeconds, share => MissionProgressSlider.Set(float.Lerp(before, now, share))))
            .InRealTime()
            .TiedTo(this)
            .Then(() => prize?.Arrive());
    }

    protected override void OnDisabled() => _way.Stop();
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
        CollectedIndicator.IsActive = model.IsCollected;
        Get<UiBox>().Offset = new(Transform.Parent!.Get<UiBox>().Size.X * model.Share, 0);
    }

    public void Wait() => CollectedIndicator.IsActive = false;

    public void Arrive()
    {
        CollectedIndicator.IsActive = true;
        Transform.LocalScale = new(JumpSize);
        Tween.Scale(Transform, Vector3.One, JumpSeconds).With(Ease.BackOut).InRealTime().TiedTo(this);
        GlobalAudioPlayer.PlaySFX("Unlock");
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

    protected override void OnBind(NextArenaLevelPopupViewModel model) =>
        Follow(
            model.NextLevelCountText,
            left =>
            {
                NextLevelCountdownText.Text = left.ToString();
                Beat.Play("Beat");
                if (left > 0)
                    GlobalAudioPlayer.PlaySFX("TimerTick");
            }
        );
}

/// More of them are coming.
public sealed class NextWavePopupViewModel : PopupViewModelBase;

public sealed class NextWavePopupView : PopupViewBase<NextWavePopupViewModel>;
