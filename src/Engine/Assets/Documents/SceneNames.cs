namespace Engine.Assets.Documents;

/// Finds the objects that a document names.
internal static class SceneNames
{
    /// Searches below the object first, then around it, further and further up. "Gate/Door" is the Door right below a Gate. The parts are
    /// of the wanted type: an object, its transform, a component.
    public static List<ScenePart> Find(SceneObject from, string name, Type type)
    {
        var found = new List<ScenePart>();
        var path = name.Split('/');
        Transform? searched = null;
        for (var at = from.Transform; at is not null && found.Count == 0; at = at.Parent)
        {
            Search(at, searched, path, type, found);
            searched = at;
        }
        return found;
    }

    private static void Search(Transform at, Transform? searched, string[] path, Type type, List<ScenePart> found)
    {
        if (at == searched)
            return;
        if (At(at, path) is { } named && Part(named.SceneObject, type) is { } part)
            found.Add(part);
        foreach (var child in at.Children)
            Search(child, searched, path, type, found);
    }

    private static Transform? At(Transform at, string[] path)
    {
        if (at.SceneObject.Name != path[0])
            return null;
        var end = at;
        for (var i = 1; i < path.Length && end is not null; i++)
            end = Child(end, path[i]);
        return end;
    }

    private static Transform? Child(Transform parent, string name)
    {
        foreach (var child in parent.Children)
            if (child.SceneObject.Name == name)
                return child;
        return null;
    }

    public static ScenePart? Part(SceneObject at, Type type)
    {
        if (type == typeof(SceneObject))
            return at;
        if (type.IsInstanceOfType(at.Transform))
            return at.Transform;
        return Array.Find(at.Components, type.IsInstanceOfType);
    }
}
