namespace Korrin.Units.CoreUnit.Skills;

/// A unit that another unit holds. Nothing else moves or hits it until it is released.
public sealed class HeldUnit
{
    /// Metres above the feet where a limp body is held.
    public const float GripHeight = 1.1f;

    private IUnit? _unit;
    private SpringJoint? _grip;
    private bool _isDazed;

    /// Holds a unit that is limp and stunned until it is released.
    public void Daze(IUnit unit, AnimatorTriggerInfo animation)
    {
        _isDazed = true;
        unit.CombatManager.ReactionManager?.TryStart([new StunnReactionData(float.MaxValue, animation, canNegateStunResistance: true)]);
        Take(unit, isLimp: true);
    }

    /// Holds a unit. With isLimp it becomes a ragdoll that hangs by a random part of its body.
    public void Take(IUnit unit, bool isLimp = false)
    {
        _unit = unit;
        if (isLimp && unit.RagdollController is { } doll)
        {
            doll.EnableRagdoll();
            if (doll.IsRagdollBuilt)
            {
                _grip = doll.Hang(doll.GetRandomBody(), unit.Body.Position + Vector3.Up * GripHeight);
                _grip.Transform.AttachTo(unit.Body.Transform, new(Vector3.Up * GripHeight, Quaternion.Identity));
            }
        }
        unit.Movement.StopMove();
        unit.State.Attributes.Hold(this, UnitAttributesUtility.DisableSkills);
        unit.Body.SetIsTrigger(true);
        unit.Body.Gravity = false;
        unit.UseSkillLayer();
    }

    public void LetGo()
    {
        if (_unit is { IsExist: true } unit)
        {
            if (_grip is not null)
            {
                unit.RagdollController!.ReleaseHang(_grip);
                unit.RagdollController.DisableRagdoll();
            }
            unit.State.Attributes.Release(this);
            unit.Body.SetIsTrigger(false);
            unit.Body.Gravity = true;
            unit.RestoreLayer();
            if (_isDazed && unit.CombatManager.ReactionManager?.GetReaction<StunnReaction>() is { Status: SkillStatus.Running } stun)
                stun.Interrupt();
        }
        _unit = null;
        _grip = null;
        _isDazed = false;
    }

    /// Releases the unit and lets it fall.
    public void Drop()
    {
        var unit = _unit;
        LetGo();
        if (unit is { IsExist: true })
            unit.CombatManager.StartReactions([new FallDownReactionData()]);
    }
}
