/*
 * Checks how tasks and waits live together with the engine's loop. Awaited code goes on only when
 * `_engine.Update` runs, so each test starts its work, drives the frames by hand and then looks at
 * the task.
 */
namespace Engine.Tests;

public sealed class LoopTaskTests : IDisposable
{
    private readonly TestEngine _engine = new();

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void Work_of_another_thread_comes_back_to_the_loop()
    {
        var game = Environment.CurrentManagedThreadId;
        // Starts as the game thread's number, so the test fails if the pool work never ran
        // elsewhere. The code after the await must be back on the game thread, which it reaches
        // through the updates below.
        var worker = game;
        var after = 0;
        var task = Work();
        while (!task.IsCompleted)
            _engine.Update();
        Assert.NotEqual(game, worker);
        Assert.Equal(game, after);

        async Task Work()
        {
            await Task.Run(() => worker = Environment.CurrentManagedThreadId);
            after = Environment.CurrentManagedThreadId;
        }
    }

    [Fact]
    public void A_cancelled_wait_throws_or_answers_false()
    {
        using var source = new CancellationTokenSource();
        var thrown = Wait.Seconds(10).With(source.Token).AsTask();
        var answered = Wait.FixedStep.Unless(source.Token).AsTask();
        // Stops the game's time, so neither wait can end by itself and only the cancelling is left
        // to finish them. `With` then cancels the task, `Unless` answers false.
        Clock.Scale = 0;
        _engine.Update();
        source.Cancel();
        _engine.Update();
        Assert.True(thrown.IsCanceled);
        Assert.False(answered.Result);
    }

    [Fact]
    public void A_cancelled_task_stops_the_routine_that_it_waits_for()
    {
        using var source = new CancellationTokenSource();
        var steps = 0;
        var task = Wait.For(Count()).Unless(source.Token).AsTask();
        _engine.Update();
        _engine.Update();
        source.Cancel();
        _engine.Update(5);
        Assert.False(task.Result);
        // Seven updates have run in all. A routine that outlived its task would have counted past
        // 3.
        Assert.Equal(3, steps);

        Routine Count()
        {
            while (true)
            {
                steps++;
                yield return Wait.Frame;
            }
        }
    }

    [Fact]
    public void A_forgotten_task_logs_errors_but_no_cancellation()
    {
        Task.FromException(new InvalidOperationException("broken")).Forget();
        // A token that is already cancelled. `Single` below shows that only the exception left a
        // line.
        Task.FromCanceled(new(true)).Forget();
        Assert.Contains("broken", Assert.Single(_engine.Lines).Message);
    }

    [Fact]
    public void A_gate_lets_one_through_at_a_time_in_order()
    {
        var gate = new TaskGate();
        var told = new List<string>();
        using var source = new CancellationTokenSource();
        var tasks = new[] { Pass("first", default), Pass("second", source.Token), Pass("third", default) };
        source.Cancel();
        // "first" enters before any update, as a free gate does not wait. Cancelling "second" must
        // not let "third" in while the turn is still held.
        Assert.Equal(["first"], told);
        _engine.Update(5);
        Assert.Equal(["first", "third"], told);
        Assert.True(tasks[1].IsCanceled);
        Assert.False(gate.IsTaken);

        async Task Pass(string name, CancellationToken token)
        {
            // The turn is given back when the method ends, one frame later, and that lets the next
            // waiting task in.
            using var turn = await gate.Enter(token);
            told.Add(name);
            await Wait.Frame;
        }
    }

    [Fact]
    public void Waiting_every_frame_makes_no_garbage()
    {
        Forever().Forget();
        // The first hundred frames take the one-time allocations, so that the second hundred
        // measure only the waiting itself.
        _engine.Update(100);
        var before = GC.GetAllocatedBytesForCurrentThread();
        _engine.Update(100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        static async Task Forever()
        {
            while (true)
                await Wait.Frame;
        }
    }
}
