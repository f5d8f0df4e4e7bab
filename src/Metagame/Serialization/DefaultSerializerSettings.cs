using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

namespace Korrin.Common.Metagame.Serialization;

/// The rules for saves and configuration. Stored documents outlive every version of the game, so none of these rules may change.
public sealed class DefaultSerializerSettings : JsonSerializerSettings
{
    private static readonly string[] TypeFormats =
    [
        "Korrin.Common.Metagame.Core.{0}",
        "Korrin.Common.Metagame.Configuration.Data.{0}",
        "Korrin.Common.Metagame.Configuration.Data.Goals.{0}",
        "Korrin.Common.Metagame.Configuration.Data.ProgressionCounters.{0}",
        "Korrin.Common.Metagame.Configuration.LogicOperations.{0}",
    ];

    public DefaultSerializerSettings()
    {
        TypeNameHandling = TypeNameHandling.Auto;
        PreserveReferencesHandling = PreserveReferencesHandling.None;
        NullValueHandling = NullValueHandling.Ignore;
        DefaultValueHandling = DefaultValueHandling.Populate;
        ObjectCreationHandling = ObjectCreationHandling.Replace;
        ContractResolver = CanWritePropertiesResolver.Instance;
        ConstructorHandling = ConstructorHandling.AllowNonPublicDefaultConstructor;
        SerializationBinder = new TypeNameSerializationBinder(TypeFormats);
        // A name that looks like a date stays a name.
        DateParseHandling = DateParseHandling.None;
        DocumentJson.AddTo(this);
        Converters.Add(new VersionConverter());
    }
}
