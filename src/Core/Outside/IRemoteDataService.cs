namespace DefaultUtils;

/// Texts that are set on a server, fetched once at the start.
public interface IRemoteDataService
{
    bool IsInitialized { get; }
    bool IsLoadingFinished { get; }

    /// The value of a key; none if the key is unknown.
    string? GetData(string key);

    /// Values older than this are fetched anew.
    Task<DataLoadResult> LoadData(TimeSpan cacheExpiration);
}
