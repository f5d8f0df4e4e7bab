namespace Korrin.World;

/// Swings something there and back for as long as it is on.
public sealed class MoveTransformLoopController : SceneComponent
{
    private readonly CoroutineContainer _container = new();
    private bool _isPaused;

    public required MoveTransformController MoveTransformController { get; init; }

    /// Seconds that it waits before the first time, at most: neighbours are not to swing as one.
    public float Stagger { get; init; }

    /// An object that is paused still comes back first.
    public void SetPause(bool isPaused) => _isPaused = isPaused;

    protected override void OnEnabled() => _container.Start(Swing());

    protected override void OnDisabled() => _container.Stop();

    private Routine Swing()
    {
        if (Stagger > 0)
            yield return Wait.Seconds(Dice.Between(0, Stagger));
        var seconds = MoveTransformController.AnimationDuration;
        while (this.IsAlive)
        {
            while (_isPaused)
                yield return Wait.Frame;
            yield return Wait.For(CoroutineExtention.StartLerp(seconds, MoveTransformController.Lerp));
            yield return Wait.For(CoroutineExtention.StartLerp(seconds, MoveTransformController.LerpReverse));
        }
    }
}
