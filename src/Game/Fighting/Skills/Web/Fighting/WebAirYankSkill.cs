using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class WebAirYankSkillModel : WebSkillModel
{
    public AnimatorTriggerInfo WebShootTrigger { get; init; } = new();
    public AnimatorTriggerInfo YankTrigger { get; init; } = new();

    /// Seconds at the end without a thread.
    public float WebDespawnToFinalDelay { get; init; } = 0.3f;
    public float ImpactStunDuration { get; init; }
    public DamageObject FallDamage { get; init; } = new();
    public AnimatorTriggerInfo EnemyFallTrigger { get; init; } = new();

    /// Whether the enemy is pulled onto a barrel or a crate. The skill is then only available with one nearby.
    public bool FallOnThrowable { get; init; }

    /// Metres.
    public Vector2 EnvironmentMinMaxSearchRadius { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<WebAirYankSkill>(unit, this);
}

/// Stops an enemy in the air and pulls it down.
public sealed class WebAirYankSkill(
    IUnit unit,
    WebAirYankSkillModel data,
    IConfigProviderService configProviderService,
    IWebSpawner webSpawner,
    ICameraManager cameraManager
) : AbstractWebSkill<WebAirYankSkillModel>(unit, data, configProviderService)
{
    private List<ThrowableEnvironment> _throwableEnvironments = [];
    private IUnit? _frozen;

    public override bool IsAvailable(string family, ButtonState buttonState) =>
        base.IsAvailable(family, buttonState)
        && (!Data.FallOnThrowable || Throwables.TryFindAhead(Unit, cameraManager.MainCamera, Data.EnvironmentMinMaxSearchRadius, out _));

    protected override void OnUse(ButtonState buttonState)
    {
        if (SelectedEnemy is not { IsExist: true } enemy)
        {
            Interrupt();
            return;
        }
        if (Data.FallOnThrowable)
            Throwables.TryFindAhead(Unit, cameraManager.MainCamera, Data.EnvironmentMinMaxSearchRadius, out _throwableEnvironments);
        TryInitTarget(enemy);
        RegisterAnimatorEvents();
        enemy.Body.OnUnitDestroyed += EnemyIsGone;
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        var enemy = SelectedEnemy!;
        TurnTo(enemy);
        Freeze(enemy);
        yield return Wait.For(StartTrigger(Data.WebShootTrigger));
        Drop();
        yield return Wait.Seconds(Unit.Animator.SetTrigger(Data.YankTrigger) - Data.WebDespawnToFinalDelay);
        RemoveWebRope(detachSpawn: true, detachTarget: true);
        yield return Wait.Seconds(Data.WebDespawnToFinalDelay);
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName == AnimatorEventsConfig.WEB_SPAWN && SelectedEnemy is { IsExist: true } enemy)
            ShootWebAt(webSpawner, enemy.Animator.Bones.GetBone(HumanBone.Chest));
    }

    /// Lets the enemy fall, because it must not stay in the air after the attack.
    protected override void AttackEnded()
    {
        SelectedEnemy?.Body.OnUnitDestroyed -= EnemyIsGone;
        Drop();
        base.AttackEnded();
    }

    private void EnemyIsGone(IUnit enemy) => Interrupt();

    private void Freeze(IUnit enemy)
    {
        _frozen = enemy;
        enemy.CombatManager.ReactionManager?.InterruptAll();
        enemy.State.Attributes.TryApply(InAir);
        enemy.CombatManager.ReactionManager?.TryStart([new StunnReactionData { RecoveryDuration = Data.ImpactStunDuration }]);
        enemy.UseSkillLayer();
        enemy.Body.Gravity = false;
    }

    private void Drop()
    {
        var enemy = _frozen;
        _frozen = null;
        if (enemy is not { IsExist: true })
            return;
        enemy.Body.Gravity = true;
        enemy.RestoreLayer();
        enemy.CombatManager.ReactionManager?.InterruptAll();
        enemy.State.Attributes.TryApply(InAir); // removed with the interrupted reaction; without the attribute the enemy would not fall
        var on = Data.FallOnThrowable && _throwableEnvironments.Count > 0 ? RandomUtility.GetRandom(_throwableEnvironments) : null;
        enemy.CombatManager.ReactionManager?.TryStart([
            new TweenFallDownReactionData(Data.EnemyFallTrigger, enemy.Animator.Driver.GetDuration(Data.EnemyFallTrigger), on),
            new GroundHitReactionData(ConstructDamage(Data.FallDamage)),
        ]);
    }
}

/// Whether there is a barrel or a crate to fall on to.
public sealed class WebAirYankSkillInSequenceRunCondition : SkillInSequenceRunCondition<WebAirYankSkillModel>
{
    public override bool Check(SceneCamera? camera, IUnit unit, WebAirYankSkillModel skillModel) =>
        Throwables.TryFindAhead(unit, camera, skillModel.EnvironmentMinMaxSearchRadius, out _);
}
