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
        _flicker.Start(
            CoroutineExtention.FlickerCoroutine(
                Unit.Animator.ActiveRenderers,
                0,
                SecondsInvulnerable,
                () => Unit.State.Attributes.TryRemove(Invulnerable)
            )
        );
    }
}
