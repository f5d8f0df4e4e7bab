/*
 * Runs a finishing move in fixed phases: preparation, jump to a point above the victim, attack
 * from the air, and landing. SkillSequence leads through them and switches states on the
 * StateMachine, with InAir set from the jump until the attack is over. The hits come from three
 * places: OnWebHit for the web, the damage animation for the main blow, and AnimatorEventsListener
 * for the units around.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// Leaps over the victim's head and comes down on it with the knee.
public sealed class KneeFinishSkillModel : ActiveSkillModel
{
    public DamageObject WebImpactDamage { get; init; } = new();
    public DamageObject MainDamage { get; init; } = new();

    /// The hit for all others within the radius, in metres.
    public DamageObject SplashDamage { get; init; } = new();
    public float SplashRadius { get; init; }

    public AnimatorTriggerInfo PrepareAnimation { get; init; } = new();

    /// Metres: x before the victim, y above its head.
    public Vector2 JumpOffset { get; init; }
    public JumpAnimationSettings JumpAnimation { get; init; } = new();
    public AnimatorTriggerInfo AttackAnimation { get; init; } = new();
    public AnimatorTriggerInfo LandAnimation { get; init; } = new();
    public AnimatorTriggerInfo LandCompleteAnimation { get; init; } = new();

    public override IActiveSkill CreateSkill(IUnit unit, Container container) =>
        new KneeFinishSkill(unit, this, container.Get<IConfigProviderService>(), container.Get<IWebSpawner>());
}

public sealed class KneeFinishSkill(IUnit unit, KneeFinishSkillModel model, IConfigProviderService configs, IWebSpawner webSpawner)
    : WebFinisherSkill<KneeFinishSkillModel>(unit, model, configs, webSpawner)
{
    protected override Routine SkillSequence()
    {
        yield return Wait.For(StartTrigger(Data.PrepareAnimation));
        // The victim can disappear during the preparation; the jump needs its body and its head
        // bone.
        if (!Victim.IsExist)
            yield break;
        Unit.State.Attributes.TryApply(UnitAttributesUtility.InAir);
        // Steps back from the victim's centre against the unit's own direction. With a touching
        // distance of 0.8 and X of 0.5 the point lies 1.3 metres before the victim.
        var beside = Victim.Body.Position - Unit.Body.Forward * (TouchingDistance + Data.JumpOffset.X);
        // Only the height is replaced. It comes from the head bone, so the jump fits victims of
        // different sizes and poses.
        yield return Wait.For(
            JumpTo(Data.JumpAnimation, beside with { Y = Victim.Animator.Bones.GetBone(HumanBone.Head).Position.Y + Data.JumpOffset.Y })
        );
        var blow = ConstructDamage(Data.MainDamage);
        blow.AddAttribute(DamageAttributesUtility.DisableFacing);
        // The blow is handed to the damage animation together with the victim; this method does
        // not call Hit for it.
        yield return Wait.For(StateMachine.Enter<DamageAnimation, DamageAnimationSettings>(new(Victim, blow, Data.AttackAnimation)).Play());
        // The attack state is left and InAir removed before the landing, which enters a state of
        // its own.
        StateMachine.Exit();
        Unit.State.Attributes.TryRemove(UnitAttributesUtility.InAir);
        // A unit without a reaction manager skips the landing reaction and goes straight to the
        // closing animation.
        if (Unit.CombatManager.ReactionManager is { } reactions)
        {
            reactions.TryStart([new TweenedLandReactionData(Data.LandAnimation)]);
            yield return Wait.For(StateMachine.Enter<ReactionState, IUnitReaction>(reactions.GetReaction<TweenedLandReaction>()).Play());
        }
        yield return Wait.For(StartTrigger(Data.LandCompleteAnimation));
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        base.AnimatorEventsListener(eventName);
        // The victim is left out because it gets MainDamage instead.
        if (eventName == AnimatorEventsConfig.CHECK_FOR_HIT)
            HitAround(UnitBody.Position, Data.SplashRadius, Data.SplashDamage, except: Victim);
    }

    protected override void OnWebHit()
    {
        // Comes before the hit, and Hit is called whatever the answer is.
        Victim.CombatManager.CanInterrupt(BreakPriority);
        Hit(Victim, Data.WebImpactDamage);
    }
}
