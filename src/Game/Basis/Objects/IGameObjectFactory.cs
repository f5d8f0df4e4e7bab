/*
 * Copies scene objects through SceneObject.Copy, with or without a new place, and destroys them.
 * The overloads for components copy the whole scene object that the template sits on, then fetch
 * the component of type T from the copy. The container is passed along only when services are to
 * be injected; null in its place leaves that out.
 */
namespace Korrin.Infrastructure;

/// Copies templates into the scene. The copy's components receive their services, unless told otherwise.
public interface IGameObjectFactory
{
    SceneObject Instantiate(SceneObject template, bool injectDependencies = true);
    SceneObject Instantiate(SceneObject template, Transform? parent, bool injectDependencies = true);
    SceneObject Instantiate(SceneObject template, Quaternion rotation, bool injectDependencies = true);
    SceneObject Instantiate(SceneObject template, Vector3 position, Quaternion rotation);

    /// Returns the same component of the copy.
    T Instantiate<T>(T template, bool injectDependencies = true)
        where T : SceneComponent;
    T Instantiate<T>(T template, Quaternion rotation)
        where T : SceneComponent;
    T Instantiate<T>(T template, Vector3 position, Quaternion rotation)
        where T : SceneComponent;
    void Destroy(SceneObject sceneObject);
}

public sealed class GameObjectFactory(Container container) : IGameObjectFactory
{
    /// <summary>
    /// Passes null as the parent.
    /// </summary>
    public SceneObject Instantiate(SceneObject template, bool injectDependencies = true) => Instantiate(template, null, injectDependencies);

    public SceneObject Instantiate(SceneObject template, Transform? parent, bool injectDependencies = true) =>
        template.Copy(parent, injectDependencies ? container : null);

    /// <summary>
    /// Only the rotation is replaced; the position is the template's own.
    /// </summary>
    public SceneObject Instantiate(SceneObject template, Quaternion rotation, bool injectDependencies = true) =>
        template.Copy(new Place(template.Transform.Position, rotation), null, injectDependencies ? container : null);

    /// <summary>
    /// There is no switch here, so the container is passed every time.
    /// </summary>
    public SceneObject Instantiate(SceneObject template, Vector3 position, Quaternion rotation) =>
        template.Copy(new Place(position, rotation), null, container);

    public T Instantiate<T>(T template, bool injectDependencies = true)
        where T : SceneComponent => Instantiate(template.SceneObject, injectDependencies).Get<T>();

    /// <summary>
    /// Leaves injectDependencies at its default of true, so the copy receives its services.
    /// </summary>
    public T Instantiate<T>(T template, Quaternion rotation)
        where T : SceneComponent => Instantiate(template.SceneObject, rotation).Get<T>();

    /// <summary>
    /// Ends in the overload that passes the container every time.
    /// </summary>
    public T Instantiate<T>(T template, Vector3 position, Quaternion rotation)
        where T : SceneComponent => Instantiate(template.SceneObject, position, rotation).Get<T>();

    public void Destroy(SceneObject sceneObject) => sceneObject.Destroy();
}
