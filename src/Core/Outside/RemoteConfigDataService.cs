namespace DefaultUtils;

/// Waits a few seconds for remote values; until then the old ones are used.
public sealed class RemoteConfigDataService(IAnalyticsAppService analyticsAppService, IConfigProviderService? configProviderService = null)
    : IRemoteDataService
{
    public const int RemoteConfigFetchTimeoutInMilliseconds = 5000;

    public bool IsInitialized => analyticsAppService.IsInitialized;
    public bool IsLoadingFinished { get; private set; }

    /// Values of a real service come before those of the document.
    public string? GetData(string key) =>
        Outside.Remote.Find(key) ?? configProviderService?.Get<RemoteDataOverridesConfig>()?.GetValue(key);

    public async Task<DataLoadResult> LoadData(TimeSpan cacheExpiration)
    {
        var result = IsInitialized ? await Fetch(cacheExpiration) : new(false, "ServiceNotInitialized");
        if (!result.IsSuccess)
            DevLogs.LogWarning($"Can't load remote data: {result.FailureReason}");
        IsLoadingFinished = true;
        return result;
    }

    private static async Task<DataLoadResult> Fetch(TimeSpan cacheExpiration)
    {
        var start = Clock.UtcNow;
        var reason = "RequestTimeout";
        try
        {
            var fetch = Outside.Remote.Fetch(cacheExpiration);
            await fetch.TimeoutAfter(TimeSpan.FromMilliseconds(RemoteConfigFetchTimeoutInMilliseconds));
            reason = await fetch ? null : "RequestError";
        }
        catch (Exception error)
        {
            // The game starts without remote values, so an error is only logged.
            DevLogs.LogException(error);
        }
        return new(reason is null, reason, Clock.UtcNow - start);
    }
}
