namespace Korrin.Infrastructure;

/// Which configuration is in force, and whether it came from afar.
public interface IGameConfigVersionProvider
{
    bool IsRemoteVersion { get; }
    string GetVersion();
}
