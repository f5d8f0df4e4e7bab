/*
 * A boss skill that throws several objects in a row and hurts whoever stands near each landing
 * point. The model holds the numbers and makes the skill. SkillSequence draws how many to throw
 * and waits for each ThrowOnce before the next, while Land looks for targets around the goal that
 * it is given.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class BossThrowObjectsActiveSkillModel : ActiveSkillModel
{
    public required CurvedThrow Throw { get; init; }
    public DamageObject ThrowDamage { get; init; } = new();
    /// Metres around where each comes down.
    public float SplashRadius { get; init; } = 1.6f;
    public int MinThrows { get; init; } = 3;
    public int MaxThrows { get; init; } = 5;

    /// <summary>
    /// Reckons with the highest number of throws: 10 damage and the usual 5 throws give 50, even if
    /// fewer are drawn.
    /// </summary>
    public override float AttackImpact => ThrowDamage.Data.Damage * MaxThrows;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<BossThrowObjectsActiveSkill>(unit, this);
}

/// One after the other, each where the target stands by then.
public sealed class BossThrowObjectsActiveSkill(IUnit unit, BossThrowObjectsActiveSkillModel model, IConfigProviderService configs, IPlayerProvider playerProvider, EffectsPoolsManger effects)
    : AbstractCurvedThrowSkill<BossThrowObjectsActiveSkillModel>(unit, model, configs, playerProvider, effects)
{
    protected override CurvedThrow Throw => Data.Throw;

    protected override Routine SkillSequence()
    {
        // The number is drawn once, but the target is looked at before each throw, so losing it
        // ends the row early.
        for (var left = RandomServiceProvider.GetDefault().Range(Data.MinThrows, Data.MaxThrows + 1); left > 0 && Target is not null; left--)
            yield return Wait.For(ThrowOnce());
    }

    protected override void Land(Vector3 goal)
    {
        foreach (var target in UnitUtils.GetTargetsInSphere(goal, Data.SplashRadius, [Unit], UnitTeam.Enemy)) Hit(target, Data.ThrowDamage);
    }
}
