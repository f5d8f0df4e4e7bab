namespace Korrin.World;

/// Swings an object there and back while it is enabled.
public sealed class MoveTransformLoopController : SceneComponent
{
    private readonly CoroutineContainer _container = new();
    private bool _isPaused;

    public required MoveTransformController MoveTransformController { get; init; }

    /// The longest random delay before the first swing in seconds, so that neighbours don't swing in step.
    public float Stagger { get; init; }

    /// A paused object first finishes its way back.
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
