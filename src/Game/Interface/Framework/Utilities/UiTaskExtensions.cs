/*
 * Turns the next execution of a command into a task, by lending the command's methods for adding
 * and removing listeners to EventAwaiterUtility.
 */
namespace Korrin.UI;

public static class UiTaskExtensions
{
    /// Waits until the command is executed the next time.
    public static Task WaitEventAsync(this IActionCommand command, CancellationToken cancellationToken = default) =>
        EventAwaiterUtility.WaitEventAsync(command.AddListener, command.RemoveListener, cancellationToken);

    /// <summary>
    /// The task only tells that the command ran; its value is not passed on.
    /// </summary>
    public static Task WaitEventAsync<T>(this INotifyCommand<T> command, CancellationToken cancellationToken = default) =>
        EventAwaiterUtility.WaitEventAsync<T>(command.AddListener, command.RemoveListener, cancellationToken: cancellationToken);
}
