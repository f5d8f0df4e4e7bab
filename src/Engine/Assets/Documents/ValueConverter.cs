using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Engine.Assets.Documents;

/// Writes the engine's values into data in the form that documents use.
internal sealed class ValueConverter : JsonConverter
{
    public override bool CanConvert(Type type) => ValueForms.Has(Nullable.GetUnderlyingType(type) ?? type);

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer)
    {
        if (value is null)
            writer.WriteNull();
        else
            ValueForms.Write(value).WriteTo(writer);
    }

    public override object? ReadJson(JsonReader reader, Type type, object? old, JsonSerializer serializer)
    {
        var token = JToken.Load(reader);
        if (token.Type == JTokenType.Null)
            return null;
        try
        {
            return ValueForms.Read(token, Nullable.GetUnderlyingType(type) ?? type);
        }
        catch (FormatException error)
        {
            throw new JsonSerializationException($"{reader.Path}: {error.Message}", error);
        }
    }
}
