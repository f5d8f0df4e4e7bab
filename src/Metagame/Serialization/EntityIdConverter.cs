using Newtonsoft.Json;

namespace Korrin.Common.Metagame.Serialization;

/// An id is its plain text.
public sealed class EntityIdConverter : JsonConverter
{
    public override bool CanConvert(Type objectType) => objectType.IsAssignableTo(typeof(EntityId<string>));

    public override void WriteJson(JsonWriter writer, object? value, Newtonsoft.Json.JsonSerializer serializer) => writer.WriteValue(value?.ToString());

    public override object ReadJson(JsonReader reader, Type objectType, object? existingValue, Newtonsoft.Json.JsonSerializer serializer) => reader.TokenType switch
    {
        JsonToken.String or JsonToken.Null => EntityIdFactory.Create(objectType, (string?)reader.Value),
        JsonToken.StartObject when objectType == typeof(MountId) => EmptyId(reader),
        _ => throw new JsonSerializationException($"A {objectType.Name} is a text, not {reader.TokenType}.")
    };

    /// Old saves hold mounts as empty objects.
    private static MountId EmptyId(JsonReader reader)
    {
        if (!reader.Read() || reader.TokenType != JsonToken.EndObject) throw new JsonSerializationException($"A {nameof(MountId)} is a text.");
        return new();
    }
}
