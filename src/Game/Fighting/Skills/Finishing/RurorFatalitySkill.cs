/*
 * Plays one animation during which each call of Strike sends a wave at everybody within the
 * radius. _attackIndex picks the wave and starts again with each use. The camera shake and the
 * haptics hang on an animator event of their own, apart from the damage. Combo needs at least one
 * attack, because both paths index into the list.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class RurorFatalitySkillModel : ActiveSkillModel
{
    /// Its blows are used in turn.
    public required ComboModel Combo { get; init; }

    /// Metres.
    public float SplashRadius { get; init; }

    /// The share of its damage that all but the target get.
    public float OthersShare { get; init; } = 1;

    public AnimatorTriggerInfo AttackTrigger { get; init; } = new();
    public ShakeCameraSettings? ShakeCameraSettings { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<RurorFatalitySkill>(unit, this);
}

/// Several waves that hit everybody around.
public sealed class RurorFatalitySkill(IUnit unit, RurorFatalitySkillModel model, IConfigProviderService configs)
    : StrikeSkill<RurorFatalitySkillModel>(unit, model, configs)
{
    private int _attackIndex;

    private IReadOnlyList<DamageObject> Waves => Data.Combo.Attacks;

    protected override Routine SkillSequence()
    {
        // The skill object keeps its index between uses, so without this a new use would begin in
        // the middle of the combo.
        _attackIndex = 0;
        return StartTrigger(Data.AttackTrigger);
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        base.AnimatorEventsListener(eventName);
        if (eventName != AnimatorEventsConfig.SHAKE_CAM)
            return;
        Unit.Animator.Camera.CamShake(Data.ShakeCameraSettings);
        // Uses the second wave for the haptics, or the first if there is only one, whichever wave
        // is striking.
        PlayHaptic(Waves[Math.Min(1, Waves.Count - 1)]);
    }

    /// <summary>
    /// The index wraps round: with three waves, a fourth strike uses the first again.
    /// </summary>
    protected override void Strike() =>
        HitAround(UnitBody.Position, Data.SplashRadius, Waves[_attackIndex++ % Waves.Count], Data.OthersShare);
}
