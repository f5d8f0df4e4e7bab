/*
 * Cancels a source only if that has not been requested yet, so a repeated call does nothing.
 */
namespace DefaultUtils;

public static class CancellationTokenExtensions
{
    public static void TryCancel(this CancellationTokenSource source)
    {
        if (!source.IsCancellationRequested)
            source.Cancel();
    }
}
