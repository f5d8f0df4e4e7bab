using System.Reflection;

namespace Korrin.Infrastructure;

/// The build's number and commit, read from the program file. Unknown values are "null".
public interface IAppBuildInfoProvider
{
    string GetBuildNumber();
    string GetCommitHash();
}

public sealed class AppBuildInfoProvider : IAppBuildInfoProvider
{
    public const string Unknown = "null";

    private const int HashLength = 8;

    private static readonly Assembly? Program = Assembly.GetEntryAssembly();

    public string GetBuildNumber() => Program?.GetName().Version?.Revision.ToString() ?? Unknown;

    /// The commit stands behind the version, where the compiler writes it.
    public string GetCommitHash() =>
        Program?.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion.Split('+')
            is [_, { Length: >= HashLength } hash]
            ? hash[..HashLength]
            : Unknown;
}
