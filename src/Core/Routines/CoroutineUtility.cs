/*
 * Offers delayed actions with the callback before the delay, and a vertical move along a curve;
 * only `WaitAndStart` starts its routine itself.
 */
namespace DefaultUtils;

public static class CoroutineUtility
{
    public static Routine WaitAndStartCoroutine(Action act, float delay) => CoroutineExtention.WaitAndStart(delay, act);

    public static void WaitAndStart(SceneComponent behaviour, Action act, float delay) =>
        behaviour.StartRoutine(WaitAndStartCoroutine(act, delay));

    /// Moves the body by the curve's height times the offset, starting from its present place.
    public static Routine MoveYAxis(Transform body, float duration, float offset, Curve curve)
    {
        if (duration <= 0)
            yield break;
        var startY = body.Position.Y;
        for (var elapsed = 0f; elapsed < duration; elapsed += Clock.Delta)
        {
            // Measured from `startY`, so offsets do not add up: height 0.5 with offset 2 gives
            // `startY` + 1.
            body.Position = body.Position with { Y = startY + curve.At(elapsed / duration) * offset };
            yield return Wait.Frame;
        }
    }
}
