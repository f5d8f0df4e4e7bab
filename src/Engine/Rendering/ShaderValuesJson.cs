using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Engine.Rendering;

/// Reads and writes shader values in the form of documents: { "Color": "#ff8800", "Gloss": 0.4, "Offset": [0, 1], "Texture": "path" }.
internal sealed class ShaderValuesJson : JsonConverter<ShaderValues>
{
    public override bool CanWrite => false;

    public override ShaderValues ReadJson(JsonReader reader, Type type, ShaderValues? existing, bool hasExisting, JsonSerializer serializer)
    {
        var values = existing ?? new();
        foreach (var (name, token) in JObject.Load(reader))
        {
            if (token is JValue { Value: string text } && text.StartsWith('#'))
                values.Set(name, Color.Hex(text));
            else if (token is JValue { Value: double or long })
                values.Set(name, token.Value<float>());
            else if (token is JArray { Count: <= 4 } parts)
                values.Set(name, Vector(parts));
            else
                values.Set(name, token?.ToObject<Texture>(serializer));
        }
        return values;
    }

    public override void WriteJson(JsonWriter writer, ShaderValues? value, JsonSerializer serializer) => throw new NotSupportedException();

    private static Vector4 Vector(JArray parts)
    {
        Vector4 vector = default;
        for (var i = 0; i < parts.Count; i++)
            vector[i] = parts[i].Value<float>();
        return vector;
    }
}
