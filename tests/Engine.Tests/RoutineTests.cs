namespace Engine.Tests;

public sealed class RoutineTests : IDisposable
{
    private readonly TestEngine _engine = new();
    private readonly List<string> _told = [];

    public void Dispose() => _engine.Dispose();

    public static TheoryData<string, Wait, int> Waits =>
        new()
        {
            { "frame", Wait.Frame, 1 },
            { "frames", Wait.Frames(3), 3 },
            { "no time", Wait.Seconds(0), 1 },
            { "a second", Wait.Seconds(1), 60 },
            { "real time", Wait.RealSeconds(0.5f), 30 },
            { "fixed step", Wait.FixedStep, 1 },
            { "late", Wait.LateFrame, 1 },
            { "end", Wait.EndOfFrame, 1 },
            { "what is true", Wait.Until(() => true), 0 },
            { "what never comes", Wait.Until(() => false, atMost: 0.1f), 6 },
            { "a task that has ended", Wait.For(Task.CompletedTask), 0 },
            { "no routines", Wait.ForAll(), 0 },
        };

    [Theory]
    [MemberData(nameof(Waits))]
    public void A_wait_lasts_as_long_in_a_routine_as_in_a_task(string what, Wait wait, int updates)
    {
        var routine = Current.Routines.Start(Run());
        var task = Await();
        for (var i = 0; i < updates; i++)
        {
            Assert.True(Current.Routines.IsRunning(routine), what);
            Assert.False(task.IsCompleted, what);
            _engine.Update();
        }
        Assert.False(Current.Routines.IsRunning(routine), what);
        Assert.True(task.IsCompletedSuccessfully, what);

        Routine Run()
        {
            yield return wait;
        }

        async Task Await() => await wait;
    }

    [Fact]
    public void A_paused_game_stops_game_time_but_not_frames()
    {
        Clock.Scale = 0;
        var frame = Of(Wait.Frame);
        var real = Of(Wait.RealSeconds(0.1f));
        var game = Of(Wait.Seconds(0.1f));
        var step = Of(Wait.FixedStep);
        _engine.Update(20);
        Assert.Equal([false, false, true, true], new[] { frame, real, game, step }.Select(Current.Routines.IsRunning));

        static Routine Of(Wait wait)
        {
            return Current.Routines.Start(Run());

            Routine Run()
            {
                yield return wait;
            }
        }
    }

    [Fact]
    public void A_nested_routine_that_never_waits_costs_no_frame()
    {
        Current.Routines.Start(Outer());
        Assert.Equal(["inner", "outer"], _told);

        Routine Outer()
        {
            yield return Wait.For(Inner());
            _told.Add("outer");
        }

        Routine Inner()
        {
            _told.Add("inner");
            yield break;
        }
    }

    [Fact]
    public void Stopping_ends_the_inner_ones_first()
    {
        var outer = Current.Routines.Start(Outer());
        Current.Routines.Stop(outer);
        Assert.Equal(["inner stopped", "outer closed"], _told);
        _engine.Update(5);
        Assert.Equal(2, _told.Count);

        Routine Outer()
        {
            try
            {
                yield return Wait.For(Lasting("inner", 3));
                _told.Add("never");
            }
            finally
            {
                _told.Add("outer closed");
            }
        }
    }

    [Fact]
    public void Stopped_from_inside_the_step_runs_on_to_its_wait()
    {
        Routine? outer = null;
        outer = Outer();
        Current.Routines.Start(outer);
        Assert.Equal(["still here", "inner closed", "outer closed"], _told);

        Routine Outer()
        {
            try
            {
                yield return Wait.For(Inner());
            }
            finally
            {
                _told.Add("outer closed");
            }
        }

        Routine Inner()
        {
            try
            {
                Current.Routines.Stop(outer);
                Assert.False(Current.Routines.IsRunning(outer));
                _told.Add("still here");
                yield return Wait.Frame;
            }
            finally
            {
                _told.Add("inner closed");
            }
        }
    }

    [Fact]
    public void A_nested_one_that_fails_or_is_stopped_counts_as_ended()
    {
        var stopped = Lasting("stopped", 10);
        Current.Routines.Start(Outer());
        Current.Routines.Stop(stopped);
        Assert.Equal(["after failure", "stopped stopped"], _told);
        _engine.Update();
        Assert.Equal("after stop", _told[^1]);
        Assert.Contains("RoutineTests.Faulty", Assert.Single(_engine.Lines).Message);

        Routine Outer()
        {
            yield return Wait.For(Faulty());
            _told.Add("after failure");
            yield return Wait.For(stopped);
            _told.Add("after stop");
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_routine_that_never_waits_is_ended_with_an_error(bool isNested)
    {
        Current.Routines.Start(isNested ? Nesting() : Running());
        Assert.Contains(isNested ? "RoutineTests.Nesting" : "RoutineTests.Running", Assert.Single(_engine.Lines).Message);
    }

    [Fact]
    public void A_components_routine_ends_with_its_object_and_a_shared_one_goes_on()
    {
        var owner = new SceneObject("owner").Add(new Plain());
        var own = owner.StartRoutine(Lasting("own", 100));
        var shared = Current.Routines.Start(Lasting("shared", 100));
        owner.IsOn = false;
        Assert.True(Current.Routines.IsRunning(own));

        owner.SceneObject.IsActive = false;

        Assert.False(Current.Routines.IsRunning(own));
        Assert.True(Current.Routines.IsRunning(shared));
        Assert.Equal(["own stopped"], _told);
    }

    private Routine Lasting(string name, int frames)
    {
        var isDone = false;
        try
        {
            yield return Wait.Frames(frames);
            isDone = true;
        }
        finally
        {
            if (!isDone)
                _told.Add($"{name} stopped");
        }
    }

    private static Routine Faulty()
    {
        yield return Wait.For(Task.CompletedTask);
        throw new InvalidOperationException("broken");
    }

    private static Routine Running()
    {
        while (true)
            yield return Wait.Until(() => true);
    }

    private static Routine Nesting()
    {
        yield return Wait.For(Nesting());
    }

    private sealed class Plain : SceneComponent;
}
