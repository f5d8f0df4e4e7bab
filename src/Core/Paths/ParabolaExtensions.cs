/*
 * Moves a thing along a parabola: evenly from start to end over the ground, under constant gravity
 * in height. CreateBallisticData turns the duration and the rise into a start speed and a gravity,
 * from which EvaluatePosition gives the place at a moment. Porabola and PorabolaAsync work these
 * out once, then report a position each frame and the end point last.
 */
namespace DefaultUtils;

/// Throws a thing to a point in a given time, in an arc that rises so far above the higher end.
public static class ParabolaExtensions
{
    /// <summary>
    /// Keeps the rise above zero, since a level or falling throw without extra height would
    /// otherwise divide by zero.
    /// </summary>
    private const float LeastRise = 1e-4f;

    public static BallisticData CreateBallisticData(float duration, Vector3 initialPos, Vector3 finalPos, float porabolaHeight)
    {
        var apex = MathF.Max(initialPos.Y, finalPos.Y) + MathF.Max(porabolaHeight, 0);
        var rise = MathF.Max(apex - initialPos.Y, LeastRise);
        // The drop from the apex to the end as a share of the rise. From height 0 to 3 with 1
        // above, the rise is 4 and the share 0.25; in 2 seconds that gives about 1.33 seconds up,
        // gravity 4.5 and start speed 6.
        var fallenAgain = MathF.Max(1 - (finalPos.Y - initialPos.Y) / rise, 0);
        // Fall time grows with the root of the height, so going down takes that root times the
        // time up.
        var timeUp = duration / (MathF.Sqrt(fallenAgain) + 1);
        var gravity = 2 * rise / (timeUp * timeUp);
        return new(timeUp * gravity, gravity);
    }

    public static float EvaluateVerticalPosition(float initialY, BallisticData ballisticData, float elapsedTime) =>
        initialY + ballisticData.InitialVerticalSpeed * elapsedTime - ballisticData.Gravity * elapsedTime * elapsedTime / 2;

    /// <summary>
    /// Both times must mean the same moment: normalizedTime is elapsedTime divided by the duration
    /// the data was made for.
    /// </summary>
    public static Vector3 EvaluatePosition(
        Vector3 initialPos,
        Vector3 finalPos,
        BallisticData ballisticData,
        float normalizedTime,
        float elapsedTime
    ) => Vector3.Lerp(initialPos, finalPos, normalizedTime) with { Y = EvaluateVerticalPosition(initialPos.Y, ballisticData, elapsedTime) };

    public static Routine Porabola(
        float duration,
        Vector3 initialPos,
        Vector3 finalPos,
        float porabolaHeight,
        Action<Vector3> changePosition
    )
    {
        var ballisticData = CreateBallisticData(duration, initialPos, finalPos, porabolaHeight);
        // A duration of zero or less skips the loop and goes straight to the end point.
        for (var elapsed = 0f; elapsed < duration; elapsed += Clock.Delta)
        {
            changePosition(EvaluatePosition(initialPos, finalPos, ballisticData, elapsed / duration, elapsed));
            yield return Wait.Frame;
        }
        // Frames rarely hit the duration exactly, so the end is set by itself.
        changePosition(finalPos);
    }

    /// <summary>
    /// The start position is read at the call, not when the routine first runs.
    /// </summary>
    public static Routine Porabola(Transform targetTransform, float duration, Vector3 finalPos, float porabolaHeight) =>
        Porabola(duration, targetTransform.Position, finalPos, porabolaHeight, position => targetTransform.Position = position);

    public static async Task PorabolaAsync(
        float duration,
        Vector3 initialPos,
        Vector3 finalPos,
        float porabolaHeight,
        Action<Vector3> changePosition,
        CancellationToken cancellationToken = default
    )
    {
        // A token cancelled beforehand ends the task before a position is reported.
        cancellationToken.ThrowIfCancellationRequested();
        var ballisticData = CreateBallisticData(duration, initialPos, finalPos, porabolaHeight);
        for (var elapsed = 0f; elapsed < duration; elapsed += Clock.Delta)
        {
            changePosition(EvaluatePosition(initialPos, finalPos, ballisticData, elapsed / duration, elapsed));
            await Wait.Frame.With(cancellationToken);
        }
        changePosition(finalPos);
    }

    public static Task PorabolaAsync(
        Transform targetTransform,
        float duration,
        Vector3 finalPos,
        float porabolaHeight,
        CancellationToken cancellationToken = default
    ) =>
        PorabolaAsync(
            duration,
            targetTransform.Position,
            finalPos,
            porabolaHeight,
            position => targetTransform.Position = position,
            cancellationToken
        );
}
