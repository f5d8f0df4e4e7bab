/*
 * Turns an event into a task: a handler completes a TaskCompletionSource, and the finally block
 * unsubscribes it whether the wait ends by the event or by cancellation. The caller's two
 * delegates must add and remove the very handler they are given. The filtered overload without a
 * result forwards to WaitEventWithResultAsync and hides the value.
 */
namespace DefaultUtils;

/// Awaits an event once. The caller passes how to subscribe and unsubscribe.
public static class EventAwaiterUtility
{
    public static async Task WaitEventAsync(
        Action<Action> subscribe,
        Action<Action> unsubscribe,
        CancellationToken cancellationToken = default
    )
    {
        var source = new TaskCompletionSource();
        // The event may fire again before the handler is removed; TrySetResult ignores that, where
        // SetResult would throw.
        Action handler = () => source.TrySetResult();
        // Subscribing comes before the wait, and an event raised during it already completes the
        // source.
        subscribe(handler);
        try
        {
            await source.Task.WaitAsync(cancellationToken);
        }
        finally
        {
            unsubscribe(handler);
        }
    }

    public static Task WaitEventAsync<T>(
        Action<Action<T>> subscribe,
        Action<Action<T>> unsubscribe,
        Func<T, bool>? predicate = null,
        CancellationToken cancellationToken = default
    ) => WaitEventWithResultAsync(subscribe, unsubscribe, predicate, cancellationToken);

    /// Returns the first argument that passes the filter.
    public static async Task<T> WaitEventWithResultAsync<T>(
        Action<Action<T>> subscribe,
        Action<Action<T>> unsubscribe,
        Func<T, bool>? predicate = null,
        CancellationToken cancellationToken = default
    )
    {
        var source = new TaskCompletionSource<T>();
        Action<T> handler = value =>
        {
            // Without a filter the first value is taken; a rejected one leaves the handler in
            // place and the wait goes on.
            if (predicate?.Invoke(value) ?? true)
                source.TrySetResult(value);
        };
        subscribe(handler);
        try
        {
            return await source.Task.WaitAsync(cancellationToken);
        }
        finally
        {
            unsubscribe(handler);
        }
    }
}
