using Newtonsoft.Json.Linq;

namespace Engine.Assets.Documents;

/// What is known of a document before it is loaded.
internal sealed record DocumentHead(string Path, string? TypeName = null, string? Id = null, bool IsTemplate = false)
{
    public static DocumentHead Of(string path, JObject document) =>
        new(
            path,
            Text(document[DocumentReader.TypeMember]),
            Text(document["id"]),
            document.ContainsKey("components") || document.ContainsKey("children") || document.ContainsKey("template")
        );

    public bool Is(Type type) => TypeName is null ? IsTemplate && type == typeof(SceneObject) : TypeNames.Find(TypeName, type).Length > 0;

    private static string? Text(JToken? value) => (value as JValue)?.Value as string;
}
