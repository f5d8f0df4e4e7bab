/*
 * Lets a unit wind up, chase its target as a whirlwind for a set time, and then play a closing
 * animation without its protection. The model holds the settings and creates the skill, and
 * SkillSequence runs the phases in order. ChasingTornados does the chase with the target and
 * damage that the skill supplies. CalmDown undoes the whirlwind state and is reached from both
 * SkillSequence and FinalizeSkill, so it has to stand being run twice.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class TransformationToTornadoTokenSkillModel : TornadoSkillModel
{
    /// Seconds.
    public float InTornadoTime { get; init; } = 3;
    public bool IsInvisibleInTornado { get; init; }
    public required AnimatorTriggerInfo TransformToAnimation { get; init; }
    public AnimatorTriggerInfo InTornadoAnimation { get; init; } = new();

    /// The animation afterwards: the unit is dizzy and easy to hit.
    public required AnimatorTriggerInfo TransformFromAnimation { get; init; }

    /// <summary>
    /// Damage of one hit times the number of periods in the chase: 10 damage over 3 seconds with a
    /// period of 0.5 counts as 60.
    /// </summary>
    public override float AttackImpact => Damage.Data.Damage * InTornadoTime / DamageTimePeriod;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) =>
        container.Make<TransformationToTornadoTokenSkill>(unit, this);
}

/// Turns into a whirlwind that follows its target. The unit cannot be hit until it is dizzy.
public sealed class TransformationToTornadoTokenSkill(
    IUnit unit,
    TransformationToTornadoTokenSkillModel model,
    IConfigProviderService configs,
    IPlayerProvider playerProvider
) : TargetFromTokenSkill<TransformationToTornadoTokenSkillModel>(unit, model, configs, playerProvider)
{
    private readonly ChasingTornados _tornado = new(unit, model);

    protected override Routine SkillSequence()
    {
        TurnTo(Target);
        GlobalAudioPlayer.PlaySFX(Data.TornadoSound);
        yield return Wait.For(Unit.StartThreatAnimation(Data.TransformToAnimation, null));
        _tornado.Create(UnitBody.Position);
        Unit.State.Attributes.TryApply(Invulnerable);
        if (Data.IsInvisibleInTornado)
            Unit.State.Attributes.TryApply(Invisible);
        else
            Unit.Animator.SetTrigger(Data.InTornadoAnimation);
        // Target and damage are passed as functions, so each call reads the current target and
        // builds a new damage object.
        yield return Wait.For(_tornado.Chase(() => Target, Data.InTornadoTime, () => ConstructDamage(Data.Damage)));
        TurnTo(Target);
        CalmDown();
        yield return Wait.For(StartTrigger(Data.TransformFromAnimation));
    }

    protected override void FinalizeSkill()
    {
        // A sequence that is cut off never reaches its own CalmDown, so the cleanup is repeated
        // here.
        CalmDown();
        base.FinalizeSkill();
    }

    private void CalmDown()
    {
        // The whirlwind goes first, before the check, because it must vanish even when the unit no
        // longer exists.
        _tornado.Remove();
        if (!Unit.IsExist)
            return;
        Unit.State.Attributes.TryRemove(Invulnerable);
        if (Data.IsInvisibleInTornado)
            Unit.State.Attributes.TryRemove(Invisible);
        Unit.State.ResetThreat();
    }
}
