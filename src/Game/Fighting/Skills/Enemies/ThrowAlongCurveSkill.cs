namespace Korrin.Units.CoreUnit.Skills;

public sealed class ThrowAlongCurveSkillModel : ActiveSkillModel
{
    public required CurvedThrow Throw { get; init; }
    public DamageObject Damage { get; init; } = new();

    /// Metres around the landing point; 0: only the unit that it touches.
    public float SplashRadius { get; init; }

    public override float AttackImpact => Damage.Data.Damage;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<ThrowAlongCurveSkill>(unit, this);
}

/// Throws an object at a unit in a high arc.
public sealed class ThrowAlongCurveSkill(
    IUnit unit,
    ThrowAlongCurveSkillModel model,
    IConfigProviderService configs,
    IPlayerProvider playerProvider,
    EffectsPoolsManger effects
) : AbstractCurvedThrowSkill<ThrowAlongCurveSkillModel>(unit, model, configs, playerProvider, effects)
{
    private bool _hasHit;

    protected override CurvedThrow Throw => Data.Throw;

    protected override void OnUse(ButtonState buttonState)
    {
        _hasHit = false;
        base.OnUse(buttonState);
    }

    protected override bool Meet(IUnit player)
    {
        Hit(player, Data.Damage);
        return _hasHit = true;
    }

    protected override void Land(Vector3 goal)
    {
        if (_hasHit || Data.SplashRadius <= 0)
            return;
        foreach (var target in UnitUtils.GetTargetsOnGround(goal, Data.SplashRadius, [Unit], UnitTeam.Enemy))
            Hit(target, Data.Damage);
    }
}
