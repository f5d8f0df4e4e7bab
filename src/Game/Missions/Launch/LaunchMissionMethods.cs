/*
 * Offers several ways in which a mission can be started, each a pair of a settings record and a
 * class that waits. The factory finds the class for a given record and has the container build it.
 * The wait then completes at once, when the player has arrived, or when a matching trigger fires,
 * and the conditional way hands the wait to one of two others built by the same factory.
 * DestroyAsync ends the use of a method: one that waits for a trigger cannot be waited on again
 * afterwards.
 */
namespace Korrin.Missions;

/// The way in which the player starts a mission.
public interface ILaunchMissionMethod
{
    /// <summary>
    /// Completion of the task is the acceptance itself, as there is no result to check.
    /// </summary>
    Task WaitForAcceptAsync(CancellationToken cancellationToken);

    /// Removes everything that the method has placed in the world.
    Task DestroyAsync(CancellationToken cancellationToken);
}

public interface ILaunchMissionMethodFactory
{
    ILaunchMissionMethod Create(ILaunchMissionMethodConfig config, IPositionSetProvider pointProvider);
}

public sealed class LaunchMissionMethodFactory(Container container) : ILaunchMissionMethodFactory
{
    /// <summary>
    /// The settings, the positions and this factory are offered as arguments for the constructor,
    /// and what else it asks for, such as a player provider, has to come from the container. The
    /// factory passes itself because the conditional method needs it to build its two branches.
    /// Settings without a known class throw.
    /// </summary>
    public ILaunchMissionMethod Create(ILaunchMissionMethodConfig config, IPositionSetProvider pointProvider) =>
        Kinds<ILaunchMissionMethod>.TryGet(config, out var type)
            ? (ILaunchMissionMethod)container.Make(type, config, pointProvider, this)
            : throw new NotImplementedException($"LaunchMissionMethod with config type {config.GetType().Name} not implemented");
}

public sealed record InstantLaunchMissionMethodConfig : AbstractLaunchMissionMethodConfig
{
    public override string Name => "Instant";
}

/// <summary>
/// Both tasks are already complete, so the caller goes on without a pause, and even a cancelled
/// token does not stop it.
/// </summary>
public sealed class InstantLaunchMissionMethod : ILaunchMissionMethod
{
    public InstantLaunchMissionMethod(InstantLaunchMissionMethodConfig _) { }

    public Task WaitForAcceptAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    public Task DestroyAsync(CancellationToken cancellationToken) => Task.CompletedTask;
}

/// Uses one of two ways, depending on a condition when the wait begins.
public sealed record ConditionalLaunchMissionMethodConfig : AbstractLaunchMissionMethodConfig
{
    public required IConditionConfig Condition { get; init; }
    public required ILaunchMissionMethodConfig PassConditionLaunchConfig { get; init; }
    public required ILaunchMissionMethodConfig FailConditionLaunchConfig { get; init; }
    public override string Name => "Condition";
}

public sealed class ConditionalLaunchMissionMethod(
    ConditionalLaunchMissionMethodConfig config,
    IPositionSetProvider pointProvider,
    LaunchMissionMethodFactory factory,
    IConditionFactory conditionFactory
) : ILaunchMissionMethod
{
    /// <summary>
    /// Both branches are built here, before the condition is known, so both need settings that the
    /// factory can handle, even if one is never used. A branch may itself be conditional, which
    /// builds its own two in turn.
    /// </summary>
    private readonly ILaunchMissionMethod _pass = factory.Create(config.PassConditionLaunchConfig, pointProvider);
    private readonly ILaunchMissionMethod _fail = factory.Create(config.FailConditionLaunchConfig, pointProvider);

    /// <summary>
    /// The condition is read once per call. If it changes during the wait, the chosen branch stays.
    /// </summary>
    public Task WaitForAcceptAsync(CancellationToken cancellationToken) =>
        (conditionFactory.IsPassed(config.Condition) ? _pass : _fail).WaitForAcceptAsync(cancellationToken);

    /// <summary>
    /// The choice is not remembered, so both are cleaned up, including the one that never waited.
    /// </summary>
    public Task DestroyAsync(CancellationToken cancellationToken) =>
        Task.WhenAll(_pass.DestroyAsync(cancellationToken), _fail.DestroyAsync(cancellationToken));
}

public sealed record PlayerEnteredBoundsLaunchMethodConfig : AbstractLaunchMissionMethodConfig
{
    public required Bounds Bounds { get; init; }

    /// Scenes that also count as having arrived.
    public IReadOnlyList<SceneId> AcceptedScenes { get; init; } = [];
    public override string Name => "Wait until player enters bounds";
}

public sealed class PlayerEnteredBoundsLaunchMethod(
    PlayerEnteredBoundsLaunchMethodConfig config,
    IPlayerProvider playerProvider,
    ISceneLoadService sceneLoadService,
    IHeroHands hands
) : ILaunchMissionMethod
{
    public async Task WaitForAcceptAsync(CancellationToken cancellationToken)
    {
        // The fight and the hands matter only for the bounds: having last loaded an accepted scene
        // is enough by itself, even in a fight. While there is no player unit, only the scene can
        // end the wait.
        await Wait.Until(IsThere).With(cancellationToken);
        // Acceptance comes a frame after the arrival was noticed, and the arrival is not checked
        // again.
        await Wait.Frame.With(cancellationToken);
    }

    public Task DestroyAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    /// A player who is fighting there, or has something else in hand, does not start the mission.
    private bool IsThere() =>
        hands.AreFree
            && playerProvider.Unit is { State.InBattle.CurrentValue: false } player
            && config.Bounds.Contains(player.Body.Position)
        || config.AcceptedScenes.Contains(sceneLoadService.LastLoaded);
}

/// The chain is started by an interaction with a character or object in the world.
public sealed record WaitForMissionChainTriggeredMethodConfig : AbstractLaunchMissionMethodConfig
{
    public MissionChainId ChainId { get; init; } = new();
    public override string Name => $"Wait until chain({ChainId}) triggered somehow";
}

public sealed class WaitForMissionChainTriggeredMethod(WaitForMissionChainTriggeredMethodConfig config, ITriggerService triggerService)
    : TriggerLaunchMethod<MissionChainId>(triggerService, config.ChainId) { }

public sealed record WaitForTagTriggerMethodConfig : AbstractLaunchMissionMethodConfig
{
    public required string Tag { get; init; }
    public override string Name => $"Wait until tag ({Tag}) triggered.";
}

/// <summary>
/// Tags are compared by string equality, so upper and lower case matter: "Gate" does not answer to
/// "gate".
/// </summary>
public sealed class WaitForTagTriggerMethod(WaitForTagTriggerMethodConfig config, ITriggerService triggerService)
    : TriggerLaunchMethod<string>(triggerService, config.Tag) { }

/// Waits for the trigger. A trigger before the beginning of the wait does not count.
public abstract class TriggerLaunchMethod<T>(ITriggerService triggerService, T awaited) : ILaunchMissionMethod
    where T : IEquatable<T>
{
    /// <summary>
    /// Lets DestroyAsync end a wait whose caller has not cancelled its own token. Once cancelled it
    /// stays so, and any later wait would begin with a cancelled token.
    /// </summary>
    private readonly CancellationTokenSource _end = new();

    public virtual async Task WaitForAcceptAsync(CancellationToken cancellationToken)
    {
        // Whichever token is cancelled first ends the wait. Disposing the linked source afterwards
        // detaches it from both, which matters because the caller's token may live much longer
        // than this wait.
        using var either = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken, _end.Token);
        var trigger = triggerService.GetTrigger<T>();
        // Values other than the awaited one are heard but do not end the wait. The second function
        // must detach the same handler that the first attached, or the trigger would keep calling
        // it.
        await EventAwaiterUtility.WaitEventAsync<T>(
            heard => trigger.OnTriggered += heard,
            heard => trigger.OnTriggered -= heard,
            awaited.Equals,
            either.Token
        );
    }

    /// <summary>
    /// Works without a wait in progress too, and a second call changes nothing.
    /// </summary>
    public Task DestroyAsync(CancellationToken cancellationToken)
    {
        _end.Cancel();
        return Task.CompletedTask;
    }
}
