using System.Diagnostics.CodeAnalysis;

namespace DefaultUtils;

/// A component of which there is one: the one in a loaded scene, or one that is made when first asked for and stays.
public abstract class Singletone<T> : SceneComponent
    where T : Singletone<T>, new()
{
    private static T? _instance;

    /// The scenes that the instance belongs to. A call while an engine ends may make one more instance, which the next engine must not use.
    private static SceneSet? _scenes;

    public static T Instance
    {
        get
        {
            PrewarmSingletone();
            return _instance!;
        }
    }

    /// The instance if it exists; it is not made by this call.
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
