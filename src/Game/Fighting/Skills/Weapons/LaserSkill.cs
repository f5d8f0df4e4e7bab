/*
 * Fires a lasting beam that follows targets in height while its sideways direction is that of the
 * unit. SkillSequence plays the opening animation, switches the beam on, waits for its duration
 * and plays the closing one. EnableLaser starts two loops: Aim moves _way towards the unit most
 * nearly ahead, and Burn deals damage along Direction, which is computed from _way. DisableLaser
 * stops everything and can be called repeatedly, as the closing event, the end of the sequence and
 * FinalizeSkill all do so.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class LaserSkillModel : ActiveSkillModel
{
    /// Seconds.
    public float LaserDuration { get; init; }

    /// Metres.
    public float LaserDistance { get; init; }
    public Layers LaserLayer { get; init; } = Layers.Of("Enemy", "stage", "Environment");

    /// The animation event that ends the beam early.
    public string DisableLaserAnimationEvent { get; init; } = "";

    /// Degrees a second that the player can turn it.
    public float RotationSpeed { get; init; }
    public EffectPreset? LaserEffect { get; init; }

    /// Its first attack is sent ten times a second.
    public required ComboModel Combo { get; init; }
    public AnimatorTriggerInfo AnimationBegin { get; init; } = new();
    public AnimatorTriggerInfo AnimationLoop { get; init; } = new();
    public AnimatorTriggerInfo AnimationComplete { get; init; } = new();

    public override SkillManner Manner => SkillManner.Ranged;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<LaserSkill>(unit, this);
}

/// Fires a beam at a target, also one far below. The player can turn the beam sideways.
public sealed class LaserSkill(IUnit unit, LaserSkillModel model, IConfigProviderService configs, IInputManager inputManager)
    : StrikeSkill<LaserSkillModel>(unit, model, configs)
{
    /// Seconds between two hits.
    private const float Tick = 0.1f;

    /// Metres a second at which the beam moves from one target to the next.
    private const float Glide = 20;

    private readonly CoroutineContainer _aiming = new();
    private readonly CoroutineContainer _damage = new();
    private readonly CoroutineContainer _turning = new();
    private EffectPoolableElement? _laserEffect;

    /// Metres ahead and up to the beam's target.
    private Vector2 _way;

    /// <summary>
    /// Sideways it depends on the unit's facing alone; _way gives the slope. A _way of (6, -8)
    /// becomes 0.6 ahead and 0.8 down.
    /// </summary>
    private Vector3 Direction => (UnitBody.Forward.Flat.Normalized * _way.X + Vector3.Up * _way.Y).Normalized;

    public override bool IsAvailable(string family, ButtonState buttonState) => base.IsAvailable(family, buttonState) && HasTargetOrPeace();

    protected override Routine SkillSequence()
    {
        StateMachine.Enter<TurnToTarget, Transform?>(FirstTarget?.Body.Transform);
        yield return Wait.For(StartTrigger(Data.AnimationBegin));
        EnableLaser();
        if (Unit.IsPlayer())
            _turning.Start(
                StateMachine
                    .Enter<RotateUnitState, Func<Vector2>, float>(() => inputManager.Input.Value.Direction, Data.RotationSpeed)
                    .Play()
            );
        Unit.Animator.SetTrigger(Data.AnimationLoop);
        yield return Wait.Seconds(Data.LaserDuration);
        // Leaves the rotation state, so the player no longer steers during the closing animation.
        // The beam stays on until the event or DisableLaser below.
        StateMachine.Exit();
        yield return Wait.For(StartTrigger(Data.AnimationComplete));
        DisableLaser();
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        // The base listener is not called, so here Strike runs from Burn and not from animation
        // events.
        if (eventName == Data.DisableLaserAnimationEvent)
            DisableLaser();
    }

    /// <summary>
    /// The combo needs at least one attack, or the index fails.
    /// </summary>
    protected override void Strike() => Hit(FindAhead(), Data.Combo.Attacks[0]);

    protected override void FinalizeSkill()
    {
        DisableLaser();
        base.FinalizeSkill();
    }

    private void EnableLaser()
    {
        _laserEffect = Unit.Animator.Effects.CreateAndPlayEffect(Data.LaserEffect);
        // Makes the particles cover the beam's length within their lifetime: 20 metres in 0.5
        // seconds need a speed of 40.
        if (_laserEffect?.MainParticleSystem is { Settings: var ray })
            ray.Speed = new(Data.LaserDistance / ray.Lifetime.Max, Data.LaserDistance / ray.Lifetime.Max);
        // Set before the loops start, because both use Direction. Without a target the beam points
        // level ahead.
        _way = HasTarget ? WayTo(Target!) : new(Data.LaserDistance, 0);
        _aiming.Start(Aim());
        // Without a target at this moment, the beam is shown for the whole use but deals no
        // damage.
        if (HasTarget)
            _damage.Start(Burn());
    }

    private void DisableLaser()
    {
        _turning.Stop();
        _aiming.Stop();
        _damage.Stop();
        if (_laserEffect is { IsAlive: true } beam)
            beam.ReturnElement();
        // Also ends the loop in Aim, which runs while there is a live effect.
        _laserEffect = null;
    }

    /// The beam adjusts its height to the unit that is most nearly ahead.
    private Routine Aim()
    {
        while (_laserEffect is { IsAlive: true } beam)
        {
            // At 0.02 seconds a frame the aim moves at most 0.4 metres, so it sweeps between
            // targets instead of jumping. With nobody ahead it keeps its last height.
            if (FindMostAhead() is { } target)
                _way = Vector2.MoveTowards(_way, WayTo(target), Glide * Clock.Delta);
            beam.Transform.LookAt(UnitBody.ColliderCenter + Direction * Data.LaserDistance);
            yield return Wait.Frame;
        }
    }

    private Vector2 WayTo(IUnit target)
    {
        var way = target.Body.ColliderCenter - UnitBody.ColliderCenter;
        return new(way.Flat.Length(), way.Y);
    }

    private IUnit? FindMostAhead()
    {
        // Compares angles on the ground plane, so a target far below counts as ahead too. On a tie
        // the first one found stays.
        var (found, least) = (default(IUnit), float.MaxValue);
        foreach (var target in FoundTargets.InTurn())
            if (
                target is { IsExist: true, State.IsDead: false }
                && Vector3.Angle((target.Body.Position - UnitBody.Position).Flat, UnitBody.Forward.Flat) is var aside
                && aside < least
            )
                (found, least) = (target, aside);
        return found;
    }

    /// Hits the target first, then the units in the beam's way.
    private Routine Burn()
    {
        // This hit needs no ray, so the target is hurt at once even while something stands
        // between.
        Hit(Target, Data.Combo.Attacks[0]);
        while (IsRunning && Unit.IsExist)
        {
            yield return Wait.Seconds(Tick);
            Strike();
        }
    }

    private IUnit? FindAhead()
    {
        var eyes = new Ray(UnitBody.ColliderCenter, Direction);
        // One ray hit decides the tick: if its collider belongs to no unit, or to one outside the
        // opposite teams, nobody is found.
        return
            Unit.Detector.HasRayHit(eyes, Data.LaserDistance, Data.LaserLayer, out var hit)
            && hit.Collider?.Find<IUnit>() is { } unit
            && Unit.GetTargetTeams(InteractionMode.Opposite).Contains(unit.Team)
            ? unit
            : null;
    }
}
