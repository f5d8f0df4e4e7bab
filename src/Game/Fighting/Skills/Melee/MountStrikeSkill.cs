/*
 * Plays an animation on the mount and deals damage around the ground point found at its hit cue.
 * `SkillSequence` subscribes `Hear` to the mount's animator and waits for the animation;
 * `FinalizeSkill` unsubscribes it. `_mount` remembers that animator, so the handler is taken from
 * the right one even if the unit has lost or changed its mount meanwhile.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// Metres.
public sealed class MountStrikeSkillModel : ActiveSkillModel
{
    /// The animation of the mount.
    public required AnimatorTriggerInfo MountAnimation { get; init; }
    public required DamageObject Damage { get; init; }
    public float Radius { get; init; } = 5;

    /// Metres below the mount's feet that the blow reaches.
    public float Depth { get; init; } = 15;
    public EffectId? EffectId { get; init; }
    public SoundKey? Sound { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<MountStrikeSkill>(unit, this);
}

/// The hero's mount strikes all units around its feet, or below it when it flies.
public sealed class MountStrikeSkill(IUnit unit, MountStrikeSkillModel model, IConfigProviderService configs, EffectsPoolsManger effects)
    : AbstractActiveSkill<MountStrikeSkillModel>(unit, model, configs)
{
    private Animator? _mount;

    public override bool IsAvailable(string family, ButtonState buttonState) =>
        Unit.State.Mount is not null && base.IsAvailable(family, buttonState);

    protected override Routine SkillSequence()
    {
        // Without a mount or its animator the sequence ends before subscribing, and `_mount` stays
        // null.
        if (Unit.State.Mount?.Transform.Find<Animator>(In.AllChildren) is not { } mount)
            yield break;
        _mount = mount;
        mount.Cued += Hear;
        yield return Wait.Seconds(mount.Fire(Data.MountAnimation.ParameterName, Data.MountAnimation.ParameterValue));
    }

    protected override void FinalizeSkill()
    {
        _mount?.Cued -= Hear;
        _mount = null;
        base.FinalizeSkill();
    }

    private void Hear(Cue cue)
    {
        // The mount is read anew at the cue, because it may be gone since the skill began.
        if (cue.Name != AnimatorEventsConfig.CHECK_FOR_HIT || Unit.State.Mount is not { } mount)
            return;
        // If no ground is found within the depth, the cue has no effect, sound or damage.
        if (!Ground.TryFind(mount.Transform.Position, 1, Data.Depth, out var hit))
            return;
        effects.ShowAt(Data.EffectId, hit.Point);
        GlobalAudioPlayer.PlaySFXAtPosition(Data.Sound, hit.Point);
        var struck = UnitUtils.GetTargetsInSphere(hit.Point, Data.Radius, [Unit], Unit.Team);
        // The effect and sound come even when nobody is in the radius; only the damage needs a
        // victim.
        if (struck.Count > 0)
            Unit.CombatManager.SendDamage(ConstructDamage(Data.Damage), struck);
    }
}
