namespace Korrin.World;

/// Solved when each of its objects was broken once.
public sealed class DestroyObjectsPuzzleController : AbstractPuzzleController, ICounted
{
    private readonly CoroutineContainer _watch = new();
    private readonly List<DestroyableObject> _whole = [];

    public required IReadOnlyList<DestroyableObject> DestroyableObjects { get; init; }

    /// The name for these objects.
    public required LocalizationId Kind { get; init; }
    public int Count => DestroyableObjects.Count;
    public int Done => Count - _whole.Count;

    public override void InitializeUnsolved()
    {
        base.InitializeUnsolved();
        foreach (var thing in DestroyableObjects)
            thing.SceneObject.IsActive = true;
        _watch.Start(Watch());
    }

    public override void InitializeSolved()
    {
        base.InitializeSolved();
        foreach (var thing in DestroyableObjects)
            thing.SceneObject.IsActive = false;
    }

    public override Vector3 FindNext(Vector3 from) => FindNearest(_whole, from);

    protected override void Rest() => _watch.Stop();

    protected override void OnGone()
    {
        _watch.Stop();
        base.OnGone();
    }

    private Routine Watch()
    {
        // Each object counts as soon as it breaks, because some are restored before the last one is found.
        _whole.Clear();
        for (_whole.AddRange(DestroyableObjects); _whole.Count > 0; )
        {
            yield return Wait.Frame;
            if (_whole.RemoveAll(thing => thing.IsDestroyed) > 0)
                Signals.Fire(new PuzzlePartDoneSignal(Kind, Done, Count));
        }
        CallCompletePuzzle();
    }
}
