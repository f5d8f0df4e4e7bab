using R3;

namespace Korrin.Units.CoreUnit;

public abstract class AbstractUnitInput : UnitSceneComponent, IUnitInput
{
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

    protected virtual void OnEnableInput(bool enable) { }
}
