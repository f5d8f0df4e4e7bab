namespace Korrin.World;

/// Solved when each of its things was broken once.
public sealed class DestroyObjectsPuzzleController : AbstractPuzzleController
{
    private readonly CoroutineContainer _watch = new();

    public required IReadOnlyList<DestroyableObject> DestroyableObjects { get; init; }

    public override void InitializeUnsolved()
    {
        base.InitializeUnsolved();
        _watch.Start(Watch());
    }

    public override void InitializeSolved()
    {
        base.InitializeSolved();
        foreach (var thing in DestroyableObjects) thing.SceneObject.IsActive = false;
    }

    protected override void OnGone()
    {
        _watch.Stop();
        base.OnGone();
    }

    private Routine Watch()
    {
        foreach (var thing in DestroyableObjects) yield return Wait.Until(() => thing.IsDestroyed);
        if (!IsSolved) CallCompletePuzzle();
    }
}
