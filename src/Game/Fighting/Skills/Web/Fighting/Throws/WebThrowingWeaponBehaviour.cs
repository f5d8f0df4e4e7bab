namespace Korrin.Units.CoreUnit.Skills;

/// Tears the weapon out of an enemy's hands and throws it at the next one.
public sealed class WebThrowingWeaponBehaviour(IUnit unitInvoker, WebThrowSkillModel model, IActiveSkill skill, IUnit throwingUnit)
    : AbstractWebThrowingBehaviour(unitInvoker, model, skill)
{
    private const float ThrowImpulse = 3;
    private const float Spin = 10;

    private readonly List<IUnit> _struck = [];
    private WeaponController? _weapon;

    public override Transform? ThrowingObject =>
        (_weapon ?? throwingUnit.Weapons.CurrentWeapon) is { IsAlive: true } weapon ? weapon.Transform : null;

    public override void OnSkillUse()
    {
        throwingUnit.CombatManager.ReactionManager?.InterruptAll();
        throwingUnit.Body.Gravity = false;
        throwingUnit.Movement.StopMove();
    }

    public override void OnSkillComplete()
    {
        base.OnSkillComplete();
        if (throwingUnit.IsExist)
            throwingUnit.Body.Gravity = true;
        if (!_weapon.IsAlive)
            return;
        _weapon.CollisionInvoked -= SelectedEnemyCollisionEnter;
        _weapon.SceneObject.Layer = UnitUtils.DefaultLayer;
        _weapon.IsEquipped = false;
    }

    public override void OnSkillInterrupt(ThrowStage stage)
    {
        TearAway();
        OnSkillComplete();
        if (stage == ThrowStage.Pull)
            Twist();
        else
            PushAway(1);
    }

    protected override Routine Pull()
    {
        yield return Wait.For(base.Pull());
        if (!throwingUnit.IsExist)
            yield break;
        throwingUnit.CombatManager.InterruptAll();
        throwingUnit.CombatManager.StartReactions([
            new StunnReactionData(
                throwingUnit.Animator.Driver.GetDuration(Data.EnemyPullTrigger),
                Data.EnemyPullTrigger,
                canNegateStunResistance: false
            ),
        ]);
        TearAway();
    }

    /// Without an aim the weapon stays where the swing has left it, until it is pushed away.
    protected override Vector3 GetFlightGoal() =>
        AimedAt is { IsExist: true } target ? target.Animator.Bones.GetBone(HumanBone.Chest).Position : ThrowingObject!.Position;

    protected override void StartSwing() => _weapon?.SceneObject.Layer = UnitUtils.IgnoreRaycastLayer;

    protected override void StartFlight()
    {
        if (_weapon is null)
            return;
        _weapon.SceneObject.Layer = UnitUtils.DefaultLayer;
        _weapon.CollisionInvoked += SelectedEnemyCollisionEnter;
    }

    protected override void Land()
    {
        if (!_weapon.IsAlive)
            return;
        PushAway(ThrowImpulse);
        Twist();
        Splash(_weapon.Transform.Position);
    }

    private void TearAway()
    {
        if (_weapon is not null || !throwingUnit.IsExist)
            return;
        _weapon = throwingUnit.Weapons.DropCurrentWeapon(destroy: false, Vector3.Zero, startTriggers: true);
        _weapon?.RigidBody?.IsKinematic = true;
    }

    private void Twist()
    {
        if (_weapon.IsAlive)
            _weapon.RigidBody?.Twist(RandomServiceProvider.GetDefault().InsideUnitSphere * Spin);
    }

    private void PushAway(float impulse)
    {
        if (_weapon.IsAlive)
            _weapon.RigidBody?.Push((_weapon.Transform.Position - UnitInvoker.Body.Position).Normalized * impulse);
    }

    private void SelectedEnemyCollisionEnter(SceneObject other)
    {
        if (other.Find<IUnit>(In.Parents) is not { } unit || unit == UnitInvoker || _struck.Contains(unit))
            return;
        _struck.Add(unit);
        UnitInvoker.CombatManager.SendDamage(ConstructDamage(Data.FallSplashDamage), [unit]);
    }
}
