/*
 * Provides targets without ever having one: HasTarget is false, CurrentTarget is the default
 * value, and the other calls do nothing.
 */
namespace Korrin.Units;

/// Until somebody searches, there is no target.
public sealed class PendingInteractiveTargetProvider : IInteractiveTargetProvider
{
    public bool HasTarget => false;
    public InteractiveTargetPoint CurrentTarget => default;
    public void SearchForTarget(IUnitBody player) { }
    public void LockCurrentTarget() { }
    public void ClearCurrentTarget() { }
}
