using System.Globalization;
using Newtonsoft.Json;
using R3;

namespace Korrin.UI;

/// Containers in the world that can be opened, and the money from them.
public sealed class LootBoxPopupViewModel : PopupViewModelBase
{
    public ProcessingButtonViewModel WatchAdButton { get; } = new();
    public ReactiveProperty<Transform?> BonusRewardTransform { get; } = new();
    public ReactiveProperty<Transform?> PlayerHeadPosition { get; } = new();

    /// The box that the button opens.
    public ReactiveProperty<Transform?> Box { get; } = new();

    /// Where the cash flies from.
    public ReactiveProperty<Transform?> CashSpawnAnchor { get; } = new();

    /// Executed with the kind of box when its cash has been counted.
    public INotifyCommand<int> PlayCollectEffect { get; } = new NotifyCommand<int>();
    public IActionCommand OnOpenBoxButtonClick { get; } = new ActionCommand();
    public int LastCashRewardAmount { get; set; }

    /// The frame in which the player last opened a box.
    public int OpenedInFrame { get; set; } = -1;

    /// True when this frame's press has already opened a box: listeners that run later must not use the same press again.
    public bool HasUsedPress => OpenedInFrame == Clock.Frame;

    /// Whether the button is visible, whether opening needs an ad, and the term on the button.
    public INotifyCommand<bool, bool, string> ShowOpenBoxButton { get; } = new NotifyCommand<bool, bool, string>();

    /// The sign and the term for the boxes' name, how many of them in this area are open, and how many there are.
    public INotifyCommand<string, string, int, int> ShowProgress { get; } = new NotifyCommand<string, string, int, int>();

    /// Executed with the cash and the kind of box.
    public INotifyCommand<int, int> OpenBox { get; } = new NotifyCommand<int, int>();
}

public sealed class LootBoxPopupView : PopupViewBase<LootBoxPopupViewModel>
{
    /// From this distance in units, a box counts as standing at one side of the hero.
    private const float Aside = 120;

    private bool _cashFollowPlayer;
    private int _openedLootBoxType;
    private Transform? _box;

    public required OpenBoxInputView OpenLootBoxButton { get; init; }
    public required ProcessingButtonView WatchAdProcessingButton { get; init; }
    public required ProgressIndicatorView Progress { get; init; }
    public required IncomeView Cash { get; init; }
    public required UiBox CashRoot { get; init; }
    public Vector2 HeadOffset { get; init; } = new(0, 70);
    public Transform? PlayerHeadPosition { get; private set; }

    public override void Show(Action? completeAction)
    {
        base.Show(completeAction);
        if (!_cashFollowPlayer)
            return;
        Cash.IsVisible = true;
        Cash.PlayAnimationAfterHide();
    }

    /// Hides the counters as well. Announced cash is paid out, seen or not, and an interrupted count would otherwise stay on the screen.
    public override void Hide(Action? completeAction)
    {
        base.Hide(completeAction);
        Progress.IsVisible = false;
        Cash.IsVisible = false;
    }

    protected override void OnPrepared()
    {
        OpenLootBoxButton.IsVisible = false;
        Progress.IsVisible = false;
        Cash.IsVisible = false;
    }

    protected override void OnBind(LootBoxPopupViewModel model)
    {
        Follow(model.PlayerHeadPosition, head => PlayerHeadPosition = head);
        Follow(model.Box, box => _box = box);
        Obey(model.ShowOpenBoxButton, OpenLootBoxButton.Show);
        Obey(
            model.ShowProgress,
            (sign, name, open, all) =>
            {
                Progress.Sign.Icon = sign;
                Progress.Kind.Term = name;
                Progress.IsVisible = true;
                Progress.IncreaseProgressIndicator(open, all);
            }
        );
        Obey(model.OpenBox, OpenBox);
        OnClick(OpenLootBoxButton.Button, model.OnOpenBoxButtonClick);
        model.CashSpawnAnchor.Value = Cash.Sign;
        model.BonusRewardTransform.Value = OpenLootBoxButton.Transform;
        Show(WatchAdProcessingButton, model.WatchAdButton);
        Cash.PlayCollectEffect += Collect;
        OnUnbinding(() => Cash.PlayCollectEffect -= Collect);
    }

    protected override void OnFrame()
    {
        if (_cashFollowPlayer)
            IncomeView.Follow(CashRoot, PlayerHeadPosition, HeadOffset);
        if (OpenLootBoxButton.IsVisible)
            StandBesideBox();
    }

    /// Puts the button on that side of the hero where the box is: on the other side there may be another box.
    private void StandBesideBox()
    {
        if (!_box.IsAlive || !PlayerHeadPosition.IsAlive)
            return;
        var aside = FindX(_box) - FindX(PlayerHeadPosition);
        var button = OpenLootBoxButton.Get<UiBox>();
        if (MathF.Abs(aside) > Aside && aside < 0 != button.Offset.X < 0)
            button.Offset = button.Offset with { X = -button.Offset.X - button.Size.X };

        float FindX(Transform thing) => UiUtility.WorldToUISpace(Find<Canvas>(In.Parents), Graphics.MainCamera, thing.Position).X;
    }

    private void OpenBox(int cash, int lootBoxType)
    {
        _openedLootBoxType = lootBoxType;
        _cashFollowPlayer = true;
        Cash.IsVisible = true;
        Cash.PlayCashAnimation(cash, null, null);
    }

    private void Collect()
    {
        _cashFollowPlayer = false;
        ViewModel!.PlayCollectEffect.Execute(_openedLootBoxType);
    }
}

/// The button that opens the box beside the player.
public sealed class OpenBoxInputView : SceneComponent
{
    public required Button Button { get; init; }
    public required LocalizedLabel Label { get; init; }

    /// Shown when opening the box asks for an ad first.
    public SceneObject? AdIcon { get; init; }

    [JsonIgnore]
    public bool IsVisible
    {
        get => SceneObject.IsActiveInScene;
        set => SceneObject.IsActive = value;
    }

    public void Show(bool isVisible, bool isAdsEnabled, string label)
    {
        IsVisible = isVisible;
        AdIcon?.IsActive = isAdsEnabled;
        if (label.Length > 0)
            Label.SetTermOrRawText(label);
    }
}

/// How many of several boxes are found. It appears with the old number, counts to the new one, and disappears.
public sealed class ProgressIndicatorView : SceneComponent
{
    private const float CountDelay = 0.5f;
    private const float StaySeconds = 2.5f;
    private const string ShowClip = "Pop";
    private const string HideClip = "Leave";

    private Routine? _count;

    public required Picture Sign { get; init; }
    public required LocalizedLabel Kind { get; init; }
    public required Label Text { get; init; }
    public required ClipPlayer Animation { get; init; }

    [JsonIgnore]
    public bool IsVisible
    {
        get => SceneObject.IsActive;
        set
        {
            SceneObject.IsActive = value;
            Animation.Show(1, ShowClip);
        }
    }

    public void IncreaseProgressIndicator(int totalOpen, int total)
    {
        if (_count is not null)
            StopRoutine(_count);
        if (SceneObject.IsActiveInScene)
            StartRoutine(_count = Count());

        Routine Count()
        {
            Write(totalOpen - 1);
            Animation.Play(ShowClip);
            yield return Wait.Seconds(CountDelay);
            Write(totalOpen);
            Animation.Play(ShowClip);
            GlobalAudioPlayer.PlaySFX("CountTick");
            yield return Wait.Seconds(StaySeconds);
            Animation.Play(HideClip);
            while (Animation.IsPlaying)
                yield return Wait.Frame;
            IsVisible = false;
        }

        void Write(int open) => Text.Text = string.Create(CultureInfo.InvariantCulture, $"{open}/{total}");
    }
}
