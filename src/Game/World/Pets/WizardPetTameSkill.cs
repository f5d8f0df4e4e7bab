/*
 * Lets a wizard tame a wild pet by drawing it to the tip of the wand. The skill sequence itself
 * only waits a frame; the work starts when the animator sends the pull event, which locks the
 * target and starts Pull. That routine moves and shrinks the pet's visual and then calls Tame on
 * its spawn point. An interruption stops the wand effect through StopPullEffect, while
 * FinalizeSkill clears the current target.
 */
using Korrin.Units.CoreUnit.Skills;

namespace Korrin.World;

public sealed class WizardPetTameSkillModel : SpellSkillModel
{
    public string PullTriggerName { get; init; } = "pull";
    public EffectId? ImpactEffectId { get; init; }

    /// The effect at the tip of the wand while it pulls.
    public EffectId? PullEffectId { get; init; }

    /// Seconds.
    public float PullDuration { get; init; } = 0.5f;

    /// The share of the pet's way for each share of the time.
    public Curve PullCurve { get; init; } = new(new CurveKey(0, 0), new CurveKey(1, 1));

    public override SkillManner Manner => SkillManner.OnTheSpot;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<WizardPetTameSkill>(unit, this);
}

/// Pulls a wild pet into the wand and tames it. Once the pull has begun the pet is tamed, whatever happens to the wizard.
public sealed class WizardPetTameSkill(
    IUnit unit,
    WizardPetTameSkillModel model,
    IConfigProviderService configs,
    EffectsPoolsManger effects,
    IInteractiveTargetProvider targets
) : AbstractSpellSkill<WizardPetTameSkillModel>(unit, model, configs, effects, targets)
{
    private const float ShortestPull = 0.01f;

    private EffectPoolableElement? _pullEffect;

    public override bool IsAvailable(string family, ButtonState buttonState) =>
        base.IsAvailable(family, buttonState) && CanUseOnCurrentTarget;

    protected override bool CanUseOnTarget(InteractiveTarget target) => WildPetOf(target) is not null;

    protected override Routine SkillSequenceInternal()
    {
        yield return Wait.Frame;
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        base.AnimatorEventsListener(eventName);
        if (
            eventName != Data.PullTriggerName
            || SelectedInteractiveTarget is not { IsAlive: true } target
            || WildPetOf(target) is not { } pet
        )
            return;
        InteractiveTargetProvider.LockCurrentTarget();
        Routines.Start(Pull(pet, WandTip));
    }

    protected override void OnInterrupt()
    {
        base.OnInterrupt();
        StopPullEffect();
    }

    protected override void FinalizeSkill()
    {
        base.FinalizeSkill();
        InteractiveTargetProvider.ClearCurrentTarget();
    }

    private static PetWildSpawnPoint? WildPetOf(InteractiveTarget target) => target.Find<PetWildSpawnPoint>(In.Parents);

    private Routine Pull(PetWildSpawnPoint pet, Transform wand)
    {
        var body = pet.PullTarget;
        // Start and size are taken once, so each step is reckoned from the same values and the
        // shares do not build up. The wand's position is read anew each frame, so the pet follows
        // a moving wand.
        var start = body.Position;
        var size = body.LocalScale;
        EffectsPoolsManger.ShowAt(Data.ImpactEffectId, start);
        _pullEffect = EffectsPoolsManger.RetrieveElement<EffectPoolableElement>(Data.PullEffectId);
        _pullEffect?.Transform.AttachTo(wand, Place.At(Vector3.Zero));
        // Keeps the division by the duration defined: a PullDuration of 0 becomes 0.01.
        var duration = MathF.Max(Data.PullDuration, ShortestPull);
        for (var time = 0f; time < duration && body.IsAlive && wand.IsAlive; )
        {
            time += Clock.Delta;
            // Time is added before the share is taken, so the last step is clamped to the curve's
            // end. With the default curve and 0.5 seconds, 0.25 seconds give a share of 0.5: half
            // the way, at half size.
            var share = Data.PullCurve.At((time / duration).Clamped01);
            body.Position = Vector3.Blend(start, wand.Position, share);
            body.LocalScale = size * (1 - share);
            yield return Wait.Frame;
        }
        StopPullEffect();
        // Also reached when the loop ended early because the visual or the wand was gone; only the
        // spawn point must still exist.
        if (pet.IsAlive)
            pet.Tame();
    }

    /// <summary>
    /// Called on interruption and at the end of the pull; clearing the field makes a second call do
    /// nothing.
    /// </summary>
    private void StopPullEffect()
    {
        if (_pullEffect is { IsAlive: true } effect)
        {
            effect.Transform.AttachTo(null);
            effect.StopLoop();
        }
        _pullEffect = null;
    }
}
