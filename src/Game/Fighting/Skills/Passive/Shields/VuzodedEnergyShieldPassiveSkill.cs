/*
 * Sets a unit's shield health and shows it as a material whose visibility follows the health that
 * is left. After enabling, control comes from the subscription to AbsorbHealth: each new value
 * runs TakeHit, which flashes and either plays a hit effect or, at zero, breaks the shield.
 * Breaking removes this skill by its model and adds the skill chain, if there is one. Disabling
 * ends the subscription and hides the material, at once or with a fade.
 */
using R3;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class VuzodedEnergyShieldPassiveSkillModel : PassiveSkillModel
{
    /// Seconds to appear, and to disappear.
    public float AppearDuration { get; init; } = 0.5f;

    /// The visibility over the share of appearing or disappearing.
    public Curve AppearIntensity { get; init; } = Curve.Line(0, 0, 1, 1);

    /// The visibility over the share of the shield's remaining health.
    public Curve AbsorbHealthIntensity { get; init; } = Curve.Line(0, 0, 1, 1);
    public Color Color { get; init; } = Color.White;
    public required Material Material { get; init; }
    public float AbsorbHealth { get; init; }

    /// The skills that the boss uses when the shield breaks.
    public SkillChainPassiveSkillModel? SkillChain { get; init; }
    public bool HasDisappearAnimation { get; init; }
    public float TakeHitAnimationDuration { get; init; } = 0.2f;
    public Curve TakeHitBias { get; init; } = Curve.Line(0, 0.5f, 1, 0);
    public EffectPreset? ShieldExplosionEffectPreset { get; init; }
    public EffectPreset? TakeHitEffectPreset { get; init; }

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => new VuzodedEnergyShieldPassiveSkill(this, unit);
}

/// A boss's shield. It flashes at hits, breaks once, and then starts the boss's skill chain.
public sealed class VuzodedEnergyShieldPassiveSkill(VuzodedEnergyShieldPassiveSkillModel model, IUnit unit)
    : AddMaterialAbstractPassiveSkill<VuzodedEnergyShieldPassiveSkillModel>(model, unit)
{
    private const float BaseBiasValue = 0.3f;
    private static readonly NameId Visibility = "_EffectVisibility";
    private static readonly NameId Bias = "_Bias";
    private static readonly NameId Tint = "_Color";

    private readonly CoroutineContainer _appearing = new();
    private readonly CoroutineContainer _flashing = new();
    private EffectPoolableElement? _hitEffect;
    private IDisposable? _listener;

    /// <summary>
    /// A copy for this skill alone, since bias, tint and visibility change all the time and would
    /// otherwise show on other users of the material.
    /// </summary>
    protected override Material Material { get; } = model.Material.Copy();

    protected override void EnableOnUnit()
    {
        Material.Values.Set(Bias, BaseBiasValue);
        Material.Values.Set(Tint, Model.Color);
        ActivateEffect();
        _appearing.Start(CoroutineExtention.StartLerp(Model.AppearDuration, share => Show(Model.AppearIntensity.At(share))));
        // Sets the health instead of adding to it, so shield health that the unit already had is
        // replaced.
        Unit.State.SetAbsorbHealth(Model.AbsorbHealth);
        // A reactive property hands its current value to a new subscriber at once. Skip(1) drops
        // that value, or the shield would flash as if hit when it appears.
        _listener = Unit.State.AbsorbHealth.Skip(1).Subscribe(this, static (health, shield) => shield.TakeHit(health));
    }

    protected override void DisableOnUnit()
    {
        _hitEffect?.ReturnElement();
        _hitEffect = null;
        _listener?.Dispose();
        // The fade runs after the skill is disabled, so DisableEffect is passed on as its last
        // step; called right away, it would hide the material before the fade could be seen. With
        // the default curve the visibility is 0.75 after a quarter of the time.
        if (Model.HasDisappearAnimation)
            _appearing.Start(
                CoroutineExtention.StartLerp(Model.AppearDuration, share => Show(1 - Model.AppearIntensity.At(share)), DisableEffect)
            );
        else
            DisableEffect();
    }

    private void Show(float visibility) => Material.Values.Set(Visibility, visibility);

    private void TakeHit(float health)
    {
        // The curve is added to the base value: by default the bias jumps to 0.3 + 0.5 = 0.8 and
        // sinks back to 0.3. A curve that doesn't end at 0 leaves the bias shifted after the
        // flash.
        _flashing.Start(
            CoroutineExtention.StartLerp(
                Model.TakeHitAnimationDuration,
                share => Material.Values.Set(Bias, BaseBiasValue + Model.TakeHitBias.At(share))
            )
        );
        // With 50 of 200 health left the share is 0.25, which the default curve passes on
        // unchanged as the visibility.
        Show(Model.AbsorbHealthIntensity.At(health / Model.AbsorbHealth));
        if (health > 0)
        {
            // The previous effect goes back first, so that quick hits don't pile up effects and
            // the field holds the only one to return later.
            _hitEffect?.ReturnElement();
            _hitEffect = Unit.Animator.Effects.CreateAndPlayEffect(Model.TakeHitEffectPreset);
            return;
        }
        Unit.Animator.Effects.CreateAndPlayEffect(Model.ShieldExplosionEffectPreset);
        var skills = Unit.CombatManager.PassiveSkills;
        // Removed instead of restored, which is why the shield breaks only once. The chain is
        // added as a passive skill of its own and so outlasts the shield.
        skills?.Remove(Model);
        if (Model.SkillChain is { } chain)
            skills?.Add(chain);
    }
}
