/*
 * Keeps a list of scene objects for each tag. A registrar enters its own object in Construct and
 * takes it out in OnGone, while SetActive looks a tag up and switches the living objects in its
 * list.
 */
namespace Korrin.World;

/// Objects of a scene that missions find by a tag.
public interface IGameObjectRegistry
{
    void RegisterGameObject(string gameObjectTag, SceneObject gameObject);
    void UnregisterGameObject(string gameObjectTag, SceneObject gameObject);

    /// All objects with the tag in the order of their registration, including inactive ones.
    IReadOnlyList<SceneObject> FindGameObjects(string gameObjectTag);
}

public sealed class GameObjectRegistry : IGameObjectRegistry
{
    private readonly Dictionary<string, List<SceneObject>> _gameObjects = [];

    public void RegisterGameObject(string gameObjectTag, SceneObject gameObject)
    {
        // The first object of a tag creates its list. Duplicates are kept, so an object registered
        // twice must be unregistered twice.
        if (!_gameObjects.TryGetValue(gameObjectTag, out var known))
            _gameObjects.Add(gameObjectTag, known = []);
        known.Add(gameObject);
    }

    public void UnregisterGameObject(string gameObjectTag, SceneObject gameObject) =>
        _gameObjects.GetValueOrDefault(gameObjectTag)?.Remove(gameObject);

    /// <summary>
    /// Returns the stored list itself, not a copy, so later registrations show up in it. An unknown
    /// tag gives an empty list.
    /// </summary>
    public IReadOnlyList<SceneObject> FindGameObjects(string gameObjectTag) => _gameObjects.GetValueOrDefault(gameObjectTag) ?? [];
}

public static class GameObjectRegistryExtensions
{
    public static void SetActive(this IGameObjectRegistry registry, string gameObjectTag, bool isActive)
    {
        // Registering or unregistering under this tag during the loop would make the enumeration
        // throw.
        foreach (var gameObject in registry.FindGameObjects(gameObjectTag))
            if (gameObject.IsAlive)
                gameObject.IsActive = isActive;
    }
}

/// Registers its object under a tag.
public sealed class GameObjectRegistrar : SceneComponent
{
    private IGameObjectRegistry? _gameObjectRegistry;

    public required string GameObjectTag { get; init; }

    public void Construct(IGameObjectRegistry gameObjectRegistry)
    {
        _gameObjectRegistry = gameObjectRegistry;
        gameObjectRegistry.RegisterGameObject(GameObjectTag, SceneObject);
    }

    /// <summary>
    /// Does nothing if Construct never ran.
    /// </summary>
    protected override void OnGone() => _gameObjectRegistry?.UnregisterGameObject(GameObjectTag, SceneObject);
}
