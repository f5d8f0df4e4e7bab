using Newtonsoft.Json;

namespace Korrin.World;

/// Can be reset to the state at the beginning of the scene.
public interface IRestorable
{
    void Restore();
}

/// Moves its object between two poses, closed and open. For doors, lids, drawers and lifts.
public sealed class MoveTransformController : SceneComponent, IRestorable
{
    private const float RotationTolerance = 0.999999f;

    private readonly CoroutineContainer _routine = new();
    private TransformState? _start;
    private TaskCompletionSource? _arrival;

    /// Poses are in world space; otherwise both are relative to the parent.
    public bool WorldSpace { get; init; }
    public bool UseRealtime { get; init; }
    public DesignerActions CompleteActions { get; init; } = new();

    /// Seconds.
    public float AnimationDuration { get; init; } = 0.5f;
    public TransformState From { get; init; } = new(Vector3.Zero, Vector3.Zero, Vector3.One);

    /// A movement starts from the current pose of the object.
    public bool MoveFromCurrent { get; init; }
    public TransformState To { get; set; } = new(Vector3.Zero, Vector3.Zero, Vector3.One);
    public Curve Curve { get; init; } = Curve.Line(0, 0, 1, 1);

    public event Action? AnimationCompleted;

    [JsonIgnore]
    public bool IsMoving { get; private set; }

    [JsonIgnore]
    public bool IsOpened => !IsMoving && IsAt(To);

    [JsonIgnore]
    public bool IsClosed => !IsMoving && IsAt(Start);

    private TransformState Start => MoveFromCurrent && _start is { } start ? start : From;

    public void PlayAnimation() => Play(isReverse: false);

    public void PlayReverseAnimation() => Play(isReverse: true);

    public Task PlayAnimationAsync(CancellationToken cancellationToken)
    {
        PlayAnimation();
        return WaitForAnimationCompleteAsync(cancellationToken);
    }

    public Task PlayReverseAnimationAsync(CancellationToken cancellationToken)
    {
        PlayReverseAnimation();
        return WaitForAnimationCompleteAsync(cancellationToken);
    }

    public Routine ForwardAnimationRoutine()
    {
        PlayAnimation();
        while (IsMoving)
            yield return Wait.Frame;
    }

    /// The task is cancelled when other code moves the object.
    public Task WaitForAnimationCompleteAsync(CancellationToken cancellationToken) =>
        _arrival is { } arrival ? arrival.Task.WaitAsync(cancellationToken) : Task.CompletedTask;

    public void Restore()
    {
        Break();
        From.Apply(Transform, WorldSpace);
    }

    /// Puts the object at this share of the way from closed to open.
    public void Lerp(float progress) => TransformState.Lerp(Start, To, Curve.At(progress)).Apply(Transform, WorldSpace);

    public void LerpReverse(float progress) => TransformState.Lerp(To, Start, Curve.At(progress)).Apply(Transform, WorldSpace);

    protected override void OnDisabled()
    {
        _arrival?.TrySetCanceled();
        _arrival = null;
    }

    private bool IsAt(TransformState pose) => new TransformState(Transform, WorldSpace).ApproximatelyEquals(pose, RotationTolerance);

    private void Play(bool isReverse)
    {
        Break();
        if (MoveFromCurrent)
            _start = new(Transform, WorldSpace);
        if (isReverse ? IsClosed : IsOpened)
            return;
        _arrival = new();
        IsMoving = true;
        _routine.Start(Move(isReverse ? LerpReverse : Lerp));
    }

    private void Break()
    {
        _routine.Stop();
        IsMoving = false;
        _arrival?.TrySetCanceled();
        _arrival = null;
    }

    private Routine Move(Action<float> step)
    {
        for (var time = 0f; time < AnimationDuration; time += UseRealtime ? Clock.RealDelta : Clock.Delta)
        {
            step(time / AnimationDuration);
            yield return Wait.Frame;
            if (!this.IsAlive)
                yield break;
        }
        step(1);
        var arrival = _arrival;
        _arrival = null;
        IsMoving = false;
        AnimationCompleted?.Invoke();
        CompleteActions.Run();
        arrival?.TrySetResult();
    }
}
