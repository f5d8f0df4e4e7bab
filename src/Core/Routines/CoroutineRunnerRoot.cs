namespace DefaultUtils;

/// The shared runner. Its routines go on when their caller or the scene is gone.
public sealed class CoroutineRunnerRoot : SceneComponent, ICoroutineRunner
{
    private const string ObjectName = "CoroutinesRunner";
    private static CoroutineRunnerRoot? _instance;

    /// The scenes that the runner belongs to. A call while an engine ends may make one more runner, which the next engine must not use.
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
