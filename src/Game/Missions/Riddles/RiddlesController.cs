namespace Korrin.Missions;

/// Waits until the player has found a riddle.
public interface IRiddlesAcceptService
{
    Task AcceptAsync(RiddleDatabaseEntry entry, CancellationToken token);
}

public sealed class RiddlesAcceptService(IMissionAcceptAwaiterFactory acceptAwaiterFactory, IRiddlesDatabase database)
    : IRiddlesAcceptService
{
    public async Task AcceptAsync(RiddleDatabaseEntry entry, CancellationToken token)
    {
        var awaiter = acceptAwaiterFactory.Create(entry.Id.ToString()!, entry.IsAvailableCondition, entry.LaunchMethod, database);
        try
        {
            await awaiter.WaitUntilAcceptAsync(token);
        }
        finally
        {
            await awaiter.DestroyAsync(default);
        }
    }
}

/// Runs a riddle once, and clears up afterwards. It is solved when its reward is found: the player may quit during the last words.
public interface IRiddlesFactory
{
    Task<MissionResponse> PlayMissionAsync(RiddleDatabaseEntry entry, CancellationToken token);
}

public sealed class RiddlesFactory(IMissionFactory missionFactory, IRiddlesProgressService progress, ISignalBus signalBus) : IRiddlesFactory
{
    public async Task<MissionResponse> PlayMissionAsync(RiddleDatabaseEntry entry, CancellationToken token)
    {
        var mission = await missionFactory.CreateAndPrepareAsync(GameplayActivityType.Riddle, entry.MissionConfig, 0, token);
        mission.Earned += Earn;
        var reason = MissionClearReason.Fail;
        try
        {
            var response = await mission.StartAsync(token);
            if (!response.IsSuccess)
                return response;
            reason = MissionClearReason.Complete;
            Solve(entry.Id);
            return response;
        }
        finally
        {
            mission.Earned -= Earn;
            await mission.ClearAndDestroyAsync(false, reason, default);
        }

        void Earn() => Solve(entry.Id);
    }

    private void Solve(RiddleId riddle)
    {
        if (progress.CompletedRiddles.Contains(riddle))
            return;
        progress.CompleteRiddle(riddle);
        signalBus.Fire(new RiddleMissionCompleteSignal());
    }
}

/// Offers every riddle that is not solved yet. After a failure it can be found again.
public sealed class RiddlesController(
    ISignalBus signalBus,
    IRiddlesAcceptService riddlesAcceptService,
    IRiddlesProgressService riddlesProgressService,
    IRiddlesDatabase database,
    IRiddlesFactory riddlesFactory,
    IRateUsService rateUsService,
    IInterstitialAdsService interstitialAdsService
) : IInitialize, IDisposable
{
    private readonly CancellationTokenSource _end = new();

    public void Initialize() => signalBus.Subscribe<LoginCompleteSignal>(LoginComplete);

    public void Dispose()
    {
        signalBus.Unsubscribe<LoginCompleteSignal>(LoginComplete);
        _end.Cancel();
    }

    private void LoginComplete() => OfferAll().Forget();

    /// Offers one riddle in each frame, so that the city appears without delay.
    private async Task OfferAll()
    {
        foreach (var riddle in database.Riddles)
        {
            if (riddlesProgressService.CompletedRiddles.Contains(riddle.Id))
                continue;
            await Wait.Frame;
            if (_end.IsCancellationRequested)
                return;
            Offer(riddle).Forget();
        }
    }

    private async Task Offer(RiddleDatabaseEntry riddle)
    {
        while (!riddlesProgressService.CompletedRiddles.Contains(riddle.Id))
        {
            await riddlesAcceptService.AcceptAsync(riddle, _end.Token);
            await riddlesFactory.PlayMissionAsync(riddle, _end.Token);
        }
        await rateUsService.TryShowRateUsAsync();
        interstitialAdsService.TryShowAsync(InterstitialPlacementName.ActivityCompleted).Forget();
        DevLogs.Log($"Riddle: {riddle.Id} complete");
    }
}

public static class WorldRiddlesBindingUtility
{
    public static void BindRiddles(Container container)
    {
        container.Bind<RiddlesProgressService>();
        container.Bind<RiddlesAcceptService>();
        container.Bind<RiddlesFactory>();
        container.Bind<RiddlesController>();
    }
}
