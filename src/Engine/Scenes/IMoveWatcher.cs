namespace Engine.Scenes;

/// Is told when a transform leaves the place in the world that was last read from it, and not again before it is read anew. The new place
/// may not be read inside the call: note it, read it later.
internal interface IMoveWatcher
{
    void OnMoved(Transform transform);
}
