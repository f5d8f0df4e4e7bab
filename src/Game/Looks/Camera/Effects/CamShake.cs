namespace Korrin.Camera;

/// Shakes a camera for a moment of game time; a new shake takes the place of the old one.
public sealed class CamShake : SceneComponent
{
    private const float BaseScale = 2;

    /// Metres of trembling for an amplitude of 1, and swings a second for a frequency of 1.
    private const float Reach = 0.035f;
    private const float Swings = 7;

    private readonly CoroutineContainer _shakeRoutine = new();

    public required VirtualCamera VirtualCamera { get; init; }

    /// How hard it shakes, over the share of the time.
    public Curve AmplitudeCurve { get; init; } = new(new(0, 1), new(1, 0));
    public float Time { get; init; } = 0.5f;

    /// Without the base frequency hard shakes are quick ones.
    public bool UseBaseFrequency { get; init; } = true;
    public float BaseFrequency { get; init; } = 2;

    public void Shake(float intensity) => Shake(intensity, Time);

    public void Shake(float intensity, float duration)
    {
        if (intensity <= 0 || duration <= 0)
            return;
        _shakeRoutine.Start(Tremble(BaseScale * intensity, duration));
    }

    public void StopShake()
    {
        _shakeRoutine.Stop();
        SetNoise(0, 0);
    }

    public void SetNoise(float frequency, float amplitude) => VirtualCamera.Shake = new(amplitude * Reach, frequency * Swings);

    protected override void OnGone() => _shakeRoutine.Stop();

    private Routine Tremble(float amplitude, float duration)
    {
        for (var passed = 0f; passed < duration; passed += Clock.Delta)
        {
            SetNoise(UseBaseFrequency ? BaseFrequency : amplitude, amplitude * AmplitudeCurve.At(passed / duration));
            yield return Wait.Frame;
        }
        SetNoise(0, 0);
    }
}
