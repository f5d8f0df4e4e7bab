/*
 * Calls a function with rising progress, once a frame; the overloads all end in the last one,
 * which holds the loop. Those without a state pass the callback itself as the state to a static
 * lambda, which then captures nothing. Those without a curve pass null, which leaves the progress
 * linear.
 */
namespace DefaultUtils;

/// Tweens as tasks.
public static class FrameTaskExtensions
{
    /// Calls with a progress from 0 to exactly 1, once a frame. A cancelled task never calls with 1.
    public static Task LerpAsync(
        float duration,
        Action<float>? lerpFunction,
        bool useRealtime = false,
        CancellationToken token = default
    ) => LerpAsync(duration, null, lerpFunction, useRealtime, token);

    public static Task LerpAsync<T>(
        float duration,
        T state,
        Action<T, float>? lerpFunction,
        bool useRealtime = false,
        CancellationToken token = default
    ) => LerpAsync(duration, null, state, lerpFunction, useRealtime, token);

    public static Task LerpAsync(
        float duration,
        Curve? curve,
        Action<float>? lerpFunction,
        bool useRealtime = false,
        CancellationToken token = default
    ) => LerpAsync(duration, curve, lerpFunction, static (call, progress) => call?.Invoke(progress), useRealtime, token);

    public static async Task LerpAsync<T>(
        float duration,
        Curve? curve,
        T state,
        Action<T, float>? lerpFunction,
        bool useRealtime = false,
        CancellationToken token = default
    )
    {
        // Time grows only after the frame's wait, so the first call comes at once with 0. A
        // duration of 1 with frames of 0.4 gives 0, 0.4, 0.8 and then the closing 1; a duration of
        // 0 skips the loop and gives only that 1.
        for (var time = 0f; time < duration; time += useRealtime ? Clock.RealDelta : Clock.Delta)
        {
            Call(time / duration);
            await Wait.Frame.With(token);
        }
        Call(1);

        // With a curve the callback gets the curve's value, so its last argument is whatever the
        // curve holds at 1.
        void Call(float progress) => lerpFunction?.Invoke(state, curve?.At(progress) ?? progress);
    }
}
