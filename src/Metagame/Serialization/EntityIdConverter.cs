/*
 * Writes ids as plain JSON strings and reads them back through EntityIdFactory, for
 * EntityId<string> and the types derived from it. An id that comes from a GameConfigReader is also
 * reported to that reader before it is returned.
 */
using Korrin.Common.Metagame.Configuration;
using Newtonsoft.Json;

namespace Korrin.Common.Metagame.Serialization;

/// An id is its plain text.
public sealed class EntityIdConverter : JsonConverter
{
    public override bool CanConvert(Type objectType) => objectType.IsAssignableTo(typeof(EntityId<string>));

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => writer.WriteValue(value?.ToString());

    public override object ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        var id = Read(reader, objectType);
        (reader as GameConfigReader)?.Note(id);
        return id;
    }

    /// <summary>
    /// A null token goes to the factory as a null text and does not become a null id here. Any
    /// other kind of token throws, apart from the object form of a mount.
    /// </summary>
    private static EntityId<string> Read(JsonReader reader, Type kind) =>
        reader.TokenType switch
        {
            JsonToken.String or JsonToken.Null => (EntityId<string>)EntityIdFactory.Create(kind, (string?)reader.Value),
            JsonToken.StartObject when kind == typeof(MountId) => EmptyId(reader),
            _ => throw new JsonSerializationException($"A {kind.Name} is a text, not {reader.TokenType}."),
        };

    /// Old saves hold mounts as empty objects.
    private static MountId EmptyId(JsonReader reader)
    {
        // Moves from the opening brace to the next token, which must be the closing one: {} is
        // accepted, an object with any property throws. The reader then stands on the value's last
        // token, where Json.NET expects a converter to leave it.
        if (!reader.Read() || reader.TokenType != JsonToken.EndObject)
            throw new JsonSerializationException($"A {nameof(MountId)} is a text.");
        return new();
    }
}
