using System.Diagnostics.CodeAnalysis;

namespace DefaultUtils;

/// A component of which there is one: the one in a loaded scene, or one that is made when first asked for and stays.
public abstract class Singletone<T> : SceneComponent
    where T : Singletone<T>, new()
{
    private static T? _instance;

    /// The scenes that the instance belongs to. An engine that ends may ask for one once more: that one is not for the next engine.
    private static SceneSet? _scenes;

    public static T Instance
    {
        get
        {
            PrewarmSingletone();
            return _instance!;
        }
    }

    /// The instance, if anybody has asked for it yet.
    protected static T? Existing => _instance.IsAlive ? _instance : null;

    public static void PrewarmSingletone()
    {
        if (_instance.IsAlive && _scenes == Scenes)
            return;
        _scenes = Scenes;
        if (!TryFindInstance(out _instance))
            _instance = InstantiateInstance();
    }

    public static bool TryFindInstance([NotNullWhen(true)] out T? instance) => (instance = Scenes.Find<T>()) is not null;

    public static T InstantiateInstance()
    {
        var home = new SceneObject($"Singletone_{typeof(T).Name}");
        home.KeepAcrossScenes();
        return home.Add(new T());
    }
}
