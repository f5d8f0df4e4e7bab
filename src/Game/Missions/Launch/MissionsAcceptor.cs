namespace Korrin.Missions;

/// Waits until the player has started one of the available missions.
public interface IMissionAcceptAwaiter
{
    /// Waits, and returns the mission's id.
    Task<string> WaitUntilAcceptAsync(CancellationToken cancellationToken);
    Task DestroyAsync(CancellationToken cancellationToken);
}

public interface IMissionAcceptAwaiterFactory
{
    IMissionAcceptAwaiter Create(
        string missionId,
        IConditionConfig isAvailableCondition,
        ILaunchMissionMethodConfig config,
        IPositionSetProvider pointProvider
    );
}

public sealed class MissionAcceptAwaiterFactory(ILaunchMissionMethodFactory launchMissionMethodFactory, IConditionFactory conditionFactory)
    : IMissionAcceptAwaiterFactory
{
    public IMissionAcceptAwaiter Create(
        string missionId,
        IConditionConfig isAvailableCondition,
        ILaunchMissionMethodConfig config,
        IPositionSetProvider pointProvider
    ) =>
        new MissionAcceptAwaiter(
            missionId,
            conditionFactory.Create(isAvailableCondition),
            launchMissionMethodFactory.Create(config, pointProvider)
        );
}

public sealed class MissionAcceptAwaiter(string missionId, ICondition condition, ILaunchMissionMethod launchMissionMethod)
    : IMissionAcceptAwaiter
{
    private const float CheckInterval = 0.25f; // seconds; not each frame, because some conditions search all missions of the story

    public async Task<string> WaitUntilAcceptAsync(CancellationToken cancellationToken)
    {
        do
        {
            while (!condition.IsPassed)
                await Wait.Seconds(CheckInterval).With(cancellationToken);
            await launchMissionMethod.WaitForAcceptAsync(cancellationToken);
        } while (!condition.IsPassed);
        return missionId;
    }

    public async Task DestroyAsync(CancellationToken cancellationToken)
    {
        condition.Dispose();
        await launchMissionMethod.DestroyAsync(cancellationToken);
    }
}

/// Offers several missions at once. The first that the player starts is accepted, the others are withdrawn.
public interface IMissionsAcceptor<T>
    where T : notnull
{
    /// Sets the provider of the launch methods' points.
    void SetPointProvider(IPositionSetProvider pointProvider);

    /// Waits for the accepted mission and returns its key as text; null when there is none to offer.
    Task<string?> WaitForAcceptanceAsync(IReadOnlyDictionary<T, MissionDatabaseEntry> configs, CancellationToken token);
    Task ClearAll(CancellationToken cancellationToken);
}

public interface IMissionsAcceptorFactory
{
    IMissionsAcceptor<T> Create<T>()
        where T : notnull;
}

public sealed class MissionsAcceptorFactory(IMissionAcceptAwaiterFactory acceptAwaiterFactory) : IMissionsAcceptorFactory
{
    public IMissionsAcceptor<T> Create<T>()
        where T : notnull => new MissionsChainAcceptor<T>(acceptAwaiterFactory);
}

public sealed class MissionsChainAcceptor<T>(IMissionAcceptAwaiterFactory acceptAwaiterFactory) : IMissionsAcceptor<T>
    where T : notnull
{
    private IPositionSetProvider? _pointProvider;
    private List<IMissionAcceptAwaiter> _acceptAwaiters = [];

    public void SetPointProvider(IPositionSetProvider pointProvider) => _pointProvider = pointProvider;

    public async Task<string?> WaitForAcceptanceAsync(IReadOnlyDictionary<T, MissionDatabaseEntry> configs, CancellationToken token)
    {
        await ClearAll(default);
        token.ThrowIfCancellationRequested();
        if (configs.Count == 0)
            return null;

        using var race = CancellationTokenSource.CreateLinkedTokenSource(token);
        try
        {
            foreach (var (key, entry) in configs)
                _acceptAwaiters.Add(
                    acceptAwaiterFactory.Create(key.ToString()!, entry.IsAvailableCondition, entry.LaunchMethod, _pointProvider!)
                );
            return await FirstOf([.. _acceptAwaiters.Select(awaiter => awaiter.WaitUntilAcceptAsync(race.Token))], token);
        }
        finally
        {
            race.Cancel();
            await ClearAll(default);
        }
    }

    public async Task ClearAll(CancellationToken cancellationToken)
    {
        var withdrawn = _acceptAwaiters;
        _acceptAwaiters = [];
        foreach (var awaiter in withdrawn)
            await awaiter.DestroyAsync(cancellationToken);
    }

    /// The first mission that is accepted. A launch method that fails is logged, and the others remain.
    private static async Task<string> FirstOf(List<Task<string>> waits, CancellationToken token)
    {
        while (true)
        {
            var ended = await Task.WhenAny(waits);
            if (ended.IsCompletedSuccessfully)
                return ended.Result;
            token.ThrowIfCancellationRequested();
            waits.Remove(ended);
            if (ended.Exception is { } error)
                DevLogs.LogException(error.InnerException!);
            if (waits.Count == 0)
                throw new InvalidOperationException("None of the missions on offer can be begun.");
        }
    }
}

public static class MissionPointSetProviderUtility
{
    public static bool TryGetLaunchPoint(
        this IPositionSetProvider missionPointSetProvider,
        MissionDatabaseEntry? databaseEntry,
        out PositionConfig? launchPointConfig
    )
    {
        launchPointConfig = databaseEntry?.LaunchMethod is ReachPositionLaunchMissionMethodConfig reach
            ? missionPointSetProvider.GetPositionConfig(reach.MissionLaunchPointId)
            : null;
        return launchPointConfig is not null;
    }
}
