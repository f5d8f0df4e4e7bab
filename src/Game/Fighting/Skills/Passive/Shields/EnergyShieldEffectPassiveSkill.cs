/*
 * Shows a tinted copy of a material on the unit while the skill is enabled, and fades it in if a
 * duration is set. ActivateEffect and DisableEffect of the base class switch it on and off, while
 * a coroutine drives the visibility in between.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class EnergyShieldEffectPassiveSkillModel : PassiveSkillModel
{
    /// Seconds.
    public float AppearDuration { get; init; }

    /// The visibility over the share of the appearing time.
    public Curve AppearIntensity { get; init; } = Curve.Line(0, 0, 1, 1);
    public Color Color { get; init; }
    public required Material Material { get; init; }

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => new EnergyShieldEffectPassiveSkill(this, unit);
}

/// Only shows the effect of an invulnerable unit. Other skills do the protecting.
public sealed class EnergyShieldEffectPassiveSkill(EnergyShieldEffectPassiveSkillModel model, IUnit unit)
    : AddMaterialAbstractPassiveSkill<EnergyShieldEffectPassiveSkillModel>(model, unit)
{
    private static readonly NameId Visibility = "_EffectVisibility";
    private static readonly NameId Tint = "_Color";

    private readonly CoroutineContainer _effectRoutine = new();

    /// <summary>
    /// Tint and visibility are written to this copy, so units that share the model don't change
    /// each other's look.
    /// </summary>
    protected override Material Material { get; } = model.Material.Copy();

    protected override void EnableOnUnit()
    {
        Material.Values.Set(Tint, Model.Color);
        ActivateEffect();
        // With a duration of 0 the visibility is never written, and the material keeps the value
        // it came with.
        if (Model.AppearDuration > 0)
            _effectRoutine.Start(
                CoroutineExtention.StartLerp(
                    Model.AppearDuration,
                    share => Material.Values.Set(Visibility, Model.AppearIntensity.At(share))
                )
            );
    }

    protected override void DisableOnUnit()
    {
        // Stopped first, or an unfinished fade would go on writing to a material that is no longer
        // shown.
        _effectRoutine.Stop();
        DisableEffect();
    }
}
