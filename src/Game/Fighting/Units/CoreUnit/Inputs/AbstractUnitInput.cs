/*
 * Keeps the holds that owners place on a unit and derives its input flags from them. `Hold` and
 * `Release` change the table, then `Apply` weighs all remaining holds together, so one owner's
 * release cannot end another's block.
 */
using R3;

namespace Korrin.Units.CoreUnit;

public abstract class AbstractUnitInput : UnitSceneComponent, IUnitInput
{
    /// <summary>
    /// Owners are compared by reference. A second hold by the same owner replaces the first, so one
    /// release ends it.
    /// </summary>
    private readonly Dictionary<object, InputHold> _holds = new(ReferenceEqualityComparer.Instance);
    private IUnitInput? _next;

    public bool IsActive { get; private set; } = true;
    public abstract Vector3 Direction { get; }
    public abstract ReactiveProperty<Vector3> ReactiveDirection { get; }

    public void SetActiveInput(bool enable)
    {
        IsActive = enable;
        Unit.State.DisableMovementInput = Unit.State.DisableSkillInput = !enable;
        Unit.IsActive = enable;
        if (!Unit.HasAttribute(UnitAttributesUtility.InAir))
            Unit.Animator.State.MovementSpeed = 0;
        Unit.CombatManager.InterruptAll();
        Unit.Animator.AnimatorEvent(AnimatorEventsConfig.DISABLE_CAMERA);
        OnEnableInput(enable);
    }

    public void Hold(object owner, InputHold hold = InputHold.Unit)
    {
        _holds[owner] = hold;
        Apply();
    }

    public void Release(object owner)
    {
        // The replacing unit has its own copy of the hold under the same owner.
        _next?.Release(owner);
        if (_holds.Remove(owner) && Unit.IsExist)
            Apply();
    }

    public void PassOn(IUnitInput next)
    {
        _next = next;
        foreach (var (owner, hold) in _holds)
            next.Hold(owner, hold);
    }

    protected virtual void OnEnableInput(bool enable) { }

    private void Apply()
    {
        var isFree = !_holds.ContainsValue(InputHold.Unit);
        if (IsActive != isFree)
            SetActiveInput(isFree);
        // Must come after `SetActiveInput`, which sets both flags alike. With only a `Stick` hold,
        // movement is disabled but skills are not.
        Unit.State.DisableMovementInput = _holds.Count > 0;
        Unit.State.DisableSkillInput = _holds.Values.Any(hold => hold != InputHold.Stick);
    }
}
