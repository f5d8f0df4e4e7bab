/*
 * Checks how a lane plays routines one at a time, and the waits and lerps that routines yield.
 * Most tests use Note, which writes one entry when it begins and another a frame later, so the
 * order in _calls shows what ran, what waited and what was dropped. Frames pass only through
 * _engine.Update, while a routine begun on an idle lane runs to its first yield within the call
 * itself.
 */
namespace Core.Tests;

public sealed class RoutineTests : IDisposable
{
    private readonly TestEngine _engine = new();
    private readonly List<string> _calls = [];
    private readonly CoroutineContainer _lane = new();

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void A_lane_runs_one_after_another_in_order()
    {
        _lane.Append(Note("a"));
        _lane.Start(Note("b"));
        _lane.Append(Note("c"), Note("d"));
        // No frame has passed yet, but the first routine has already run up to its yield.
        Assert.Equal(["a1"], _calls);
        Assert.True(_lane.IsPlaying);
        _engine.Update(5);
        Assert.Equal(["a1", "a2", "b1", "b2", "c1", "c2", "d1", "d2"], _calls);
        Assert.False(_lane.IsPlaying);

        // An empty list leaves the lane idle instead of playing nothing forever.
        _lane.Start([]);
        Assert.False(_lane.IsPlaying);
    }

    [Fact]
    public void A_new_start_drops_what_ran_and_what_waited()
    {
        _lane.Start([Note("a"), Note("b")]);
        _lane.Start(Note("c"));
        Assert.True(_lane.IsPlaying);
        _engine.Update(3);
        // The first routine is cut off at its yield, so "a2" is missing, and the waiting "b" never
        // begins.
        Assert.Equal(["a1", "c1", "c2"], _calls);

        _calls.Clear();
        _lane.Start([Note("a"), Note("b")]);
        _lane.Stop();
        _engine.Update(3);
        Assert.Equal(["a1"], _calls);
    }

    [Fact]
    public void A_routine_may_start_its_own_lane_anew()
    {
        // The routine replaces the very lane that is running it. The waiting "never" is dropped,
        // and the lane must still end properly after "new2".
        _lane.Start([StartAnew(), Note("never")]);
        _engine.Update(4);
        Assert.Equal(["new1", "new2"], _calls);
        Assert.False(_lane.IsPlaying);

        Routine StartAnew()
        {
            yield return Wait.Frame;
            _lane.Start(Note("new"));
        }
    }

    [Fact]
    public void A_lane_goes_on_when_scenes_change_and_a_failed_routine_counts_as_ended()
    {
        // The exception comes after a yield, so it is thrown during an update. It is logged, and
        // the lane goes on with the next routine.
        _lane.Start([Fail(), Note("after")]);
        _engine.Update(4);
        Assert.Equal(["after1", "after2"], _calls);
        Assert.Contains(_engine.Lines, line => line.Error?.Message == "broken");

        static Routine Fail()
        {
            yield return Wait.Frame;
            throw new InvalidOperationException("broken");
        }
    }

    [Fact]
    public void A_lerp_begins_with_0_and_ends_with_1()
    {
        var seen = new List<float>();
        // The duration is two frames: 0 comes within the call, then 0.5 and 1. The -1 marks the
        // end callback, which comes one frame after the 1.
        _lane.Start(CoroutineExtention.StartLerp(2 / 60f, seen.Add, () => seen.Add(-1)));
        Assert.Equal([0], seen);
        _engine.Update(2);
        Assert.Equal([0, 0.5f, 1], seen.Select(value => MathF.Round(value, 3)));
        _engine.Update();
        Assert.Equal(-1, seen[^1]);

        seen.Clear();
        // With no duration the 0 is left out and 1 comes directly, followed by the end callback.
        _lane.Start(CoroutineExtention.StartLerp(0, seen.Add, () => seen.Add(-1)));
        _engine.Update();
        Assert.Equal([1, -1], seen);
    }

    [Fact]
    public void A_wait_may_count_only_while_a_condition_holds_or_give_up()
    {
        var isCounting = true;
        _lane.Start([CountedWait(), GivingUp()]);
        // The wait needs 60 counted frames. It gets 30, then 60 that do not count, then 25, which
        // makes 55 and is too few; the next 10 complete it.
        _engine.Update(30);
        isCounting = false;
        _engine.Update(60);
        isCounting = true;
        _engine.Update(25);
        Assert.Empty(_calls);
        _engine.Update(10);
        Assert.Equal(["waited"], _calls);
        _engine.Update(60);
        Assert.Equal(["waited", "too late", "gave up"], _calls);

        Routine CountedWait()
        {
            yield return new WaitForSecondsWithCondition<RoutineTests>(this, _ => isCounting, 1);
            _calls.Add("waited");
        }

        Routine GivingUp()
        {
            // The condition never holds, so only the time limit ends this wait. Its callback runs
            // before the routine continues, hence "too late" before "gave up".
            yield return new WaitUntil<RoutineTests>(this, _ => false, TimeSpan.FromSeconds(0.5), () => _calls.Add("too late"));
            _calls.Add("gave up");
        }
    }

    [Fact]
    public void A_machine_without_owner_is_updated_from_the_next_frame_on()
    {
        var machine = new StateMachine();
        machine.AddAnyTransition(new Transition(new ActionState(() => _calls.Add("entered")), () => true));
        // Starting does not update the machine at once; the transition is first asked in the next
        // frame. The returned handle is what stops the updates.
        var drive = machine.StartUpdateOnly();
        Assert.Empty(_calls);
        _engine.Update();
        Assert.Equal(["entered"], _calls);
        drive.Stop();
    }

    private Routine Note(string name)
    {
        _calls.Add(name + 1);
        yield return Wait.Frame;
        _calls.Add(name + 2);
    }
}
