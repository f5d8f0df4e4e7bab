namespace DefaultUtils;

/// The shared runner: what it runs outlives whoever asked for it, and the scene.
public sealed class CoroutineRunnerRoot : SceneComponent, ICoroutineRunner
{
    private const string ObjectName = "CoroutinesRunner";
    private static CoroutineRunnerRoot? _instance;

    /// The scenes that the runner belongs to. An engine that ends may ask for one once more: that one is not for the next engine.
    private static SceneSet? _scenes;

    public static CoroutineRunnerRoot Instance
    {
        get
        {
            if (_instance.IsAlive && _scenes == Scenes)
                return _instance;
            _scenes = Scenes;
            return _instance = CreateInstance();
        }
    }

    public static CoroutineRunnerRoot CreateInstance()
    {
        var home = new SceneObject(ObjectName);
        home.KeepAcrossScenes();
        return home.Add(new CoroutineRunnerRoot());
    }

    public bool IsExist => this.IsAlive;

    public Routine StartCoroutine(Routine routine) => StartRoutine(routine);

    public void StopCoroutine(Routine? routine) => StopRoutine(routine);
}
