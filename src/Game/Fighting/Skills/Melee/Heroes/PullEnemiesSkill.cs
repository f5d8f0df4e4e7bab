/*
 * Shoots at the found targets, then damages them and draws them in. SkillSequence shows the
 * tentacles and plays the shot, while the animation's events set the timing: WEB_SPAWN plays the
 * sounds and WEB_YANK calls PullAll. DrawnUnits carries out the pull, and FinalizeSkill ends it
 * and hides the tentacles again.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class PullEnemiesSkillModel : ActiveSkillModel
{
    public AnimatorTriggerInfo ShootTrigger { get; init; } = new();

    /// Seconds.
    public float YankDuration { get; init; } = 1;

    /// The share of the way over the share of the time.
    public Curve? YankCurve { get; init; }

    /// Only gives the shot its sound.
    public DamageObject ShootImpactDamage { get; init; } = new();
    public DamageObject Damage { get; init; } = new();

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<PullEnemiesSkill>(unit, this);
}

/// Pulls all enemies within reach closer.
public sealed class PullEnemiesSkill(IUnit unit, PullEnemiesSkillModel model, IConfigProviderService configs)
    : AbstractActiveSkill<PullEnemiesSkillModel>(unit, model, configs)
{
    private readonly DrawnUnits _drawn = new(unit);

    protected override void OnUse(ButtonState buttonState)
    {
        // Registered before the sequence starts, so that the listener is in place when the
        // animation raises its first event.
        RegisterAnimatorEvents();
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        Unit.Animator.Visuals.SetElementEnabled(AvatarMeshElement.Tentacles, true);
        yield return Wait.For(StartTrigger(Data.ShootTrigger));
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        // One sound for each found target: three targets play it three times, none leaves the shot
        // silent.
        if (eventName == AnimatorEventsConfig.WEB_SPAWN)
            foreach (var _ in FoundTargets)
                GlobalAudioPlayer.PlaySFX(Data.ShootImpactDamage.Effects.Sound);
        else if (eventName == AnimatorEventsConfig.WEB_YANK)
            PullAll();
    }

    protected override void OnInterrupt()
    {
        // Taken before the base class handles the interruption, since the loop below still needs
        // these targets afterwards.
        var found = FoundTargets;
        base.OnInterrupt();
        foreach (var enemy in found)
            if (enemy.IsExist)
                enemy.CombatManager.ReactionManager?.InterruptAll();
    }

    protected override void FinalizeSkill()
    {
        _drawn.LetGo();
        Unit.Animator.Visuals.SetElementEnabled(AvatarMeshElement.Tentacles, false);
        base.FinalizeSkill();
    }

    private void PullAll()
    {
        var damage = ConstructDamage(Data.Damage);
        damage.AddAttribute(DamageAttributesUtility.ComboFinished);
        // The damage goes out before the pull starts, and only to targets that still exist.
        Unit.CombatManager.SendDamage(damage, [.. FoundTargets.Where(enemy => enemy.IsExist)]);
        _drawn.Draw(FoundTargets, Data.YankDuration, Data.YankCurve);
    }
}
