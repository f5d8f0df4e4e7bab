using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Art.Cast;

/// A pose, written as changes to another one. A name alone is that pose itself.
[JsonConverter(typeof(Reader))]
public sealed record PoseNote(string Like, bool Mirror, IReadOnlyList<(string Part, JToken Value)> Changes)
{
    internal sealed class Reader : JsonConverter<PoseNote>
    {
        public override PoseNote ReadJson(JsonReader reader, Type type, PoseNote? old, bool hasOld, JsonSerializer serializer)
        {
            var token = JToken.ReadFrom(reader);
            if (token is not JObject note)
                return new(token.ToString(), false, []);
            return new(
                (string?)note["like"] ?? "",
                (bool?)note["mirror"] ?? false,
                [.. note.Properties().Where(part => part.Name is not ("like" or "mirror")).Select(part => (part.Name, part.Value))]
            );
        }

        public override void WriteJson(JsonWriter writer, PoseNote? value, JsonSerializer serializer) => throw new NotSupportedException();
    }
}
