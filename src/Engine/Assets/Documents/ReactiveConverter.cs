using Newtonsoft.Json;

namespace Engine.Assets.Documents;

/// Reads and writes reactive properties and lists as their contents. Existing ones are filled, not replaced, and so keep their listeners.
internal sealed class ReactiveConverter : JsonConverter
{
    public override bool CanConvert(Type type) => Reactives.Is(type);

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
        serializer.Serialize(writer, value is null ? null : Reactives.Read(value));

    public override object? ReadJson(JsonReader reader, Type type, object? old, JsonSerializer serializer)
    {
        var content = serializer.Deserialize(reader, Reactives.ContentOf(type));
        var reactive = old ?? Activator.CreateInstance(type)!;
        Reactives.Fill(reactive, content);
        return reactive;
    }
}
