/*
 * Moves the dancer along a path and decides when an attempt is won or lost. `Construct` comes
 * first, then `SetupPath`, and only then `StartRun`, since `Run` uses the path without a check.
 * Each frame `Run` takes a step and tests it against the path, while presses arrive through
 * `HandleInput` and change only the direction. `End` reports the result through `Ended`, and the
 * trail is told of every start, turn and reset.
 */
namespace Korrin.World;

/// <summary>
/// `None` goes with a success. The runner itself reports only `MissedTurn`; the mission controller
/// sets the other two.
/// </summary>
public enum MissionFailReason : byte
{
    None,
    MissedTurn,
    BuildError,
    Cancelled,
}

/// The result of one attempt at a dance.
public readonly record struct MissionResult(bool IsSuccess, MissionFailReason FailReason)
{
    public static MissionResult Success() => new(true, MissionFailReason.None);

    public static MissionResult Fail(MissionFailReason reason) => new(false, reason);
}

/// Runs straight on, and turns with every press.
public sealed class DancingLineRunner : SceneComponent
{
    private const float SlowestSpeed = 0.1f;

    private InputActionState _turnInputState = null!;
    private DancingLineRealtimeMeshGenerator _tailGenerator = null!;
    private DancingLinePath? _path;
    private Vector3 _movementDirection;
    private float _speed;
    private bool _running;
    private bool _isLeftTurn;
    private bool _tapWasDown;

    /// <summary>
    /// Raised when the dancer reaches the finish or leaves the track, but not by `StopRun`.
    /// </summary>
    public event Action<MissionResult>? Ended;

    public required EffectInvoker EffectInvoker { get; init; }

    /// The object that moves, and its visible part.
    public required Transform Player { get; init; }
    public required SceneObject PlayerView { get; init; }

    /// The action that turns the dancer.
    public string TurnInput { get; init; } = "Attack";
    public HapticPresetType TurnHaptic { get; init; } = HapticPresetType.LightImpact;
    public EffectPreset? TurnEffect { get; init; }
    public EffectPreset? FailEffect { get; init; }
    public EffectPreset? SuccessEffect { get; init; }
    public SoundKey? FailSound { get; init; }
    public SoundKey? SuccessSound { get; init; }
    public required Transform TailParent { get; init; }
    public required Material TailMaterial { get; init; }
    public float TailSize { get; init; } = 0.5f;

    public Transform View => PlayerView.Transform;

    public void Construct(IInputManager inputManager)
    {
        _turnInputState = inputManager.States.GetActionState(TurnInput);
        _turnInputState.OnSetState += HandleInput;
        _tailGenerator = new(TailParent, TailMaterial, TailSize);
    }

    public void SetupPath(DancingLinePath path, float speed)
    {
        _path = path;
        // A speed of zero or less would leave the dancer short of the finish for good.
        _speed = MathF.Max(speed, SlowestSpeed);
        ResetRun();
    }

    public void StartRun()
    {
        ResetRun();
        _running = true;
        // Must follow `ResetRun`, which makes the trail let go of the dancer.
        _tailGenerator.Start(View);
    }

    /// Ends the run. The band stays.
    public void StopRun()
    {
        _running = false;
        _tailGenerator.Stop();
    }

    public void ResetRun()
    {
        if (_path is null)
            return;
        StopRun();
        _path.Forget();
        Player.Position = _path.Points[0];
        PlayerView.IsActive = true;
        _tapWasDown = false;
        // Sets `_movementDirection`, which the trail needs for its first part in the next step.
        Face(_path.IsLeftTurnStart);
        _tailGenerator.Reset(View.Position, _movementDirection);
    }

    /// <summary>
    /// Also called after a win, when `_running` is false, for the last steps before the bow.
    /// </summary>
    public Vector3 MoveForward() => Player.Position += _movementDirection * _speed * Clock.Delta;

    protected override void OnFrame()
    {
        if (_running)
            Run();
        // Comes after the step, so that the trail reaches the new position. It also runs once
        // `_running` is false, so the trail grows with the last steps after a win, until
        // `StopRun`.
        _tailGenerator.Follow();
    }

    protected override void OnGone()
    {
        _turnInputState.OnSetState -= HandleInput;
        _tailGenerator.DisposeAll();
    }

    private void Run()
    {
        var position = MoveForward();
        // The finish is tested first, because a long step can pass the last tile: 1.1 m beyond its
        // middle is off the track, but still a finish.
        if (_path!.IsFinished(position))
            End(MissionResult.Success(), SuccessEffect, SuccessSound);
        else if (!_path.IsOnTrack(position))
        {
            End(MissionResult.Fail(MissionFailReason.MissedTurn), FailEffect, FailSound);
            PlayerView.IsActive = false;
        }
    }

    private void End(MissionResult result, EffectPreset? effect, SoundKey? sound)
    {
        // Cleared before `Ended`, so that listeners find the run over and no further press turns
        // the dancer.
        _running = false;
        EffectInvoker.PlayEffect(effect);
        GlobalAudioPlayer.PlaySFX(sound);
        Ended?.Invoke(result);
    }

    /// Each press turns once; holding the button does not turn again.
    private void HandleInput(string action, ButtonState state, float duration)
    {
        if (!_running)
            _tapWasDown = false;
        else if (_tapWasDown)
            _tapWasDown = state != ButtonState.Release;
        else if (state == ButtonState.Press)
            Turn();
    }

    private void Turn()
    {
        _tapWasDown = true;
        Face(!_isLeftTurn);
        HapticPlayback.PlayPreset(TurnHaptic);
        EffectInvoker.PlayEffect(TurnEffect);
        // Comes after `Face`, to pass the new direction; the trail still holds the old one to
        // close its part. Whether the turn was well timed shows only in the next `Run`.
        _tailGenerator.NotifyTurn(View.Position, _movementDirection);
    }

    private void Face(bool isLeft)
    {
        _isLeftTurn = isLeft;
        _movementDirection = DancingLinePath.Direction(isLeft);
        View.Rotation = Quaternion.Look(_movementDirection);
    }
}
