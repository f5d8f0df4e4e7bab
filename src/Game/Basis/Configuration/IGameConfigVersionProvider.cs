namespace Korrin.Infrastructure;

/// The version of the configuration in force, and whether it came from a server.
public interface IGameConfigVersionProvider
{
    bool IsRemoteVersion { get; }
    string GetVersion();
}
