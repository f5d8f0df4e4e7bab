/*
 * Checks tasks that wait for an event and timelines that play tweens, both driven frame by frame
 * by the engine's host.
 */
namespace Core.Tests;

public sealed class TaskTests : IDisposable
{
    private readonly TestEngine _engine = new();

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void An_event_is_awaited_until_its_argument_passes()
    {
        // The delegate is null again once the last handler is removed, which is how the test sees
        // that a wait has cleaned up after itself.
        Action<int>? told = null;
        var wait = EventAwaiterUtility.WaitEventWithResultAsync<int>(
            handler => told += handler,
            handler => told -= handler,
            number => number > 2
        );
        // 1 fails the condition number > 2, so the wait stays open and subscribed.
        told!(1);
        Assert.False(wait.IsCompleted);
        told(3);
        Assert.Equal(3, _engine.Host.UpdateUntil(wait));
        Assert.Null(told);

        using var source = new CancellationTokenSource();
        var cancelled = EventAwaiterUtility.WaitEventAsync<int>(
            handler => told += handler,
            handler => told -= handler,
            cancellationToken: source.Token
        );
        // A cancelled wait must also take its handler back, though the event never came.
        source.Cancel();
        Assert.ThrowsAny<OperationCanceledException>(() => _engine.Host.UpdateUntil(cancelled));
        Assert.Null(told);
    }

    [Fact]
    public void A_timeline_moves_things_from_their_share_of_the_time_on()
    {
        var whole = new List<float>();
        var half = new List<float>();
        // The duration is four frames. The second action begins at half time and has its own
        // course from there: at 0.5, 0.75 and 1 of the whole it gets 0, 0.5 and 1.
        var timeline = new UiTweenTimeline().AddStep(new ParallelUiTween(4 / 60f, (0, whole.Add), (0.5f, half.Add)));
        _engine.Host.UpdateUntil(timeline.PlayAsync(1, false, default));
        Assert.Equal([0, 0.25f, 0.5f, 0.75f, 1], whole.Select(value => MathF.Round(value, 3)));
        Assert.Equal([0, 0.5f, 1], half.Select(value => MathF.Round(value, 3)));
    }

    [Fact]
    public void An_endless_timeline_without_duration_does_not_hold_the_frame()
    {
        using var source = new CancellationTokenSource();
        var passes = 0;
        // -1 repeats without end and the step takes no time, so a timeline that did not wait
        // between passes would never return. About one pass per frame is expected.
        var play = new UiTweenTimeline().AddStep(new ActionsUiTween(() => passes++)).PlayAsync(-1, true, source.Token);
        _engine.Update(5);
        Assert.InRange(passes, 5, 6);
        source.Cancel();
        Assert.ThrowsAny<OperationCanceledException>(() => _engine.Host.UpdateUntil(play));
    }
}
