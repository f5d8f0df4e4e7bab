namespace Utility;

/// Keeps its object when another scene is loaded.
public sealed class DontDestroyComponent : SceneComponent
{
    protected override void OnCreated() => SceneObject.KeepAcrossScenes();
}
