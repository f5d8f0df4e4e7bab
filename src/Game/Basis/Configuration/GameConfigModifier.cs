/*
 * Turns a shipped GameConfig into the one that the remote data ask for. Modify fetches the
 * transformation as text, parses it and takes one of three ways: no change, a new version alone,
 * or a rewrite through JSON with JsonTransform. GameConfigProvider calls it after the remote data
 * have finished loading, then keeps the result and the flag that says whether a transformation was
 * applied. Callers must go on with the returned object, which may be the source itself or a new
 * one.
 */
using Newtonsoft.Json.Linq;
using Serialization;

namespace Korrin.Infrastructure;

/// Applies the transformation that the remote data hold for this player. One that fails changes nothing.
public sealed class GameConfigModifier : IGameConfigModifier
{
    private const string GameConfigTransformationKey = "config_transform_GameConfig";
    private const string EmptyTransformation = "{}";
    private const string VersionMember = "Version";

    private readonly IDataSerializer _dataSerializer;
    private readonly IRemoteDataService _remoteDataService;

    public GameConfigModifier(IDataSerializer dataSerializer, IRemoteDataService remoteDataService)
    {
        AssertUtils.NotNull(dataSerializer, nameof(dataSerializer));
        AssertUtils.NotNull(remoteDataService, nameof(remoteDataService));
        _dataSerializer = dataSerializer;
        _remoteDataService = remoteDataService;
    }

    public (GameConfig Config, bool IsRemote) Modify(GameConfig source)
    {
        AssertUtils.NotNull(source, nameof(source));
        var text = Transformation();
        TechFunnelLogger.WriteEvent("ModifyGameConfig.Begin");
        try
        {
            // {} and unreadable text both give the source back with false. {"Version":"7"} needs
            // no round trip through JSON. {"Version":"7","Speed":2} has two members and
            // {"Version":{}} holds no plain value, so these go to Transform.
            return Parse(text) switch
            {
                null or { Count: 0 } => (source, false),
                { Count: 1 } only when only.Property(VersionMember) is { Value: JValue version } => WithVersion(source, (string?)version),
                var transformation => Transform(source, transformation, text),
            };
        }
        finally
        {
            TechFunnelLogger.WriteEvent("ModifyGameConfig.End");
        }
    }

    private string Transformation()
    {
        if (!_remoteDataService.IsInitialized)
        {
            DevLogs.LogWarning("The remote data service is not initialized. An empty transformation will be used.");
            return EmptyTransformation;
        }
        if (_remoteDataService.GetData(GameConfigTransformationKey) is { Length: > 0 } text)
            return text;
        DevLogs.LogWarning("The remote data does not contains transformation for GameConfig. An empty transformation will be used.");
        return EmptyTransformation;
    }

    private static JObject? Parse(string text)
    {
        try
        {
            return JObject.Parse(text, new() { CommentHandling = CommentHandling.Ignore });
        }
        catch (Exception error)
        {
            DevLogs.LogError(
                $"An error has occurred while parsing transformation. A source GameConfig will be used. "
                    + $"Transformation: {text} Error: {error.Message}"
            );
            return null;
        }
    }

    private static (GameConfig, bool) WithVersion(GameConfig source, string? version)
    {
        // Writes into the caller's object, unlike Transform. A JSON null keeps the old version,
        // yet the result still counts as remote.
        source.Version = version ?? source.Version;
        return (source, true);
    }

    private (GameConfig, bool) Transform(GameConfig source, JObject transformation, string text)
    {
        var json = _dataSerializer.Serialize(source);
        try
        {
            var document = JObject.Parse(json);
            JsonTransform.Apply(transformation, document);
            // Deserializing belongs inside the try: a document that no longer fits GameConfig must
            // fall back too.
            return (_dataSerializer.Deserialize<GameConfig>(document.ToString())!, true);
        }
        catch (Exception error)
        {
            DevLogs.LogError(
                $"An error has occurred while modifying GameConfig. A source GameConfig will be used. "
                    + $"Transformation: {text} Error: {error.Message}"
            );
            // Built anew from the text taken before the change, so a failure also yields an object
            // separate from the source.
            return (_dataSerializer.Deserialize<GameConfig>(json)!, false);
        }
    }
}
