/*
 * Drives the alpha of a graphic along a curve, one step per frame, from the moment the component
 * is enabled.
 */
namespace Korrin.UI;

public sealed class BlinkImage : SceneComponent
{
    public required UiGraphic Image { get; init; }

    /// Seconds.
    public float Duration { get; init; } = 1;
    public Curve AlphaCurve { get; init; } = Curve.Line(0, 0, 1, 1);
    public bool Loop { get; init; }

    protected override void OnEnabled() => StartRoutine(Blink());

    private Routine Blink()
    {
        do
        {
            // With Duration 0 a pass still takes one frame, at time 0, and shows the curve's value
            // at 1.
            for (var time = 0f; time <= Duration; time += Clock.Delta)
            {
                Image.Color = Image.Color with { A = AlphaCurve.At(Duration > 0 ? time / Duration : 1) };
                yield return Wait.Frame;
            }
        } while (Loop);
    }
}
