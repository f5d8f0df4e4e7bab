using Korrin.Missions;

namespace Korrin.Tests.Session;

public sealed class MissionLoopTests : EngineTest
{
    [Fact]
    public void The_screen_is_light_again_also_after_a_restart_that_fails()
    {
        using var loop = new FailingLoop();
        loop.Begin();
        Host.Update();
        Assert.True(loop.IsLight);
        Assert.Single(Errors);
        Errors.Clear();
    }

    /// The player leaves a camp just as its next try is about to begin.
    [Fact]
    public void A_mission_that_is_called_off_while_its_last_run_is_cleared_does_not_begin_again()
    {
        var factory = new SlowlyCleared();
        var mission = new MissionWrapper(default, factory, new());
        mission.RestartAsync(null).Forget();
        Host.Update();
        Assert.True(mission.IsRunning);
        mission.RestartAsync(null).Forget();
        for (var i = 0; i < 3; i++)
            Host.Update();
        mission.ClearAsync(MissionClearReason.Fail).Forget();
        for (var i = 0; i < 20; i++)
            Host.Update();
        Assert.Equal((1, false), (factory.Made, mission.IsRunning));
    }

    /// Otherwise the kiosk would open without a fight.
    [Fact]
    public void A_fight_that_ends_with_an_error_begins_anew_the_next_time()
    {
        var factory = new SlowlyCleared { IsBroken = true };
        var knock = new SpawnFightWaveAction(new(new()), new MissionWrapperFactory(factory));
        var kiosk = new TransformInteractable(new SceneObject("Kiosk").Transform, null!);
        for (var times = 1; times <= 2; times++)
        {
            Assert.True(knock.InvokeAsync(kiosk, null, default).IsFaulted);
            Assert.Equal(times, factory.Made);
        }
    }

    private sealed class FailingLoop() : QuestLoop(null!, null!)
    {
        public bool IsLight { get; private set; }

        public void Begin()
        {
            IsReady = true;
            RestartMission();
        }

        protected override Task PlayNextMission(CancellationToken token) => Task.CompletedTask;

        protected override Task BeforeRestart() => throw new InvalidOperationException("Something could not be cleared.");

        protected override async Task AfterRestart() => IsLight = true;
    }

    /// Makes missions that run until they are cancelled, and need some frames to be cleared.
    private sealed class SlowlyCleared : IMissionFactory, IMission
    {
        public event Action? OnStageStart
        {
            add { }
            remove { }
        }
        public event Action? OnStageComplete
        {
            add { }
            remove { }
        }
        public event Action<SubStageAnalyticData>? OnSubStageComplete
        {
            add { }
            remove { }
        }
        public event Action<IMetaDataEvent>? OnStageMetaDataEvent
        {
            add { }
            remove { }
        }
        public event Action? Earned
        {
            add { }
            remove { }
        }

        public bool IsBroken { get; init; }
        public int Made { get; private set; }
        public Vector3 Position => default;
        public IMissionStateInfo StateInfo => new MissionStateInfo("");
        public IReadOnlyDictionary<string, object>? StageInfo => null;

        public async Task<IMission> CreateAndPrepareAsync(
            GameplayActivityType activityType,
            MissionConfig config,
            int stagesComplete,
            CancellationToken cancellationToken
        )
        {
            Made++;
            return IsBroken ? throw new InvalidOperationException("It could not be prepared.") : this;
        }

        public Task PrepareAsync(int startStageIndex, CancellationToken cancellationToken) => Task.CompletedTask;

        public async Task<MissionResponse> StartAsync(CancellationToken cancellationToken)
        {
            await Wait.Until(() => false).With(cancellationToken);
            return default;
        }

        public async Task ClearAndDestroyAsync(
            bool forceClearEntities,
            MissionClearReason clearReason,
            CancellationToken cancellationToken
        ) => await Wait.Frames(8);

        public IReadOnlyDictionary<string, object>? GetExtraFailInfo(int stageIndex) => null;

        public IReadOnlyDictionary<string, object>? GetExtraCompleteInfo(int stageIndex) => null;
    }
}
