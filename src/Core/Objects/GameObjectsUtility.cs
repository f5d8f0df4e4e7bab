namespace DefaultUtils;

/// Short ways to do what is often done to scene objects.
public static class GameObjectsUtility
{
    /// An empty helper object, made by code.
    public static Transform CreateHiddenRuntimeTransform(string name) => new SceneObject(name).Transform;

    public static void DestroyRuntimeObject(SceneObject? obj) => obj?.Destroy();

    /// Puts an object last among its siblings: in the interface it is then drawn over them.
    public static void UpOnHierarchy(this Transform obj) => obj.SiblingIndex = int.MaxValue;

    public static void DownOnHierarchy(this Transform obj) => obj.SiblingIndex = 0;

    public static void UnderTargetOnHierarchy(this Transform obj, Transform target) =>
        obj.SiblingIndex = Math.Max(target.SiblingIndex - 1, 0);

    /// Destroys all children.
    public static Transform Clear(this Transform transform)
    {
        foreach (var child in transform.Children)
            child.SceneObject.Destroy();
        return transform;
    }

    public static void SetActive(this IReadOnlyList<SceneObject> objects, bool state)
    {
        foreach (var thing in objects)
            if (thing.IsAlive)
                thing.IsActive = state;
    }

    public static void TrySetActive(this SceneObject gameObject, bool isActive)
    {
        if (gameObject.IsActive != isActive)
            gameObject.IsActive = isActive;
    }

    public static T GetOrAddComponent<T>(this ScenePart part)
        where T : SceneComponent, new() => part.GetOrAdd<T>();

    public static void TryDestroyComponent<T>(this SceneObject gameObject)
        where T : SceneComponent => gameObject.Find<T>()?.Detach();
}
