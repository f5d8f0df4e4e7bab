namespace DefaultUtils;

/// Knows no values and is ready at once.
public sealed class MockRemoteDataService : IRemoteDataService
{
    public bool IsInitialized => true;
    public bool IsLoadingFinished => true;
    public string GetData(string key) => "";
    public Task<DataLoadResult> LoadData(TimeSpan cacheExpiration) => Task.FromResult(new DataLoadResult(true));
}
