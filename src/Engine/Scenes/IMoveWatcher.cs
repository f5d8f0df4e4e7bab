namespace Engine.Scenes;

/// Called when a transform moves away from the place that was last read from it, and not again until its place is read anew. Don't read the
/// new place inside the call: note the move and read it later.
internal interface IMoveWatcher
{
    void OnMoved(Transform transform);
}
