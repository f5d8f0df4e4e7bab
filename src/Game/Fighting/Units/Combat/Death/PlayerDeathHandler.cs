using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Combat;

/// Leaves a hero where they fell. Back on their feet nothing hurts them for a moment.
public sealed class PlayerDeathHandler(IUnit unit, ISignalObserver signalObserver) : AbstractDeathHandler(unit, signalObserver)
{
    private const float SecondsInvulnerable = 2;

    private readonly CoroutineContainer _flicker = new();

    protected override void OnDeathComplete() => FireDeathCompleteEvent();

    protected override void StartAnew()
    {
        Unit.State.Attributes.TryApply(Invulnerable);
        // He gets up also while he blinks: else he would come back in the pose in which he was last seen.
        Unit.Animator.Driver.CullingMode = AnimatorCulling.Nothing;
        _flicker.Start(CoroutineExtention.FlickerCoroutine(Unit.Animator.ActiveRenderers, 0, SecondsInvulnerable, EndFlicker));
    }

    private void EndFlicker()
    {
        Unit.State.Attributes.TryRemove(Invulnerable);
        Unit.Animator.Driver.CullingMode = AnimatorCulling.Bones;
    }
}
