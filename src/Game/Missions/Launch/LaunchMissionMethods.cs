namespace Korrin.Missions;

/// How the player begins a mission.
public interface ILaunchMissionMethod
{
    Task WaitForAcceptAsync(CancellationToken cancellationToken);

    /// Takes away what the method has put into the world.
    Task DestroyAsync(CancellationToken cancellationToken);
}

public interface ILaunchMissionMethodFactory
{
    ILaunchMissionMethod Create(ILaunchMissionMethodConfig config, IPositionSetProvider pointProvider);
}

public sealed class LaunchMissionMethodFactory(Container container) : ILaunchMissionMethodFactory
{
    public ILaunchMissionMethod Create(ILaunchMissionMethodConfig config, IPositionSetProvider pointProvider) =>
        Kinds<ILaunchMissionMethod>.TryGet(config, out var type)
            ? (ILaunchMissionMethod)container.Make(type, config, pointProvider, this)
            : throw new NotImplementedException($"LaunchMissionMethod with config type {config.GetType().Name} not implemented");
}

public sealed record InstantLaunchMissionMethodConfig : AbstractLaunchMissionMethodConfig
{
    public override string Name => "Instant";
}

public sealed class InstantLaunchMissionMethod : ILaunchMissionMethod
{
    public InstantLaunchMissionMethod(InstantLaunchMissionMethodConfig _) { }

    public Task WaitForAcceptAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    public Task DestroyAsync(CancellationToken cancellationToken) => Task.CompletedTask;
}

/// Takes one of two ways, chosen when the wait begins.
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
    private readonly ILaunchMissionMethod _pass = factory.Create(config.PassConditionLaunchConfig, pointProvider);
    private readonly ILaunchMissionMethod _fail = factory.Create(config.FailConditionLaunchConfig, pointProvider);

    public Task WaitForAcceptAsync(CancellationToken cancellationToken) =>
        (conditionFactory.IsPassed(config.Condition) ? _pass : _fail).WaitForAcceptAsync(cancellationToken);

    public Task DestroyAsync(CancellationToken cancellationToken) =>
        Task.WhenAll(_pass.DestroyAsync(cancellationToken), _fail.DestroyAsync(cancellationToken));
}

public sealed record PlayerEnteredBoundsLaunchMethodConfig : AbstractLaunchMissionMethodConfig
{
    public required Bounds Bounds { get; init; }

    /// Scenes in which the player has arrived, too.
    public IReadOnlyList<SceneId> AcceptedScenes { get; init; } = [];
    public override string Name => "Wait until player enters bounds";
}

public sealed class PlayerEnteredBoundsLaunchMethod(
    PlayerEnteredBoundsLaunchMethodConfig config,
    IPlayerProvider playerProvider,
    ISceneLoadService sceneLoadService
) : ILaunchMissionMethod
{
    public async Task WaitForAcceptAsync(CancellationToken cancellationToken)
    {
        await Wait.Until(IsThere).With(cancellationToken);
        await Wait.Frame.With(cancellationToken);
    }

    public Task DestroyAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    /// Whoever fights there has other things on his mind.
    private bool IsThere() =>
        playerProvider.Unit is { State.InBattle.CurrentValue: false } player && config.Bounds.Contains(player.Body.Position)
        || config.AcceptedScenes.Contains(sceneLoadService.LastLoaded);
}

/// Lets somebody in the world start the chain, by an interaction.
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

public sealed class WaitForTagTriggerMethod(WaitForTagTriggerMethodConfig config, ITriggerService triggerService)
    : TriggerLaunchMethod<string>(triggerService, config.Tag) { }

/// Waits for the trigger. One that came before the wait is not heard.
public abstract class TriggerLaunchMethod<T>(ITriggerService triggerService, T awaited) : ILaunchMissionMethod
    where T : IEquatable<T>
{
    private readonly CancellationTokenSource _end = new();

    public virtual async Task WaitForAcceptAsync(CancellationToken cancellationToken)
    {
        using var either = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken, _end.Token);
        var trigger = triggerService.GetTrigger<T>();
        await EventAwaiterUtility.WaitEventAsync<T>(
            heard => trigger.OnTriggered += heard,
            heard => trigger.OnTriggered -= heard,
            awaited.Equals,
            either.Token
        );
    }

    public Task DestroyAsync(CancellationToken cancellationToken)
    {
        _end.Cancel();
        return Task.CompletedTask;
    }
}
