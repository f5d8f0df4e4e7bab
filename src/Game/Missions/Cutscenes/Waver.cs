/*
 * Runs an endless routine that waits a random pause, fires the animator trigger, then waits the
 * seconds that firing it returns, so that the next pause begins afterwards.
 */
namespace Korrin.Missions;

/// Waves from time to time.
public sealed class Waver : SceneComponent
{
    private static readonly Interval Pause = new(0.1f, 1.4f);

    public AnimatorTriggerInfo Animation { get; init; } = new("Gesture", 0);

    protected override void OnStarted() => StartRoutine(Wave());

    private Routine Wave()
    {
        while (true)
        {
            yield return Wait.Seconds(RandomServiceProvider.GetDefault().Range(Pause.Min, Pause.Max));
            yield return Wait.Seconds(Get<Animator>().Fire(Animation.ParameterName, Animation.ParameterValue));
        }
    }
}
