namespace Korrin.World;

/// A shader parameter to animate. Without number values, the colours are animated.
public sealed record MaterialParameter(string ParameterName)
{
    public float? FromFloat { get; init; }
    public float? ToFloat { get; init; }
    public Color FromColor { get; init; } = Color.White;
    public Color ToColor { get; init; } = Color.White;

    public void Apply(Renderer renderer, float share)
    {
        if (FromFloat is null && ToFloat is null)
            renderer.Overrides.Set(ParameterName, Color.Blend(FromColor, ToColor, share));
        else
            renderer.Overrides.Set(ParameterName, float.Lerp(FromFloat ?? 0, ToFloat ?? 0, share));
    }
}

/// Animates shader parameters of everything below its object, for example to light up, fade or change colour.
public sealed class MaterialParameterController : SceneComponent, IRestorable
{
    private readonly CoroutineContainer _routine = new();

    /// Seconds.
    public float AnimationDuration { get; init; } = 0.5f;
    public Curve Curve { get; init; } = Curve.Line(0, 0, 1, 1);
    public DesignerActions CompleteActions { get; init; } = new();
    public required IReadOnlyList<MaterialParameter> Parameters { get; init; }

    public void PlayAnimation() => Play(share => Apply(Curve.At(share)));

    public void PlayReverseAnimation() => Play(share => Apply(Curve.At(1 - share)));

    public void Restore()
    {
        _routine.Stop();
        Apply(0);
    }

    protected override void OnStarted() => Apply(0);

    protected override void OnGone() => _routine.Stop();

    private void Play(Action<float> step) => _routine.Start(CoroutineExtention.StartLerp(AnimationDuration, step, CompleteActions.Run));

    private void Apply(float share)
    {
        if (!this.IsAlive)
            return;
        foreach (var renderer in FindAll<Renderer>(In.Children))
        foreach (var parameter in Parameters)
            parameter.Apply(renderer, Math.Clamp(share, 0, 1));
    }
}
