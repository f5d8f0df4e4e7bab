namespace Korrin.World;

/// Grows out of the ground, and shrinks back into it. It is a record so that a copied object animates itself and not the original.
public sealed record ScaleAnimation : IShowHideAnimation
{
    private CoroutineContainer? _running;
    private Vector3 _originalScale;
    private Vector3 _originalPosition;

    public required Transform AnimatedTransform { get; init; }
    public ScaleAnimationSettings ShowScaleAnimationSettings { get; init; } = new() { StartScale = Vector3.Zero };
    public ScaleAnimationSettings HideScaleAnimationSettings { get; init; } = new() { FinishScale = Vector3.Zero };

    public void Init()
    {
        _originalScale = AnimatedTransform.LocalScale;
        _originalPosition = AnimatedTransform.LocalPosition;
    }

    public float PlayShow() => Play(ShowScaleAnimationSettings, hidesAfter: false);

    public float PlayHide() => Play(HideScaleAnimationSettings, hidesAfter: true);

    public void ForceSetShowState() => Apply(ShowScaleAnimationSettings, 1, 1);

    public void ForceSetHideState() => AnimatedTransform.SceneObject.IsActive = false;

    public void Reset()
    {
        if (_running is not { IsPlaying: true })
            return;
        _running.Stop();
        AnimatedTransform.LocalScale = _originalScale;
        AnimatedTransform.LocalPosition = _originalPosition;
    }

    private float Play(ScaleAnimationSettings settings, bool hidesAfter)
    {
        AnimatedTransform.SceneObject.IsActive = true;
        (_running ??= new()).Start(Run());
        return settings.Duration;

        Routine Run()
        {
            for (var time = 0f; time < settings.Duration && AnimatedTransform.IsAlive; time += Clock.Delta)
            {
                var share = time / settings.Duration;
                Apply(settings, Math.Clamp(settings.XzCurve.At(share), 0, 1), Math.Clamp(settings.YCurve.At(share), 0, 1));
                yield return Wait.Frame;
            }
            if (!AnimatedTransform.IsAlive)
                yield break;
            Apply(settings, 1, 1);
            if (hidesAfter)
                ForceSetHideState();
        }
    }

    private void Apply(ScaleAnimationSettings settings, float flat, float up)
    {
        var start = settings.StartScale;
        var finish = settings.FinishScale;
        AnimatedTransform.LocalScale =
            _originalScale
            * new Vector3(float.Lerp(start.X, finish.X, flat), float.Lerp(start.Y, finish.Y, up), float.Lerp(start.Z, finish.Z, flat));
        AnimatedTransform.LocalPosition =
            _originalPosition + Vector3.Up * (float.Lerp(settings.StartYOffset, settings.FinishYOffset, up) * _originalScale.Y);
    }
}

/// Scales and heights are shares of the object's own.
public sealed record ScaleAnimationSettings
{
    public float Duration { get; init; } = 0.4f;
    public Vector3 StartScale { get; init; } = Vector3.One;
    public Vector3 FinishScale { get; init; } = Vector3.One;
    public float StartYOffset { get; init; }
    public float FinishYOffset { get; init; }
    public Curve XzCurve { get; init; } = Curve.Line(0, 0, 1, 1);
    public Curve YCurve { get; init; } = Curve.Line(0, 0, 1, 1);
}
