namespace Korrin.Units.CoreUnit.Skills;

public sealed class UnitLandingAttackPassiveSkillModel : PassiveSkillModel
{
    public int BreakPriority { get; init; }

    /// The animation event of a landing.
    public string AttackEventName { get; init; } = AnimatorEventsConfig.CHECK_FOR_HIT;

    /// Metres a second downwards, and the matching range of damage.
    public Vector2 VelocityRange { get; init; }
    public Vector2 DamageRange { get; init; }
    public DamageObject DamageObj { get; init; } = new();
    public required SearchUnitConfig SearchConfig { get; init; }

    /// The condition that holds while the unit falls.
    public required IUnitCondition UnitAttributesCondition { get; init; }

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => container.Make<UnitLandingAttackPassiveSkill>(this, unit);
}

/// A landing from a height damages all units around. The faster the fall, the greater the damage.
public sealed class UnitLandingAttackPassiveSkill(UnitLandingAttackPassiveSkillModel model, IUnit unit, IConfigProviderService configs)
    : AbstractPassiveSkill<UnitLandingAttackPassiveSkillModel>(model, unit)
{
    private readonly UnitSearcher _unitSearcher = new(unit, model.SearchConfig, configs.Get<TargetsSearchConfig>() ?? new());
    private float _fallSpeed;

    protected override void EnableOnUnit() => Unit.Animator.AnimationEvent += TryToAttack;

    protected override void DisableOnUnit() => Unit.Animator.AnimationEvent -= TryToAttack;

    protected override void OnTick(float step)
    {
        if (Model.UnitAttributesCondition.IsPassed(Unit))
            _fallSpeed = -Unit.Body.Velocity.Y;
    }

    private void TryToAttack(string eventName)
    {
        if (eventName != Model.AttackEventName)
            return;
        var speed = _fallSpeed;
        _fallSpeed = 0;
        if (speed <= 0 || speed < Model.VelocityRange.X)
            return;
        var damage = new DamageObject(Model.DamageObj);
        damage.Data.Damage = float.Lerp(
            Model.DamageRange.X,
            Model.DamageRange.Y,
            float.Share(Model.VelocityRange.X, Model.VelocityRange.Y, speed)
        );
        damage.TemporaryData.Inflictor = Unit;
        damage.TemporaryData.Priority = Model.BreakPriority;
        var units = _unitSearcher.GetUnits();
        if (units.Count == 0)
            new ImpactVibration(configs).Play(damage);
        else
            Unit.CombatManager.SendDamage(damage, units);
    }
}
