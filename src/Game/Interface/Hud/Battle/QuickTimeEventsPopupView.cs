using R3;

namespace Korrin.UI;

public enum QTEButtonState
{
    Press,
    Hold,
    Release,
}

/// The buttons of a quick time event.
public sealed class QuickTimeEventsPopupViewModel : PopupViewModelBase
{
    public ReactiveList<QTEButtonViewModel> Buttons { get; } = new();

    /// Whether the player may leave without completing the event.
    public ReactiveProperty<bool> CanLeave { get; } = new();
    public IActionCommand Leave { get; } = new ActionCommand();

    /// Opens the settings: during the event the hero's controls are blocked, and the usual settings button with them.
    public IActionCommand Pause { get; } = new ActionCommand();

    /// True while another window is open instead: nothing fills or empties meanwhile.
    public bool IsAway { get; set; }
}

public sealed class QTEButtonViewModel : ComponentViewModelBase
{
    /// The button has to be tapped again and again.
    public ReactiveProperty<bool> IsActiveTap { get; } = new();

    /// The button has to be held until it is full.
    public ReactiveProperty<bool> IsActiveHold { get; } = new();
    public ReactiveProperty<Sprite?> Icon { get; } = new();
    public ReactiveProperty<Vector2> Position { get; } = new();
    public ReactiveProperty<float> Progress { get; } = new();
    public ReactiveProperty<float> Visibility { get; } = new(1);
    public IActionCommand Click { get; } = new ActionCommand();
    public INotifyCommand<QTEButtonState> SetButtonState { get; } = new NotifyCommand<QTEButtonState>();
    public INotifyCommand<bool> PlayCompleteAnimation { get; } = new NotifyCommand<bool>();
}

public sealed class QuickTimeEventsPopupView : PopupViewBase<QuickTimeEventsPopupViewModel>
{
    /// The offset from the button to the one that skips it.
    private static readonly Vector2 Below = new(0, -160);

    public required Transform ButtonsParent { get; init; }
    public required Button LeaveButton { get; init; }

    protected override void OnBind(QuickTimeEventsPopupViewModel model)
    {
        ShowEach(model.Buttons, ButtonsParent);
        Follow(model.CanLeave, canLeave => LeaveButton.SceneObject.IsActive = canLeave);
        OnClick(LeaveButton, model.Leave);
    }

    protected override void OnFrame()
    {
        if (ViewModel is not { CanLeave.Value: true } model || !Input.IsPressed(Key.PadStart))
            return;
        Input.Take(Key.PadStart); // otherwise the same press would close the settings again
        model.Pause.Execute();
    }

    protected override void OnLateFrame()
    {
        if (ViewModel?.Buttons is [.., var last])
            LeaveButton.Get<UiBox>().Offset = last.Position.Value + Below;
    }
}

/// A button for pointers and for the interaction key.
public sealed class QTEButtonView : ComponentViewBase<QTEButtonViewModel>
{
    private const string KeyAction = "Interaction";
    private const float HoldSeconds = 0.25f;
    private readonly CoroutineContainer _holdRoutine = new();
    private InputAction? _key;
    private bool _isNew;

    public required Picture Icon { get; init; }
    public required SceneObject TapHint { get; init; }
    public required SceneObject HoldHint { get; init; }
    public SceneObject? TapActiveAnimations { get; init; }
    public required UiGroup Group { get; init; }
    public required UiRing ProgressImage { get; init; }
    public required Button ClickButton { get; init; }
    public required ClipPlayer Animator { get; init; }

    /// Names of its clips.
    public string SuccessAnimation { get; init; } = "Pop";
    public string FailAnimation { get; init; } = "Shake";

    protected override void OnBind(QTEButtonViewModel model)
    {
        Follow(model.IsActiveTap, _ => Invite(model));
        Follow(model.IsActiveHold, _ => Invite(model));
        Follow(model.Icon, icon => Icon.Sprite = icon);
        Follow(model.Position, position => Get<UiBox>().Offset = position);
        Follow(model.Progress, progress => ProgressImage.Fill = progress);
        Follow(model.Visibility, alpha => Group.Alpha = alpha);
        Obey(model.PlayCompleteAnimation, isSuccess => Animator.Play(isSuccess ? SuccessAnimation : FailAnimation));
        OnClick(ClickButton, model.Click);
        Animator.Play(SuccessAnimation);
        _isNew = true;
    }

    private void Invite(QTEButtonViewModel model)
    {
        TapHint.IsActive = model.IsActiveTap.Value;
        HoldHint.IsActive = model.IsActiveHold.Value;
        TapActiveAnimations?.IsActive = TapHint.IsActive || HoldHint.IsActive;
    }

    protected override void OnCreated()
    {
        var area = GetOrAdd<PointerArea>();
        area.Pressed += _ => Press();
        area.Released += _ => Release();
        area.Exited += _ => Release();
        if (Input.Map.Actions.ContainsKey(KeyAction))
            _key = Input.Action(KeyAction);
    }

    protected override void OnFrame()
    {
        if (_key is null)
            return;
        // A key that is already held when a hold button appears counts as pressed: the player need not release it first.
        if (_key.IsPressed || _isNew && _key.IsDown && ViewModel is { IsActiveHold.Value: true })
            Press();
        _isNew = false;
        if (!_key.IsReleased)
            return;
        Release();
        ViewModel?.Click.Execute();
    }

    /// Releases the button: while another window is open, the release of the key would be missed.
    protected override void OnDisabled()
    {
        Release();
        _isNew = true;
    }

    private void Press()
    {
        ViewModel?.SetButtonState.Execute(QTEButtonState.Press);
        _holdRoutine.Start(
            CoroutineExtention.WaitForRealTimeAndStart(HoldSeconds, () => ViewModel?.SetButtonState.Execute(QTEButtonState.Hold))
        );
    }

    private void Release()
    {
        ViewModel?.SetButtonState.Execute(QTEButtonState.Release);
        _holdRoutine.Stop();
    }
}
