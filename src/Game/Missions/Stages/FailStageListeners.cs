/*
 * Decides when a running mission stage counts as failed, and for which reason. A listener is
 * started and stopped from outside; in between it updates its failed flag and raises an event that
 * tells its owner to read the flag and reasons again. Some listeners poll a condition each frame,
 * while others wait for a signal, a timer or an event from another object. Stopping ends the
 * watching but leaves the flag as it was.
 */
namespace Korrin.Missions;

/// One way to fail. The player is not asked whether to continue.
public abstract class AbstractFailStageListener(FailMissionStageReason reason) : IFailMissionStageListener
{
    public event Action? OnFailStateChanged;

    public bool IsFailed { get; private set; }
    public virtual bool IsPossibleContinue => false;

    /// <summary>
    /// As an iterator, this reads the flag when the result is enumerated, not when the method is
    /// called.
    /// </summary>
    public IEnumerable<FailMissionStageReason> GetFailReasons()
    {
        if (IsFailed)
            yield return reason;
    }

    public virtual Task<bool> OnStageContinueResponseAsync(CancellationToken cancellationToken) => Task.FromResult(false);

    public abstract void StartCheckFailStatus();
    public abstract void StopCheckFailStatus();

    protected void SetFailed(bool isFailed)
    {
        // Polling calls this every frame, so unchanged values are dropped here and the event marks
        // real changes only. The flag is set before the event, so handlers already read the new
        // value.
        if (IsFailed == isFailed)
            return;
        IsFailed = isFailed;
        OnFailStateChanged?.Invoke();
    }
}

/// A way to fail that is checked once a frame.
public abstract class PollingFailStageListener(FailMissionStageReason reason) : AbstractFailStageListener(reason)
{
    private readonly CoroutineContainer _stageLoop = new();

    public override void StartCheckFailStatus() => _stageLoop.Start(Check());

    public override void StopCheckFailStatus() => _stageLoop.Stop();

    /// <summary>
    /// The answer for the current frame, not a latch: returning false after true withdraws the
    /// failure and raises the event again. An override that must stay failed has to include
    /// IsFailed in its answer.
    /// </summary>
    protected abstract bool IsFailedNow();

    private Routine Check()
    {
        while (true)
        {
            SetFailed(IsFailedNow());
            yield return Wait.Frame;
        }
    }
}

public sealed record EmptyFailStageListenerConfig : IFailMissionStageListenerConfig;

/// For stages that cannot fail.
public sealed class EmptyFailStageListener : AbstractFailStageListener
{
    /// <summary>
    /// The default reason is never reported, because nothing in this sealed class sets the failed
    /// flag.
    /// </summary>
    public EmptyFailStageListener(EmptyFailStageListenerConfig _)
        : base(default) { }

    public override bool IsPossibleContinue => true;

    public override Task<bool> OnStageContinueResponseAsync(CancellationToken cancellationToken) => Task.FromResult(true);

    public override void StartCheckFailStatus() { }

    public override void StopCheckFailStatus() { }
}

public sealed record PlayerDeathFailStageListenerConfig : IFailMissionStageListenerConfig;

public sealed class PlayerDeathFailStageListener : AbstractFailStageListener
{
    private readonly ISignalObservable _signals;

    public PlayerDeathFailStageListener(PlayerDeathFailStageListenerConfig _, ISignalObservable signals)
        : base(FailMissionStageReason.PlayerDead) => _signals = signals;

    public override void StartCheckFailStatus()
    {
        // Unsubscribing first keeps a repeated start from leaving two subscriptions to the same
        // handler.
        StopCheckFailStatus();
        _signals.Subscribe<RevivePlayerFailSignal>(Fail);
    }

    public override void StopCheckFailStatus() => _signals.Unsubscribe<RevivePlayerFailSignal>(Fail);

    /// <summary>
    /// Nothing here sets the flag back, so one signal keeps this listener failed even after a stop
    /// and a new start.
    /// </summary>
    private void Fail() => SetFailed(true);
}

public sealed record PlayerMovedAwayFailStageListenerConfig : IFailMissionStageListenerConfig
{
    /// The place that the player must not leave, relative to a position of the mission's document or a place of the city.
    public Vector3 TargetPosition { get; init; }
    public PositionId Near { get; init; } = new();
    public float FailDistance { get; init; } = 70;

    /// In these scenes the distance does not matter.
    public IReadOnlyList<SceneId> ExcludedScenes { get; init; } = [];
}

public sealed class PlayerMovedAwayFailStageListener(
    PlayerMovedAwayFailStageListenerConfig config,
    IPlayerProvider playerProvider,
    ISceneLoadService sceneLoadService
) : PollingFailStageListener(FailMissionStageReason.PlayerMovedAway)
{
    /// <summary>
    /// Worked out once, at construction. With a target of (10, 0, 5) and a Near place at (100, 0,
    /// 200), the centre is (110, 0, 205); without a Near place, the target is used as it stands.
    /// </summary>
    private readonly Vector3 _target = config.TargetPosition + (config.Near.IsNone() ? default : Places.Get(config.Near).Position);

    /// <summary>
    /// Without a player unit, or in an excluded scene, the answer is false, which also withdraws an
    /// earlier failure. Squares are compared to avoid a root: with the default 70 the limit is
    /// 4900, and standing at exactly 70 does not fail. Height counts towards the distance.
    /// </summary>
    protected override bool IsFailedNow() =>
        playerProvider.Unit is { } player
        && !config.ExcludedScenes.Contains(sceneLoadService.LastLoaded)
        && Vector3.DistanceSquared(player.Body.Position, _target) > config.FailDistance * config.FailDistance;
}

public sealed record PlayerLeftBoundsFailStageListenerConfig : IFailMissionStageListenerConfig
{
    public required Bounds Bounds { get; init; }

    /// The place of the city to which the bounds are relative.
    public PositionId Near { get; init; } = new();
}

public sealed class PlayerLeftBoundsFailStageListener(PlayerLeftBoundsFailStageListenerConfig config, IPlayerProvider playerProvider)
    : PollingFailStageListener(FailMissionStageReason.PlayerLeftBounds)
{
    private readonly Vector3 _from = config.Near.IsNone() ? default : Places.Get(config.Near).Position;

    /// <summary>
    /// The player's position is shifted into the space of the bounds. With the place at (100, 0,
    /// 0), a player at (104, 0, 0) is tested as (4, 0, 0). Coming back inside withdraws the
    /// failure, and so does having no player unit.
    /// </summary>
    protected override bool IsFailedNow() => playerProvider.Unit is { } player && !config.Bounds.Contains(player.Body.Position - _from);
}

/// A time limit. It is created by stages, not written in documents.
public sealed record TimeFailStageListenerConfig(float Duration) : IFailMissionStageListenerConfig;

public sealed class TimeFailStageListener(TimeFailStageListenerConfig config) : AbstractFailStageListener(FailMissionStageReason.TimeLeft)
{
    private readonly CoroutineContainer _wait = new();

    /// <summary>
    /// The flag changes only when the full duration has run out; stopping earlier ends the wait
    /// without a failure.
    /// </summary>
    public override void StartCheckFailStatus() => _wait.Start(CoroutineExtention.WaitAndStart(config.Duration, () => SetFailed(true)));

    public override void StopCheckFailStatus() => _wait.Stop();
}

/// Fails when a condition of the stage's own code holds. After failing once the stage stays failed.
public sealed record PredicateFailStageListenerConfig(FailMissionStageReason FailReason, Func<bool> FailCondition)
    : IFailMissionStageListenerConfig;

public sealed class PredicateFailStageListener(PredicateFailStageListenerConfig config) : PollingFailStageListener(config.FailReason)
{
    /// <summary>
    /// Checking the flag first overrides the polling base's habit of withdrawing a failure, and the
    /// condition is no longer called once it has returned true.
    /// </summary>
    protected override bool IsFailedNow() => IsFailed || config.FailCondition();
}

/// An object that knows whether its stage has failed.
public interface IChangeStageStateProvider
{
    event Action? OnStageStateChanged;
    bool IsFailed { get; }
    IEnumerable<FailMissionStageReason> FailReasons { get; }
}

/// Fails when an object of the stage's own code reports it.
public sealed record GenericFailStageListenerConfig(IChangeStageStateProvider StateProvider) : IFailMissionStageListenerConfig;

/// <summary>
/// Mirrors the provider instead of keeping a reason of its own, so it does not share the base
/// class. The flag is a copy taken at each read, while the reasons come straight from the provider
/// on every call.
/// </summary>
public sealed class GenericFailStageListener(GenericFailStageListenerConfig config) : IFailMissionStageListener
{
    public event Action? OnFailStateChanged;

    public bool IsFailed { get; private set; }
    public bool IsPossibleContinue => false;

    public IEnumerable<FailMissionStageReason> GetFailReasons() => config.StateProvider.FailReasons;

    public Task<bool> OnStageContinueResponseAsync(CancellationToken cancellationToken) => Task.FromResult(false);

    public void StartCheckFailStatus()
    {
        config.StateProvider.OnStageStateChanged += Read;
        // Picks up a failure that the provider had before the subscription. It raises the event at
        // every start, even when the flag has not changed.
        Read();
    }

    public void StopCheckFailStatus() => config.StateProvider.OnStageStateChanged -= Read;

    private void Read()
    {
        IsFailed = config.StateProvider.IsFailed;
        OnFailStateChanged?.Invoke();
    }
}
