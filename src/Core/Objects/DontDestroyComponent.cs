namespace DefaultUtils;

/// Its object stays when other scenes are loaded.
public sealed class DontDestroyComponent : SceneComponent
{
    protected override void OnCreated() => SceneObject.KeepAcrossScenes();
}
