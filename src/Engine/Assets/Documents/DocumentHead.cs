namespace Engine.Assets.Documents;

/// What is known of a document before it is loaded.
internal readonly record struct DocumentHead(string Path, string? TypeName = null, string? Id = null, bool IsTemplate = false)
{
    public bool Is(Type type) => TypeName is null ? IsTemplate && type == typeof(SceneObject) : TypeNames.Find(TypeName, type).Count > 0;
}
