using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Combat;

/// Leaves a dead hero in place. After the revival the hero is invulnerable for a moment.
public sealed class PlayerDeathHandler(IUnit unit, ISignalObserver signalObserver) : AbstractDeathHandler(unit, signalObserver)
{
    private const float SecondsInvulnerable = 2;

    private readonly CoroutineContainer _flicker = new();

    protected override void OnDeathComplete() => FireDeathCompleteEvent();

    protected override void StartAnew()
    {
        Unit.State.Attributes.Hold(this, Invulnerable);
        // The animator must also run while the hero flickers. Otherwise he would reappear in the last visible pose.
        Unit.Animator.Driver.CullingMode = AnimatorCulling.Nothing;
        _flicker.Start(CoroutineExtention.FlickerCoroutine(Unit.Animator.ActiveRenderers, 0, SecondsInvulnerable, EndFlicker));
    }

    private void EndFlicker()
    {
        Unit.State.Attributes.Release(this);
        Unit.Animator.Driver.CullingMode = AnimatorCulling.Bones;
    }
}
