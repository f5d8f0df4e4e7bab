/*
 * Drags the selected enemy to a spot in front of the hero by setting the enemy's position step by
 * step. SkillSequence stops the enemy's root motion, plays the opening animation, deals the stun
 * hit and then blends the position over the yank animation. AttackEnded gives the enemy its
 * attribute and root motion back, provided that it still exists.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class WebYankSkillModel : WebSkillModel
{
    public AnimatorTriggerInfo YankBeginTrigger { get; init; } = new();
    public AnimatorTriggerInfo YankTrigger { get; init; } = new();

    /// The share of the way over the share of the time.
    public Curve YankCurve { get; init; } = Curve.Line(0, 0, 1, 1);

    /// The share of the yank's animation after which the hero may go on.
    public float YankAnimationTimeScale { get; init; } = 0.9f;
    public DamageObject YankStun { get; init; } = new();

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<WebYankSkill>(unit, this);
}

/// Pulls an enemy into reach of the fists.
public sealed class WebYankSkill(IUnit unit, WebYankSkillModel data, IConfigProviderService configProviderService)
    : AbstractWebSkill<WebYankSkillModel>(unit, data, configProviderService)
{
    /// Metres between the two bodies.
    private const float Gap = 0.6f;

    protected override Routine SkillSequence()
    {
        var enemy = SelectedEnemy!;
        TurnTo(enemy);
        // Root motion would add its own movement to the positions set below.
        enemy.Movement.DisableRootMotion = true;
        yield return Wait.For(StartTrigger(Data.YankBeginTrigger));
        Hit(enemy, Data.YankStun, DamageAttributesUtility.ComboFinished);

        var seconds = Unit.Animator.SetTrigger(Data.YankTrigger) * Data.YankAnimationTimeScale;
        // The enemy may be gone after the wait or the hit, and its body is needed from here on.
        if (!enemy.IsExist)
            yield break;
        enemy.State.Attributes.Hold(this, TakingDamage);
        var start = enemy.Body.Position;
        // Start and goal are fixed once, so the pull does not follow later movement. Radii of 0.4
        // and 0.5 with the gap of 0.6 put the centres 1.5 metres apart.
        var goal = UnitBody.Position + Unit.DirectionTo(enemy, UnitBody.Radius + enemy.Body.Radius + Gap);
        yield return Wait.For(
            CoroutineExtention.StartLerp(
                seconds,
                share =>
                {
                    // Checked in each step, because the blend keeps running if the enemy vanishes
                    // on the way.
                    if (enemy.IsExist)
                        enemy.Body.Transform.Position = Vector3.Blend(start, goal, Data.YankCurve.At(share));
                }
            )
        );
        RemoveWebRope(detachSpawn: true, detachTarget: true);
    }

    protected override void AttackEnded()
    {
        if (SelectedEnemy is { IsExist: true } enemy)
        {
            enemy.State.Attributes.Release(this);
            enemy.Movement.DisableRootMotion = false;
        }
        base.AttackEnded();
    }
}
