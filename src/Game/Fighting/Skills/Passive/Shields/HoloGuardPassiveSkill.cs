/*
 * Gives a unit a number of absorbed hits, shown by a pooled hologram, and ends in a burst that
 * sends damage. Running out of hits, a cinematic or the time limit leads to PreDestroyHoloGuard,
 * which starts the shrinking and the Burst routine; Burst finally removes the skill by its model.
 * Disabling from elsewhere skips the waiting and bursts at once. The flag _isDestroying lets the
 * ending start only once, and _isDestroyed lets the damage go out only once per enabling.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class HoloGuardPassiveSkillModel : PassiveSkillModel
{
    /// The number of hits that the hologram absorbs.
    public int Strength { get; init; } = 3;
    public int BreakPriority { get; init; } = 3;
    public HumanBone AttachedBone { get; init; }
    public PoolableElementId HoloGuardId { get; init; } = new();

    /// The damage to units around when the hologram bursts.
    public DamageObject Damage { get; init; } = new();
    public EffectPreset? DestroyEffect { get; init; }
    public EffectPreset? SpawnEffect { get; init; }
    public EffectPreset? HitEffect { get; init; }

    /// Seconds.
    public float AppearDuration { get; init; } = 1;
    public float DissolveDuration { get; init; } = 1;
    public float DestroyEffectDelay { get; init; } = 0.65f;

    /// Seconds after which the hologram bursts by itself.
    public float SelfDestroyTimestamp { get; init; } = 10;
    public SoundKey? ExplosionSound { get; init; }

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => container.Make<HoloGuardPassiveSkill>(this, unit);
}

/// A hologram around the hero. It absorbs a number of hits, then bursts and damages everybody around.
public sealed class HoloGuardPassiveSkill(HoloGuardPassiveSkillModel model, IUnit unit, IAbsorbHitService absorbHitService)
    : AbstractPassiveSkill<HoloGuardPassiveSkillModel>(model, unit)
{
    private readonly CoroutineContainer _look = new();
    private readonly CoroutineContainer _end = new();
    private SimplePoolableElement? _holoGuard;
    private bool _isDestroying;
    private bool _isDestroyed;

    protected override void EnableOnUnit()
    {
        _isDestroying = false;
        _isDestroyed = false;
        // May give null, for example without a pools manager. The skill then absorbs hits and
        // bursts as usual, only without a hologram.
        _holoGuard = PoolsManager.Instance?.RetrieveElement<SimplePoolableElement, Transform>(
            Model.HoloGuardId,
            Unit.Animator.Bones.GetBone(Model.AttachedBone),
            static (guard, bone) => guard.Transform.AttachTo(bone, Place.At(Vector3.Zero))
        );
        _look.Start(CoroutineExtention.StartLerp(Model.AppearDuration, Scale));
        Unit.Animator.Effects.CreateAndPlayEffect(Model.SpawnEffect);
        // The stat is cut to a whole number: a strength of 3 and a stat of 1.9 give 4 hits. It is
        // read only here, so a later change of the stat doesn't alter a standing hologram.
        absorbHitService.SetupAbsorbHits(
            Unit,
            new(Model.Strength + (int)Unit.Stats.GetStat(StatsUtility.GADGET_HOLO_GUARD_STRENGTH), false, 0, null)
        );
        // Subscribed after the setup, so that setting the first count is not taken for a hit.
        absorbHitService.OnAbsorbHitChanged += OnAbsorbHitChanged;
        Unit.State.Attributes.OnAttributesChanged += EndInCinematics;
    }

    /// Removes the hologram. If it is still standing, it bursts at once.
    protected override void DisableOnUnit()
    {
        // Must come before the count is set to 0, which could otherwise be taken for a last hit
        // and start the ending again.
        absorbHitService.OnAbsorbHitChanged -= OnAbsorbHitChanged;
        absorbHitService.UpdateAbsorbHits(Unit, 0);
        Unit.State.Attributes.OnAttributesChanged -= EndInCinematics;
        _look.Stop();
        _end.Stop();
        if (!_isDestroyed)
            PlayDestroyEffect();
        DestroyHoloGuard();
    }

    protected override void OnTick(float step)
    {
        // Stays true on every tick after the limit; _isDestroying makes the repeated calls
        // harmless.
        if (IsActive && Lifetime > Model.SelfDestroyTimestamp)
            PreDestroyHoloGuard();
    }

    private void OnAbsorbHitChanged(IUnit changed)
    {
        // The service reports changes for other units as well.
        if (changed != Unit)
            return;
        Unit.Animator.Effects.CreateAndPlayEffect(Model.HitEffect);
        if (absorbHitService.GetAbsorbHits(Unit) < 1)
            PreDestroyHoloGuard();
    }

    private void EndInCinematics()
    {
        if (Unit.State.IsCinematicPlaying)
            PreDestroyHoloGuard();
    }

    private void PreDestroyHoloGuard()
    {
        if (_isDestroying)
            return;
        _isDestroying = true;
        _look.Start(CoroutineExtention.StartLerp(Model.DissolveDuration, share => Scale(1 - share)));
        _end.Start(Burst());
    }

    /// <summary>
    /// With the defaults the effect plays after 0.65 seconds and the hologram goes after another
    /// 0.35, when the dissolving of 1 second is over. If the effect's delay is longer than the
    /// dissolving, the second wait is 0.
    /// </summary>
    private Routine Burst()
    {
        yield return Wait.Seconds(Model.DestroyEffectDelay);
        PlayDestroyEffect();
        yield return Wait.Seconds(MathF.Max(0, Model.DissolveDuration - Model.DestroyEffectDelay));
        DestroyHoloGuard();
        // Comes last, because disabling stops this very routine. By then _isDestroyed is set, so
        // DisableOnUnit neither plays the effect nor sends the damage again.
        Unit.CombatManager.PassiveSkills?.Remove(Model);
    }

    private void PlayDestroyEffect()
    {
        if (!Unit.IsExist)
            return;
        GlobalAudioPlayer.PlaySFXAtPosition(Model.ExplosionSound, Unit.Body.Position);
        Unit.Animator.Effects.CreateAndPlayEffect(Model.DestroyEffect);
    }

    /// <summary>
    /// Also deals the damage of the burst, so each way of ending has to pass through here. The
    /// hologram goes back to the pool even if the unit no longer exists, but then no damage is
    /// sent.
    /// </summary>
    private void DestroyHoloGuard()
    {
        if (_isDestroyed)
            return;
        _isDestroyed = true;
        if (_holoGuard is { IsAlive: true } guard)
            guard.ReturnToPool();
        _holoGuard = null;
        if (!Unit.IsExist)
            return;
        var damage = new DamageObject(Model.Damage);
        // Read at the moment of the burst, unlike the strength, so a stat gained while the
        // hologram stood still counts.
        damage.Data.Damage += Unit.Stats.GetStat(StatsUtility.GADGET_HOLO_GUARD_DAMAGE);
        damage.TemporaryData.Inflictor = Unit;
        damage.TemporaryData.Priority = Model.BreakPriority;
        Unit.CombatManager.TrySendDamage(damage);
    }

    private void Scale(float share)
    {
        // The floor of 0.01 keeps the scale from reaching zero, at which a transform can't be
        // inverted.
        if (_holoGuard is { IsAlive: true } guard)
            guard.Transform.LocalScale = Vector3.One * MathF.Max(0.01f, share);
    }
}
