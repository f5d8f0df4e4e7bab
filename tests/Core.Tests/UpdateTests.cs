/*
 * Checks the services that call many objects each frame: plain updates, updates spread over
 * frames, batched questions, and the detector for blocked bodies. Each test registers small
 * recording objects, lets the engine run, and compares what they noted.
 * SingleUpdateManager.Instance and the static calls of Doubler are used while the test's engine is
 * running.
 */
namespace Core.Tests;

public sealed class UpdateTests : IDisposable
{
    private readonly TestEngine _engine = new();
    private readonly List<string> _calls = [];

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void The_last_to_come_is_called_first_and_one_that_fails_or_leaves_silences_nobody()
    {
        var manager = SingleUpdateManager.Instance;
        // The lambda needs the variable before the object exists; it is assigned long before the
        // first call.
        Called leaver = null!;
        leaver = new(() =>
        {
            _calls.Add("leaver");
            manager.Remove(leaver);
        });
        manager.Add(new Called(() => _calls.Add("first")));
        manager.Add(leaver);
        // Added twice, it is still called once, and one Remove is enough.
        manager.Add(leaver);
        manager.Add(new Called(() => throw new InvalidOperationException("broken")));
        manager.Add(new Called(() => _calls.Add("last")));
        _engine.Update(2);
        Assert.Equal(["last", "leaver", "first", "last", "first"], _calls);
        Assert.Single(_engine.Lines, line => line.Error is not null); // the same again is only counted
    }

    /// <summary>
    /// One item takes one frame, six go two at a time over three frames, and twelve go three at a
    /// time over four.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 1), InlineData(6, 2, 3), InlineData(12, 3, 4)]
    public void A_batch_is_spread_over_frames(int count, int aFrame, int frames)
    {
        var turns = new int[count];
        for (var i = 0; i < count; i++)
        {
            // The loop variable is shared by the lambdas, so each needs its own copy, or they
            // would count in the wrong place.
            var index = i;
            SingleUpdateManager.Instance.AddBatched(new Called(() => turns[index]++));
        }
        _engine.Update();
        Assert.Equal(aFrame, turns.Sum());
        // For one frame this is Update(0), which must not give anyone a second turn.
        _engine.Update(frames - 1);
        Assert.All(turns, times => Assert.Equal(1, times));
    }

    [Fact]
    public void Questions_are_answered_in_the_next_update_whoever_comes_or_leaves_between()
    {
        var askers = Enumerable.Range(1, 3).Select(number => new Asker(number)).ToList();
        askers.ForEach(Doubler.Register);
        // A second registration must not bring a second answer.
        Doubler.Register(askers[0]);
        _engine.Update();
        // The questions 1, 2 and 3 are already under way. The one who left gets nothing, and the
        // third still gets 6, so answers follow the asker and not a position in a list that has
        // changed.
        Doubler.Unregister(askers[1]);
        Doubler.Register(new Asker(9));
        _engine.Update();
        Assert.Equal(
            [
                [2],
                [],
                [6],
            ],
            askers.Select(asker => asker.Answers)
        );
    }

    [Fact]
    public void A_body_is_stuck_from_the_first_blocked_move_until_it_moves()
    {
        var told = new List<bool>();
        var detector = new IsStationary(0.01f, 1.5f, 0.5f);
        detector.OnChangeStationarity += told.Add;
        // The second argument says that the body wants to move by 0.1 each time. While x stays at
        // 1.1 it is blocked, and 1.2 frees it. The listener hears true twice before the false.
        foreach (var x in new[] { 1, 1.1f, 1.1f, 1.1f, 1.1f, 1.2f })
        {
            _engine.Update();
            detector.UpdatePosition(new(x, 0, 0), new(0.1f, 0, 0));
        }
        Assert.Equal([true, true, false], told);
        Assert.False(detector);
    }

    private sealed class Called(Action act) : IUpdatable
    {
        public void OnUpdate(float deltaTime) => act();
    }

    private sealed class Asker(int number) : IBatchJobClient<int, int>
    {
        public List<int> Answers { get; } = [];

        public void ApplyResult(in int result) => Answers.Add(result);

        /// <summary>
        /// It has a question each time, so a missing answer is never due to a missing question.
        /// </summary>
        public bool TryCreateCommand(out int command)
        {
            command = number;
            return true;
        }
    }

    private sealed class Doubler : BatchJobManager<Doubler, Asker, int, int>
    {
        protected override void ScheduleBatch(ReadOnlyMemory<int> commands, Memory<int> results)
        {
            // Results go to the same index as their commands.
            for (var i = 0; i < commands.Length; i++)
                results.Span[i] = commands.Span[i] * 2;
        }
    }
}
