namespace Korrin.Units.CoreUnit.Skills;

/// Throws a barrel or a crate at an enemy. It breaks on the first thing that it meets.
public sealed class WebThrowingEnvironmentBehaviour(
    IUnit unitInvoker,
    WebThrowSkillModel model,
    IActiveSkill skill,
    IUnit throwingTargetUnit,
    ThrowableEnvironment environment
) : AbstractWebThrowingBehaviour(unitInvoker, model, skill)
{
    private readonly TransfixedUnit _aimedAt = new();
    private bool _isBroken;

    public override Transform? ThrowingObject => environment.IsAlive ? environment.Transform : null;

    protected override float OneSpinDurationDivider => 1.5f;
    protected override bool IsFlying => !_isBroken;

    public override void OnSkillUse() => _aimedAt.Take(throwingTargetUnit);

    public override void OnSkillComplete()
    {
        base.OnSkillComplete();
        _aimedAt.LetGo();
    }

    public override void OnSkillInterrupt(ThrowStage stage)
    {
        OnSkillComplete();
        environment.CollisionInvoked -= SelectedEnemyCollisionEnter;
        if (!environment.IsAlive)
            return;
        LetFall();
        if (stage != ThrowStage.Pull)
            environment.RigidBody.Push((environment.Transform.Position - UnitInvoker.Body.Position).Normalized);
    }

    protected override void StartSwing()
    {
        environment.RigidBody.SetTaken(true);
        environment.RigidBody.IsKinematic = true;
        environment.SceneObject.Layer = UnitUtils.IgnoreRaycastLayer;
    }

    protected override void StartFlight()
    {
        if (throwingTargetUnit.IsExist)
            UnitInvoker.Movement.LookAtTarget(throwingTargetUnit.Body.Position, ignoreState: true);
        environment.SceneObject.Layer = UnitUtils.DestroyableObjectLayer;
        environment.CollisionInvoked += SelectedEnemyCollisionEnter;
    }

    protected override Vector3 GetFlightGoal() =>
        throwingTargetUnit.IsExist ? throwingTargetUnit.Animator.Bones.GetBone(HumanBone.Chest).Position : LandObjectPosition;

    protected override void Land() => Break();

    private void SelectedEnemyCollisionEnter(SceneObject other)
    {
        if (other.Find<IUnit>(In.Parents) != UnitInvoker)
            Break();
    }

    private void Break()
    {
        if (_isBroken || !environment.IsAlive)
            return;
        _isBroken = true;
        environment.CollisionInvoked -= SelectedEnemyCollisionEnter;
        _aimedAt.LetGo();
        Splash(environment.Transform.Position);
        environment.Destroy();
    }

    private void LetFall()
    {
        environment.RigidBody.SetTaken(false);
        environment.RigidBody.IsKinematic = false;
        environment.RigidBody.HasGravity = true;
        environment.SceneObject.Layer = UnitUtils.DestroyableObjectLayer;
    }
}
