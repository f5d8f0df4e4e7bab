/*
 * Chooses between the local and the remote force update rule. ForceUpdateConfigProvider fetches
 * the local config, lets ForceUpdateConfigModifier replace it, and keeps the result. The remote
 * service should be initialized before the first Get, since a local rule chosen too early stays
 * for the run.
 */
using Newtonsoft.Json.Linq;
using Serialization;

namespace Korrin.Infrastructure;

public interface IForceUpdateConfigModifier
{
    /// The rule in force: the remote one when there is one that can be used, else the local one.
    ForceUpdateConfig Modify(ForceUpdateConfig source);
}

public sealed class ForceUpdateConfigModifier : IForceUpdateConfigModifier
{
    private const string Key = "config_ForceUpdateConfig";

    private readonly IDataSerializer _dataSerializer;
    private readonly IRemoteDataService _remoteDataService;

    public ForceUpdateConfigModifier(IDataSerializer dataSerializer, IRemoteDataService remoteDataService)
    {
        AssertUtils.NotNull(dataSerializer, nameof(dataSerializer));
        AssertUtils.NotNull(remoteDataService, nameof(remoteDataService));
        _dataSerializer = dataSerializer;
        _remoteDataService = remoteDataService;
    }

    /// <summary>
    /// Returns the source object itself whenever the remote text is missing, empty, unreadable or
    /// names no valid version. Parsing errors are logged and do not reach the caller.
    /// </summary>
    public ForceUpdateConfig Modify(ForceUpdateConfig source)
    {
        AssertUtils.NotNull(source, nameof(source));
        if (!_remoteDataService.IsInitialized)
        {
            DevLogs.LogWarning("The remote data service is not initialized. An empty configuration will be used.");
            return source;
        }
        if (_remoteDataService.GetData(Key) is not { Length: > 0 } text)
        {
            DevLogs.LogWarning("The remote data does not contains data for ForceUpdateConfig. An empty configuration will be used.");
            return source;
        }
        try
        {
            // An empty object would deserialize to a config of defaults and push the local rule
            // aside, so it counts as no data. JSON that is not an object makes Parse throw and
            // also ends at the local rule.
            if (!JObject.Parse(text).HasValues)
                return source;
            var remote = _dataSerializer.Deserialize<ForceUpdateConfig>(text)!;
            // An inactive remote rule needs no version, which lets it switch off an active local
            // one. An active one needs at least two numbers: "1.4" is accepted, "14" is not.
            if (!remote.IsActive || Version.TryParse(remote.RequiredUpdateVersion, out _))
                return remote;
            DevLogs.LogError(
                $"The remote {nameof(ForceUpdateConfig)} asks for the version '{remote.RequiredUpdateVersion}', which is none. "
                    + "The local one is used."
            );
        }
        catch (Exception error)
        {
            DevLogs.LogException(error);
        }
        return source;
    }
}

/// The first call decides which rule is in force for the whole run.
public sealed class ForceUpdateConfigProvider : IForceUpdateConfigProvider
{
    private readonly IConfigProviderService _configProviderService;
    private readonly IForceUpdateConfigModifier _forceUpdateConfigModifier;
    private ForceUpdateConfig? _config;

    public ForceUpdateConfigProvider(IConfigProviderService configProviderService, IForceUpdateConfigModifier forceUpdateConfigModifier)
    {
        AssertUtils.NotNull(configProviderService, nameof(configProviderService));
        AssertUtils.NotNull(forceUpdateConfigModifier, nameof(forceUpdateConfigModifier));
        _configProviderService = configProviderService;
        _forceUpdateConfigModifier = forceUpdateConfigModifier;
    }

    /// <summary>
    /// Without a local config a new one with default values takes its place, because Modify does
    /// not accept null.
    /// </summary>
    public ForceUpdateConfig Get() =>
        _config ??= _forceUpdateConfigModifier.Modify(_configProviderService.Get<ForceUpdateConfig>() ?? new());
}
