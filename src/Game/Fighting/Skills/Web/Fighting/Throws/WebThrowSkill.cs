/*
 * Throws the chosen enemy, that enemy's weapon or a thing from the surroundings, depending on
 * ThrowTargetType. IsAvailable tests whether there is something to throw. OnUse builds the
 * matching behaviour and starts the sequence, which turns the hero, plays the pull and takes the
 * behaviour through its three stages. The behaviour signals the release through RemoveWebAction.
 * AttackEnded drops the behaviour and restores gravity and root motion, both on completion and on
 * interruption.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// Runs the hero's part of a throw. The behaviour of the thrown object does the rest.
public sealed class WebThrowSkill(
    IUnit unit,
    WebThrowSkillModel data,
    IConfigProviderService configProviderService,
    IWebSpawner webSpawner,
    ICameraManager cameraManager
) : AbstractWebSkill<WebThrowSkillModel>(unit, data, configProviderService)
{
    private List<ThrowableEnvironment> _throwableEnvironments = [];
    private AbstractWebThrowingBehaviour? _throwingObjectBehaviour;
    private ThrowStage _throwStage;

    private bool ThrowsThing => Data.ThrowTargetType == ThrowTarget.EnvironmentItem;

    /// <summary>
    /// The enemy is picked by the same rule as in OnBeforeUse. The things found are discarded here,
    /// since OnUse searches again.
    /// </summary>
    public override bool IsAvailable(string family, ButtonState buttonState) =>
        base.IsAvailable(family, buttonState)
        && Data.ThrowTargetType switch
        {
            ThrowTarget.EnvironmentItem => Throwables.TryFindAhead(
                Unit,
                cameraManager.MainCamera,
                Data.EnvironmentMinMaxSearchRadius,
                out _
            ),
            ThrowTarget.Weapon => (SelectedEnemy ?? FoundTargets.FirstOrDefault()) is { Weapons.IsEquipped: true } enemy
                && !enemy.HasAttribute(UnitAttributesUtility.IgnoreDropWeapon),
            _ => true,
        };

    protected override void OnUse(ButtonState buttonState)
    {
        if (
            SelectedEnemy is null
            || ThrowsThing
                && !Throwables.TryFindAhead(Unit, cameraManager.MainCamera, Data.EnvironmentMinMaxSearchRadius, out _throwableEnvironments)
        )
        {
            Interrupt();
            return;
        }
        // Reset before the sequence starts, so an interruption during the first animations does
        // not report the stage of an earlier use.
        _throwStage = ThrowStage.Pull;
        _throwingObjectBehaviour = ConstructBehaviour(SelectedEnemy);
        _throwingObjectBehaviour.RemoveWebAction += LetGoOfWeb;
        _throwingObjectBehaviour.OnSkillUse();
        RegisterAnimatorEvents();
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        var behaviour = _throwingObjectBehaviour!;
        TurnToThing();
        // A thing has no thread yet, so the listener shoots one during this animation. A weapon
        // takes over the thread that was handed to Use, if there is one.
        if (ThrowsThing)
            yield return Wait.For(StartTrigger(Data.WebShootTrigger));
        else if (Data.ThrowTargetType == ThrowTarget.Weapon)
            Web?.SetTargetConstraint(behaviour.ThrowingObject);
        UnitBody.Gravity = false;
        yield return Wait.For(StartTrigger(Data.PullTrigger));
        Unit.Movement.DisableRootMotion = true;
        foreach (var stage in (ThrowStage[])[ThrowStage.Pull, ThrowStage.Rotate, ThrowStage.Throw])
        {
            _throwStage = stage;
            yield return Wait.For(behaviour.StageBehaviour(stage));
        }
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (ThrowsThing && eventName == AnimatorEventsConfig.WEB_SPAWN && _throwingObjectBehaviour?.ThrowingObject is { } thing)
            ShootWebAt(webSpawner, thing);
    }

    protected override void OnSkillComplete()
    {
        // Has to precede the base call, which goes on to AttackEnded and clears the behaviour. The
        // same order holds in OnInterrupt.
        _throwingObjectBehaviour?.OnSkillComplete();
        base.OnSkillComplete();
    }

    protected override void OnInterrupt()
    {
        _throwingObjectBehaviour?.OnSkillInterrupt(_throwStage);
        base.OnInterrupt();
    }

    protected override void AttackEnded()
    {
        // The behaviour is still null if the attack ends before OnUse has built one.
        _throwingObjectBehaviour?.RemoveWebAction -= LetGoOfWeb;
        _throwingObjectBehaviour = null;
        UnitBody.Gravity = true;
        Unit.Movement.DisableRootMotion = false;
        Unit.ResetSkinLookDirection();
        base.AttackEnded();
    }

    private AbstractWebThrowingBehaviour ConstructBehaviour(IUnit selectedTarget) =>
        Data.ThrowTargetType switch
        {
            ThrowTarget.EnvironmentItem => new WebThrowingEnvironmentBehaviour(
                Unit,
                Data,
                this,
                selectedTarget,
                RandomUtility.GetRandom(_throwableEnvironments)
            ),
            ThrowTarget.Weapon => new WebThrowingWeaponBehaviour(Unit, Data, this, selectedTarget),
            _ => new WebThrowingEnemyBehaviour(Unit, Data, this, selectedTarget),
        };

    /// <summary>
    /// RemoveWebRope also clears Web, so the later call from AttackEnded finds no thread to
    /// despawn.
    /// </summary>
    private void LetGoOfWeb() => RemoveWebRope(detachSpawn: true, detachTarget: true);

    private void TurnToThing()
    {
        if (_throwingObjectBehaviour?.ThrowingObject is { } thing)
            Unit.Movement.LookAtTarget(thing.Position, ignoreState: true);
    }
}
