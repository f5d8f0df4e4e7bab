/*
 * Overwrites chosen options of existing Json.NET settings with the values that
 * DefaultSerializerSettings uses, and adds its converters.
 */
using Newtonsoft.Json;

namespace Korrin.Common.Metagame.Serialization;

public static class JsonSerializerSettingsExtensions
{
    /// Takes over the rules of the game's data, but not which type names are known.
    public static void UpdateWithDefault(this JsonSerializerSettings serializerSettings)
    {
        var rules = new DefaultSerializerSettings();
        serializerSettings.TypeNameHandling = rules.TypeNameHandling;
        serializerSettings.PreserveReferencesHandling = rules.PreserveReferencesHandling;
        serializerSettings.NullValueHandling = rules.NullValueHandling;
        serializerSettings.DefaultValueHandling = rules.DefaultValueHandling;
        serializerSettings.ObjectCreationHandling = rules.ObjectCreationHandling;
        serializerSettings.ContractResolver = rules.ContractResolver;
        serializerSettings.ConstructorHandling = rules.ConstructorHandling;
        // Converters are appended, not replaced. Json.NET takes the first one that can convert a
        // type, so those already in the list win over these, and a second call adds them all
        // again.
        foreach (var converter in rules.Converters)
            serializerSettings.Converters.Add(converter);
    }
}
