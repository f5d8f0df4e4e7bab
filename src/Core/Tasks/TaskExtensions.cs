namespace DefaultUtils;

public static class TaskExtensions
{
    /// Throws when the task takes longer in real time. The task itself goes on, and its result is dropped.
    public static async Task TimeoutAfter(this Task task, TimeSpan timeout)
    {
        using var source = new CancellationTokenSource();
        var delay = Wait.RealSeconds((float)timeout.TotalSeconds).With(source.Token).AsTask();
        if (await Task.WhenAny(task, delay) != task)
            throw new TimeoutException("The operation has timed out.");
        source.Cancel();
        await task;
    }
}
