namespace Korrin.UI;

/// A minigame in which the player rubs a picture free. It holds the state of the last attempt.
public sealed class HyperCasualGraffitiPopupViewModel : PopupViewModelBase
{
    public IActionCommand Close { get; } = new ActionCommand();

    /// Begins an attempt with this picture.
    public INotifyCommand<Sprite> SetSprite { get; } = new NotifyCommand<Sprite>();
    public bool Success { get; set; }

    /// The share of the picture that is rubbed free.
    public float Progress { get; set; }
    public int TapCount { get; set; }
    public DateTime TimeStamp { get; set; }
}

/// The player rubs with the pointer, a finger, or the keys and stick that move the hero.
public sealed class HyperCasualGraffitiPopupView : PopupViewBase<HyperCasualGraffitiPopupViewModel>
{
    private const string MoveAction = "Move";
    private const float HintSeconds = 2;

    /// Real seconds for which the finished picture may stay while the player still pushes the stick. If the window closed at once, the same
    /// stick would make the hero run.
    private const float RubbingOn = 4;
    private const double ScratchInterval = 0.13;

    /// How fast the stick moves the brush, in heights of the picture a second.
    private const float BrushSpeed = 1.1f;

    private readonly CoroutineContainer _end = new();
    private IDateTimeProvider _clock = null!;
    private float _hintHideTime;
    private double _nextScratch;
    private Tween _hintMove;
    private Vector2 _brush = new(0.5f);
    private bool _isSteered;

    public required Button CloseButton { get; init; }
    public required ScratchSurface ScratchSurfaceManager { get; init; }
    public required UiBox Hint { get; init; }
    public float TimeToHintInSeconds { get; init; } = HintSeconds;
    public Vector2 StartPos { get; init; } = new(-400, 0);
    public Vector2 EndPos { get; init; } = new(200, 0);

    /// The picture counts as finished when this share is free.
    public float TargetPercent { get; init; } = 0.75f;
    public int AfterClearDelayIntervalInSeconds { get; init; } = 1;

    private static Vector2 Stick => Current.Input.Action(MoveAction).Direction;

    public void Construct(IDateTimeProvider clock) => _clock = clock;

    protected override void OnBind(HyperCasualGraffitiPopupViewModel model)
    {
        Obey(model.SetSprite, SetSprite);
        OnClick(CloseButton, model.Close);
    }

    protected override void OnFrame()
    {
        if (ViewModel!.Success)
            return;
        if (Current.Input.IsPressed(Key.MouseLeft))
        {
            ViewModel.TapCount++;
            _isSteered = false;
        }
        if (Stick != Vector2.Zero)
            Steer(Stick);
        _hintHideTime -= Clock.RealDelta;
        if (!_isSteered && _hintHideTime > 0 == Hint.SceneObject.IsActive)
            ShowHint(_hintHideTime <= 0);
    }

    /// Moves the brush with the stick and shows where it is, because there is no pointer.
    private void Steer(Vector2 stick)
    {
        var surface = ScratchSurfaceManager.Box;
        var size = surface.Area.Size;
        var before = _brush;
        _brush = Vector2.Clamp(_brush + stick * new Vector2(size.Y / size.X, 1) * BrushSpeed * Clock.RealDelta, Vector2.Zero, Vector2.One);
        _isSteered = true;
        _hintMove.Stop();
        Hint.SceneObject.IsActive = true;
        Hint.Offset = surface.Offset + (_brush - new Vector2(0.5f)) * surface.Size;
        ScratchSurfaceManager.Rub(before, _brush);
    }

    protected override void OnDisabled() => _end.Stop();

    private void SetSprite(Sprite sprite)
    {
        _end.Stop();
        var model = ViewModel!;
        ScratchSurfaceManager.Progress -= HandleProgress;
        model.Progress = 0;
        model.TapCount = 0;
        model.Success = false;
        model.TimeStamp = _clock.UtcNow;
        ScratchSurfaceManager.Sprite = sprite;
        ScratchSurfaceManager.FillAll();
        _brush = new(0.5f);
        _isSteered = false;
        ShowHint(true);
        ScratchSurfaceManager.Progress += HandleProgress;
    }

    private void HandleProgress(float uncovered)
    {
        var model = ViewModel!;
        _hintHideTime = TimeToHintInSeconds;
        if (Clock.RealNow >= _nextScratch)
        {
            GlobalAudioPlayer.PlaySFX("PaintScratch");
            _nextScratch = Clock.RealNow + ScratchInterval;
        }
        model.Progress = ScratchSurfaceManager.IsRestoring ? 1 - uncovered : uncovered;
        model.Success = model.Progress > TargetPercent;
        if (!model.Success)
            return;
        ScratchSurfaceManager.Progress -= HandleProgress;
        ScratchSurfaceManager.ClearAll();
        ShowHint(false);
        GlobalAudioPlayer.PlaySFX("PaintDone");
        _end.Start(End());
    }

    /// Leaves the finished picture on screen for a moment before the window closes.
    private Routine End()
    {
        for (
            var shown = 0f;
            shown < AfterClearDelayIntervalInSeconds || shown < RubbingOn && Stick != Vector2.Zero;
            shown += Clock.RealDelta
        )
            yield return Wait.Frame;
        ScratchSurfaceManager.FillAll();
        ViewModel!.Close.Execute();
    }

    private void ShowHint(bool isShown)
    {
        _hintMove.Stop();
        Hint.SceneObject.IsActive = isShown;
        if (!isShown)
            return;
        Hint.Offset = StartPos;
        _hintMove = Tween
            .Over(2, share => Hint.Offset = Vector2.Lerp(StartPos, EndPos, share))
            .With(Ease.CubicInOut)
            .Repeat(thereAndBack: true)
            .InRealTime()
            .TiedTo(Hint);
    }
}
