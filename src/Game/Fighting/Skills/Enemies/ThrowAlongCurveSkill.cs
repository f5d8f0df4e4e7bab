/*
 * Fills in what AbstractCurvedThrowSkill leaves open: Throw hands it the model's settings, and
 * Meet says what happens to a unit that the object meets.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class ThrowAlongCurveSkillModel : ActiveSkillModel
{
    public required CurvedThrow Throw { get; init; }
    public DamageObject Damage { get; init; } = new();

    public override float AttackImpact => Damage.Data.Damage;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<ThrowAlongCurveSkill>(unit, this);
}

/// Throws an object at a unit in a high arc. It hurts only whom it touches.
public sealed class ThrowAlongCurveSkill(
    IUnit unit,
    ThrowAlongCurveSkillModel model,
    IConfigProviderService configs,
    IPlayerProvider playerProvider,
    EffectsPoolsManger effects
) : AbstractCurvedThrowSkill<ThrowAlongCurveSkillModel>(unit, model, configs, playerProvider, effects)
{
    protected override CurvedThrow Throw => Data.Throw;

    /// <summary>
    /// Deals the damage to the unit that was met, not to the one aimed at. The result is true
    /// whatever Hit does.
    /// </summary>
    protected override bool Meet(IUnit player)
    {
        Hit(player, Data.Damage);
        return true;
    }
}
