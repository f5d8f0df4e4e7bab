using Korrin.UI;

namespace Korrin.Tests.UI;

public sealed class WindowQueueTests : IDisposable
{
    private readonly Interface _ui = new();
    private readonly List<string> _opened = [];
    private readonly Dictionary<string, TaskCompletionSource> _windows = [];

    public void Dispose() => _ui.Dispose();

    [Fact]
    public void The_most_urgent_window_comes_first_and_each_waits_for_its_occasion()
    {
        _ui.Hands.AreAtRest = _ui.Hands.AreIdle = false;
        Show("news", Occasion.Quiet);
        Show("gift", Occasion.Rest);
        Show("second gift", Occasion.Rest);
        Show("pet", Occasion.Now);
        Show("second pet", Occasion.Now);
        Assert.Equal(["pet"], _opened);
        Close("pet");
        Close("second pet");
        Assert.Equal(["pet", "second pet"], _opened);
        _ui.Hands.AreAtRest = _ui.Hands.AreIdle = true;
        _ui.Update();
        Close("gift");
        Close("second gift");
        Close("news");
        Assert.Equal(["pet", "second pet", "gift", "second gift", "news"], _opened);
    }

    [Fact]
    public void A_window_that_is_broken_off_keeps_nobody_waiting()
    {
        var queue = _ui.Get<WindowQueue>();
        using var end = new CancellationTokenSource();
        var lost = queue.ShowAsync(Occasion.Now, () => new TaskCompletionSource().Task);
        var calledOff = queue.ShowAsync(Occasion.Now, () => throw new InvalidOperationException("It was called off"), end.Token);
        var faulty = queue.ShowAsync(Occasion.Now, () => throw new InvalidOperationException("No such hero"));
        Show("gift", Occasion.Rest);
        end.Cancel();
        _ui.Update();
        Assert.Equal((false, true, false), (lost.IsCompleted, calledOff.IsCompleted, calledOff.Result));
        _ui.Update(4);
        Assert.True(lost.IsCompleted && faulty.IsCompleted);
        Assert.Equal(["gift"], _opened);
        Assert.Contains("No such hero", Assert.Single(_ui.Errors), StringComparison.Ordinal);
    }

    [Fact]
    public void One_error_does_not_close_the_queue_for_good()
    {
        var queue = new WindowQueue(new FaultyHands());
        queue.ShowAsync(Occasion.Rest, () => Task.CompletedTask).Forget();
        _ui.Update();
        var next = queue.ShowAsync(Occasion.Rest, () => Task.CompletedTask);
        _ui.Update();
        Assert.True(next.IsCompletedSuccessfully);
    }

    private void Show(string window, Occasion occasion)
    {
        var closed = _windows[window] = new();
        _ui.Get<WindowQueue>()
            .ShowAsync(
                occasion,
                () =>
                {
                    _opened.Add(window);
                    return closed.Task;
                }
            )
            .Forget();
    }

    private void Close(string window)
    {
        Assert.Equal(window, _opened[^1]);
        _windows[window].SetResult();
        _ui.Update(0.1f);
    }

    private sealed class FaultyHands : IHeroHands
    {
        private int _looks;

        public bool MayPause => true;
        public bool AreFree => true;
        public bool AreAtRest => _looks++ > 0 ? true : throw new InvalidOperationException("The hero is just being replaced");
        public bool AreIdle => true;
    }
}
