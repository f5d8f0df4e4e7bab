namespace Korrin.Units.CoreUnit.Skills;

public sealed class LaserSkillModel : ActiveSkillModel
{
    /// Seconds.
    public float LaserDuration { get; init; }

    /// Metres.
    public float LaserDistance { get; init; }
    public Layers LaserLayer { get; init; } = Layers.Of("Enemy", "stage", "Environment");

    /// The event of the animation that puts it out early.
    public string DisableLaserAnimationEvent { get; init; } = "";

    /// Degrees a second that the player can turn it.
    public float RotationSpeed { get; init; }
    public EffectPreset? LaserEffect { get; init; }

    /// The hit, which is the combo's first blow, ten times a second.
    public required ComboModel Combo { get; init; }
    public AnimatorTriggerInfo AnimationBegin { get; init; } = new();
    public AnimatorTriggerInfo AnimationLoop { get; init; } = new();
    public AnimatorTriggerInfo AnimationComplete { get; init; } = new();

    public override SkillManner Manner => SkillManner.Ranged;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<LaserSkill>(unit, this);
}

/// Sends a beam straight ahead; the player sweeps with it.
public sealed class LaserSkill(IUnit unit, LaserSkillModel model, IConfigProviderService configs, IInputManager inputManager)
    : StrikeSkill<LaserSkillModel>(unit, model, configs)
{
    /// Seconds between two hits.
    private const float Tick = 0.1f;

    private readonly CoroutineContainer _damage = new();
    private readonly CoroutineContainer _turning = new();
    private EffectPoolableElement? _laserEffect;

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
        StateMachine.Exit();
        yield return Wait.For(StartTrigger(Data.AnimationComplete));
        DisableLaser();
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName == Data.DisableLaserAnimationEvent)
            DisableLaser();
    }

    protected override void Strike() => Hit(FindAhead(), Data.Combo.Attacks[0]);

    protected override void FinalizeSkill()
    {
        DisableLaser();
        base.FinalizeSkill();
    }

    private void EnableLaser()
    {
        _laserEffect = Unit.Animator.Effects.CreateAndPlayEffect(Data.LaserEffect);
        if (_laserEffect?.MainParticleSystem is { Settings: var ray })
            ray.Speed = new(Data.LaserDistance / ray.Lifetime.Max, Data.LaserDistance / ray.Lifetime.Max);
        if (HasTarget)
            _damage.Start(Burn());
    }

    private void DisableLaser()
    {
        _turning.Stop();
        _damage.Stop();
        if (_laserEffect is { IsAlive: true } beam)
            beam.ReturnElement();
        _laserEffect = null;
    }

    /// Burns the target first, then whoever is in the way.
    private Routine Burn()
    {
        Hit(Target, Data.Combo.Attacks[0]);
        while (IsRunning && Unit.IsExist)
        {
            yield return Wait.Seconds(Tick);
            Strike();
        }
    }

    private IUnit? FindAhead()
    {
        var eyes = new Ray(UnitBody.ColliderCenter, UnitBody.Forward.Normalized);
        return
            Unit.Detector.HasRayHit(eyes, Data.LaserDistance, Data.LaserLayer, out var hit)
            && hit.Collider?.Find<IUnit>() is { } unit
            && Unit.GetTargetTeams(InteractionMode.Opposite).Contains(unit.Team)
            ? unit
            : null;
    }
}
