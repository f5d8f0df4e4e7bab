namespace Korrin.Units.CoreUnit.Skills;

public sealed class SlamJumpSkillModel : ActiveSkillModel
{
    /// The first half is the leap, the second half the slam.
    public AnimatorTriggerInfo SlamJumpAnimation { get; init; } = new();
    public DamageObject Damage { get; init; } = new();
    public ShakeCameraSettings? ShakeCameraSettings { get; init; }

    /// The share of the way over the share of the time.
    public Curve? JumpCurve { get; init; }

    /// Metres left between the bodies.
    public float JumpToTargetOffset { get; init; }

    /// Metres ahead when there is no target.
    public float JumpOffset { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<SlamJumpSkill>(unit, this);
}

/// Leaps at the target and slams the ground before it.
public sealed class SlamJumpSkill(IUnit unit, SlamJumpSkillModel model, IConfigProviderService configs)
    : StrikeSkill<SlamJumpSkillModel>(unit, model, configs)
{
    protected override Routine SkillSequence()
    {
        Unit.Animator.Visuals.SetElementEnabled(AvatarMeshElement.Tentacles, true);
        var half = Unit.Animator.SetTrigger(Data.SlamJumpAnimation) / 2;
        var ahead = UnitBody.Position + UnitBody.Forward * Data.JumpOffset;
        yield return Wait.For(Unit.Leap(half, Data.JumpCurve, () => HasTarget && Target!.Team != UnitTeam.Player ? BeforeTarget() : ahead));
        yield return Wait.Seconds(half);
    }

    protected override void Strike()
    {
        Unit.Animator.Camera.CamShake(Data.ShakeCameraSettings);
        PlayHaptic(Data.Damage);
        Unit.CombatManager.TrySendDamage(ConstructDamage(Data.Damage));
    }

    protected override void FinalizeSkill()
    {
        Unit.Animator.Visuals.SetElementEnabled(AvatarMeshElement.Tentacles, false);
        Unit.Movement.DisableRootMotion = false;
        base.FinalizeSkill();
    }

    /// The place before the target, at the target's height. A unit above the target's head would otherwise land on it.
    private Vector3 BeforeTarget()
    {
        var way = (Target!.Body.Position - UnitBody.Position).Flat;
        return Target.Body.Position
            - (way.HasLength ? way : UnitBody.Forward).Normalized * (Target.Body.Radius + UnitBody.Radius + Data.JumpToTargetOffset);
    }
}
