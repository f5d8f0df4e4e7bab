namespace DefaultUtils;

/// The shared runner: what it runs outlives whoever asked for it, and the scene.
public sealed class CoroutineRunnerRoot : SceneComponent, ICoroutineRunner
{
    private const string ObjectName = "CoroutinesRunner";
    private static CoroutineRunnerRoot? _instance;

    public static CoroutineRunnerRoot Instance => _instance.IsAlive ? _instance : _instance = CreateInstance();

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
