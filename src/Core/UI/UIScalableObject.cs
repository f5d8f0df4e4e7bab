namespace DefaultUtils;

/// Scales things up and down, once or for ever.
public sealed class UIScalableObject : SceneComponent
{
    private Routine? _coroutine;

    /// The objects that swell: the object itself when none are given.
    public IReadOnlyList<Transform> ObjectsForScale { get; init; } = [];
    public bool PlayOnAwake { get; init; } = true;
    public bool Loop { get; init; } = true;
    public LoopKind LoopType { get; init; }
    public Vector3 StartScale { get; init; } = Vector3.One;
    public Vector3 FinalScale { get; init; } = Vector3.One;

    /// Seconds that swelling takes, one way.
    public float AnimationLength { get; set; } = 1;

    /// How the size changes over time: evenly without a curve.
    public Curve? Curve { get; init; }
    public DesignerActions StopEvent { get; init; } = new();

    /// Raised at the end, also when the animation was switched off on the way.
    public event Action? FinishAction;

    protected override void OnEnabled()
    {
        if (PlayOnAwake)
            StartScaling();
    }

    protected override void OnDisabled()
    {
        if (_coroutine is not null)
            Finish();
    }

    public void StartScaling(float duration)
    {
        AnimationLength = duration;
        StartScaling();
    }

    public void StartScaling()
    {
        StopCoroutine();
        _coroutine = StartRoutine(Run());
    }

    public void StopCoroutine()
    {
        StopRoutine(_coroutine);
        _coroutine = null;
    }

    public void Scale(float dlt)
    {
        var scale = Vector3.Blend(StartScale, FinalScale, Curve?.At(dlt) ?? dlt);
        if (ObjectsForScale.Count == 0)
            Transform.LocalScale = scale;
        foreach (var thing in ObjectsForScale)
            thing.LocalScale = scale;
    }

    private Routine Run()
    {
        var isForward = true;
        for (var time = 0f; ; )
        {
            Scale(AnimationLength > 0 ? time / AnimationLength : 1);
            yield return Wait.Frame;
            time += isForward ? Clock.Delta : -Clock.Delta;
            if (isForward ? time < AnimationLength : time > 0)
                continue;

            if (!Loop)
                break;
            if (LoopType == LoopKind.PingPong)
                isForward = !isForward;
            time = isForward ? 0 : AnimationLength;
        }
        Finish();
    }

    private void Finish()
    {
        StopCoroutine();
        StopEvent.Run();
        FinishAction?.Invoke();
    }

    /// What follows the end: the way back, or the start again.
    public enum LoopKind
    {
        PingPong,
        Repeat,
    }
}
