using Korrin.Missions;
using Korrin.Missions.Campaign;

namespace Korrin.Tests.World;

/// Whatever the player does ends in several ways. Only a success counts as one.
public sealed class EndTests : EngineTest
{
    public enum End
    {
        Done,
        Reset,
        SetUpAnew,
        Lost,
    }

    /// An interaction of two steps ends in the first or in the second one.
    [Theory]
    [InlineData(End.Done, 2, true)]
    [InlineData(End.Reset, 1, false)]
    [InlineData(End.Reset, 2, false)]
    [InlineData(End.SetUpAnew, 1, false)]
    [InlineData(End.SetUpAnew, 2, false)]
    [InlineData(End.Lost, 1, false)]
    [InlineData(End.Lost, 2, false)]
    public void An_interaction_is_complete_only_after_its_last_step(End end, int step, bool isComplete)
    {
        var place = new SceneObject("Counter").Transform;
        var counter = new TransformInteractable(place, new PointOfInterestTransformPositionProvider(place));
        var (completed, done) = (0, 0);
        counter.OnCompleteInteraction += _ => completed++;
        SetUp();
        var visit = counter.InteractAsync(null, default);
        Assert.Equal((isComplete ? 1 : 0, step), (completed, done));
        Assert.Equal(end == End.Lost, visit.IsCanceled);
        Assert.False(counter.IsInUse);

        // Whoever comes next can do all of it.
        if (end == End.Reset)
            SetUp();
        (end, done) = (End.Done, 0);
        Assert.True(counter.InteractAsync(null, default).IsCompletedSuccessfully);
        Assert.Equal((isComplete ? 2 : 1, 2), (completed, done));

        void SetUp() => counter.InitializeActions(new Always(), [new Step(Do), new Step(Do)], null);

        Task Do()
        {
            if (++done != step)
                return Task.CompletedTask;
            if (end is End.Reset or End.SetUpAnew)
                counter.Reset();
            if (end == End.SetUpAnew)
                SetUp();
            return end == End.Lost ? Task.FromCanceled(new(true)) : Task.CompletedTask;
        }
    }

    /// Things to bring are brought one after the other. The number is how many of them are enough.
    [Theory]
    [InlineData("in time", 3)]
    [InlineData("in a row", 3)]
    [InlineData("in any order", 3)]
    [InlineData("whichever comes first", 1)]
    public void One_delivery_does_not_count_for_the_others(string order, int enough)
    {
        var things = new[] { new Thing(), new Thing(), new Thing() };
        var errands = new Queue<Thing>(things);
        var told = 0;
        var factory = new Factory(config => new MissionStagePhase(
            (MissionStagePhaseConfig)config,
            _ => Task.FromResult<IMissionStage>(errands.Dequeue()),
            () => told++
        ));
        IReadOnlyList<IPhaseConfig> each = [.. things.Select(_ => new MissionStagePhaseConfig(new Errand()))];
        IPhase all = order switch
        {
            "in time" => new CompleteTaskInTimePhase(
                new() { Actions = each, DisableProgressView = true },
                factory,
                null!,
                null!,
                null!,
                null!
            ),
            "in a row" => new SequenceOfPhasesPhase(new(each), factory),
            "in any order" => new ParallelPhasesPhase(new(each), factory),
            _ => new CompleteAnyPhase(new(each), factory),
        };
        Routines.Start(all.Prepare());
        Host.Update();
        all.Enter();
        for (var brought = 1; brought <= enough; brought++)
        {
            Assert.False(all.AsksNothing);
            things[brought - 1].Bring();
            Assert.Equal((brought, brought == enough), (told, all.AsksNothing));
            things[brought - 1].Arrive();
            Host.Update();
        }
        Assert.True(all.AsksNothing);
    }

    private sealed class Always : IInteractableCondition
    {
        public event Action<bool>? OnAvailabilityChanged;
        public bool IsOffered => true;
        public bool IsReadyForInteraction => true;

        public void Initialize() => OnAvailabilityChanged?.Invoke(true);

        public void Dispose() { }
    }

    private sealed class Step(Func<Task> act) : LastingInteractableAction
    {
        public override Task InvokeAsync(IInteractable interactable, IUnit? influencer, CancellationToken cancellationToken) => act();
    }

    private sealed class Factory(Func<IPhaseConfig, IPhase> make) : IPhaseFactory
    {
        public IPhase Build(IPhaseConfig config) => make(config);
    }

    private sealed record Errand : AbstractMissionStageConfig
    {
        public override string StageName => "Errand";
    }

    /// Something to bring: first it is thrown, then it arrives.
    private sealed class Thing : IMissionStage
    {
        private readonly TaskCompletionSource<MissionStageProgressResponse> _arrival = new();

        public event Action<SubStageAnalyticData>? OnSubStageComplete;
        public event Action<IMetaDataEvent>? OnSubStageMetaDataEvent
        {
            add { }
            remove { }
        }
        public event Action? OnDeedDone;
        public IReadOnlyDictionary<string, object>? ExtraFailInfo => null;
        public IReadOnlyDictionary<string, object>? ExtraCompleteInfo => null;
        public Vector3 StagePosition => default;
        public float Progress => 0;

        public void Bring() => OnDeedDone?.Invoke();

        public void Arrive()
        {
            OnSubStageComplete?.Invoke(default);
            _arrival.TrySetResult(MissionStageProgressResponse.Success);
        }

        public Task PrepareAsync(CancellationToken cancellationToken) => Task.CompletedTask;

        public Task<MissionStageProgressResponse> PlayAsync(CancellationToken cancellationToken) => _arrival.Task;

        public Task<ContinueMissionStageResponse> WaitForContinueAsync(CancellationToken cancellationToken) =>
            Task.FromResult(ContinueMissionStageResponse.Fail);

        public Task DestroyAsync(MissionClearReason clearReason, CancellationToken cancellationToken) => Task.CompletedTask;

        public IEnumerable<FailMissionStageReason> GetFailReasons() => [];
    }
}
