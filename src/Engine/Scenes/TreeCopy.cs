using Engine.Assets.Documents;

namespace Engine.Scenes.Copying;

/// Copies a whole tree: first all objects and components, then their data, which may refer to each other.
internal sealed class TreeCopy
{
    [ThreadStatic]
    private static TreeCopy? _idle;

    private readonly Dictionary<object, object> _twins = new(ReferenceEqualityComparer.Instance);
    private readonly List<(SceneComponent From, SceneComponent To)> _components = [];

    /// A copy that is outside of any scene and inactive.
    public static SceneObject Of(SceneObject source)
    {
        // The shared copier is taken out while in use, because copying may start another copy.
        var copying = _idle ?? new();
        _idle = null;
        try
        {
            var copy = copying.Build(source, null);
            foreach (var (from, to) in copying._components)
                CopyPlan.Of(from.GetType()).Fill(from, to, copying);
            return copy;
        }
        finally
        {
            copying._twins.Clear();
            copying._components.Clear();
            _idle = copying;
        }
    }

    /// The counterpart in the copy for a value of the source.
    public object? Twin(object? value)
    {
        if (value is null)
            return null;
        if (_twins.TryGetValue(value, out var known))
            return known;
        // Data that were defined in the tree itself and may refer to its parts, such as a timeline, are copied too.
        var isShared = value is ScenePart or string || value is Asset asset && (asset.Path != "" || asset is not (Timeline or INamesParts));
        return isShared ? value : CopyPlan.CopyData(value, this);
    }

    public void Remember(object source, object twin) => _twins[source] = twin;

    private SceneObject Build(SceneObject source, Transform? parent)
    {
        var copy = SceneObject.Template(source.Name, parent);
        copy.Tag = source.Tag;
        copy.Layer = source.Layer;
        copy.IsActive = source.IsActive;
        copy.Transform.LocalPlace = source.Transform.LocalPlace;
        copy.Transform.LocalScale = source.Transform.LocalScale;
        Remember(source, copy);
        Remember(source.Transform, copy.Transform);

        foreach (var component in source.Components)
        {
            var twin = (SceneComponent)DataShape.Of(component.GetType()).Make([]);
            Remember(component, twin);
            _components.Add((component, twin));
            copy.Attach(twin);
        }
        foreach (var child in source.Transform.Children)
            Build(child.SceneObject, copy.Transform);
        return copy;
    }
}
