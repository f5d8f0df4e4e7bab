/*
 * Pulls the found targets towards the unit, in time with its animation. SkillSequence only plays
 * the shot; the animation's events do the rest: WEB_SPAWN plays a sound for each target and
 * WEB_YANK starts PullAll, which sends the damage and moves the enemies. PullAll, LetGo and
 * FinalizeSkill share _pulled, the enemies now held, and whoever enters that list must leave it
 * through LetGo.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class PullEnemiesSkillModel : ActiveSkillModel
{
    public AnimatorTriggerInfo ShootTrigger { get; init; } = new();
    /// Seconds.
    public float YankDuration { get; init; } = 1;
    /// The share of the way over the share of the time.
    public Curve? YankCurve { get; init; }
    /// Only its sound.
    public DamageObject ShootImpactDamage { get; init; } = new();
    public DamageObject Damage { get; init; } = new();

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<PullEnemiesSkill>(unit, this);
}

/// Everybody within reach comes nearer.
public sealed class PullEnemiesSkill(IUnit unit, PullEnemiesSkillModel model, IConfigProviderService configs) : AbstractActiveSkill<PullEnemiesSkillModel>(unit, model, configs)
{
    /// Metres left between the bodies.
    private const float Gap = 0.6f;

    /// <summary>
    /// Runs beside the skill's own sequence, so FinalizeSkill has to stop it separately.
    /// </summary>
    private readonly CoroutineContainer _pull = new();
    /// <summary>
    /// Empty when nobody is held, which makes a repeated LetGo harmless.
    /// </summary>
    private IReadOnlyList<IUnit> _pulled = [];

    protected override void OnUse(ButtonState buttonState)
    {
        // Comes before the sequence, so that the listener is in place when the animation sends its
        // first event.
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
        if (eventName == AnimatorEventsConfig.WEB_SPAWN) foreach (var _ in FoundTargets) GlobalAudioPlayer.PlaySFX(Data.ShootImpactDamage.Effects.Sound);
        else if (eventName == AnimatorEventsConfig.WEB_YANK) _pull.Start(PullAll());
    }

    protected override void OnInterrupt()
    {
        // Read before the base class interrupts the skill, so that the loop below does not rely on
        // what FoundTargets gives afterwards.
        var found = FoundTargets;
        base.OnInterrupt();
        foreach (var enemy in found)
            if (enemy.IsExist) enemy.CombatManager.ReactionManager?.InterruptAll();
    }

    protected override void FinalizeSkill()
    {
        _pull.Stop();
        // Matters when the pull was cut short; after a complete one the list is already empty.
        LetGo();
        Unit.Animator.Visuals.SetElementEnabled(AvatarMeshElement.Tentacles, false);
        base.FinalizeSkill();
    }

    private Routine PullAll()
    {
        // A second yank first frees the enemies of the one before. Otherwise those missing from
        // the new list would keep TakingDamage and stay without root motion.
        LetGo();
        _pulled = [.. FoundTargets.Where(enemy => enemy.IsExist)];
        foreach (var enemy in _pulled) enemy.Movement.DisableRootMotion = true;
        var damage = ConstructDamage(Data.Damage);
        damage.AddAttribute(DamageAttributesUtility.ComboFinished);
        Unit.CombatManager.SendDamage(damage, _pulled);

        // Start and goal are fixed here once, so the unit's later steps do not bend the way. With
        // radii of 0.5 and 0.5 an enemy ends 0.5 + 0.5 + 0.6 = 1.6 metres from the unit, and one
        // that stood closer is moved out to that distance.
        var ways = _pulled.Select(enemy => (enemy.Body.Position, GetDestination(enemy))).ToArray();
        foreach (var enemy in _pulled) enemy.State.Attributes.TryApply(UnitAttributesUtility.TakingDamage);
        yield return Wait.For(CoroutineExtention.StartLerp(Data.YankDuration, share =>
        {
            // Without a curve the movement is even: at half the time each enemy is halfway.
            for (var i = 0; i < _pulled.Count; i++) _pulled[i].SetPosition(ways[i].Position, ways[i].Item2, Data.YankCurve?.At(share) ?? share);
        }));
        LetGo();
    }

    /// On the line between the two, on the enemy's side.
    private Vector3 GetDestination(IUnit enemy) =>
        UnitBody.Position - (UnitBody.Position - enemy.Body.Position).Normalized * (enemy.Body.Radius + UnitBody.Radius + Gap);

    private void LetGo()
    {
        foreach (var enemy in _pulled)
        {
            // An enemy that has ceased to exist during the pull is passed over, but still leaves
            // the list below.
            if (!enemy.IsExist) continue;
            enemy.State.Attributes.TryRemove(UnitAttributesUtility.TakingDamage);
            enemy.Movement.DisableRootMotion = false;
        }
        _pulled = [];
    }
}
