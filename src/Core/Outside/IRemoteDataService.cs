namespace DefaultUtils;

/// Texts that are set from afar, fetched once at the start.
public interface IRemoteDataService
{
    bool IsInitialized { get; }
    bool IsLoadingFinished { get; }

    /// None for an unknown key.
    string? GetData(string key);

    /// Values older than this are fetched anew.
    Task<DataLoadResult> LoadData(TimeSpan cacheExpiration);
}
