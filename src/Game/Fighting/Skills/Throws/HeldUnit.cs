namespace Korrin.Units.CoreUnit.Skills;

/// A unit that somebody has got hold of: nothing else moves or hits it until it is let go.
public sealed class HeldUnit
{
    /// Where a limp body hangs, above the feet.
    private const float GripHeight = 1.1f;

    private IUnit? _unit;
    private SpringJoint? _grip;
    private bool _isDazed;

    /// Takes hold of a unit that hangs there limp and sees stars until it is let go.
    public void Daze(IUnit unit, AnimatorTriggerInfo animation)
    {
        _isDazed = true;
        unit.CombatManager.ReactionManager?.TryStart([new StunnReactionData(float.MaxValue, animation, canNegateStunResistance: true)]);
        Take(unit, isLimp: true);
    }

    /// Takes hold of a unit. A limp one dangles by whatever one has got hold of.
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
        unit.State.Attributes.TryApply(UnitAttributesUtility.DisableSkills);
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
            unit.State.Attributes.TryRemove(UnitAttributesUtility.DisableSkills);
            unit.Body.SetIsTrigger(false);
            unit.Body.Gravity = true;
            unit.RestoreLayer();
            if (_isDazed && unit.CombatManager.ReactionManager?.GetReaction<StunnReaction>() is { Status: SkillStatus.Running } stars)
                stars.Interrupt();
        }
        _unit = null;
        _grip = null;
        _isDazed = false;
    }

    /// Lets the unit drop from wherever it is.
    public void Drop()
    {
        var unit = _unit;
        LetGo();
        if (unit is { IsExist: true })
            unit.CombatManager.StartReactions([new FallDownReactionData()]);
    }
}
