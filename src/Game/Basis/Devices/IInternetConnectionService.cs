namespace Korrin.Infrastructure;

/// Whether the network can be reached.
public interface IInternetConnectionService
{
    bool IsNoInternet { get; }
    Task WaitForInternetConnection(CancellationToken cancellationToken);
}
