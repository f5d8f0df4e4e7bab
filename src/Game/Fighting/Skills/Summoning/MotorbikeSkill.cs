namespace Korrin.Units.CoreUnit.Skills;

/// Metres and seconds.
public sealed class MotorbikeSkillModel : ActiveSkillModel
{
    public required SceneObject BikePrefab { get; init; }
    public AnimatorTriggerInfo UnitPoseAnimation { get; init; } = new();
    public float SpawnBikeDelay { get; init; }

    /// Where the bike starts, relative to the hero.
    public float BikeToUnitSideOffset { get; init; }
    public float BikeToUnitBackwardOffset { get; init; }

    /// Metres behind the target where the bike stops and explodes.
    public float ExplosionOffset { get; init; }

    /// The damage to units in the way.
    public DamageObject KickDamage { get; init; } = new();
    public DamageObject TargetDamage { get; init; } = new();

    /// The hit for all others around the target.
    public DamageObject SplashDamage { get; init; } = new();
    public float SplashRadius { get; init; }
    public EffectPreset? SplashEffect { get; init; }
    public SoundKey? ExplosionSound { get; init; }

    /// The event that the hero's animator raises at the explosion, or when no bike comes.
    public string AnimatorEventOnExplosion { get; init; } = "";

    /// The share of the way over the share of the time.
    public Curve MovementAcceleration { get; init; } = Curve.Line(0, 0, 1, 1);

    /// The bike's final angle after skidding, in degrees.
    public Vector3 TargetBikeRotation { get; init; }

    /// The share of the skid over the share of the time.
    public Curve RotationAcceleration { get; init; } = Curve.Line(0, 0, 1, 1);

    /// Seconds for PreferredDistance. A longer way takes longer.
    public float PreferredDuration { get; init; } = 1;
    public float PreferredDistance { get; init; } = 15;

    /// Whether the bike keeps its speed during slow motion.
    public bool UseRealtime { get; init; } = true;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<MotorbikeSkill>(unit, this, container);
}

/// Whistles for a motorbike that comes from behind, hits the target and explodes.
public sealed class MotorbikeSkill(
    IUnit unit,
    MotorbikeSkillModel model,
    IConfigProviderService configs,
    ICameraManager cameraManager,
    Container services
) : AbstractActiveSkill<MotorbikeSkillModel>(unit, model, configs)
{
    private readonly RiderlessBike _bike = new(model.BikePrefab, services);

    protected override Routine SkillSequence()
    {
        var target = FirstTarget;
        TryInitTarget(target);
        TurnTo(target);
        // The player cannot turn the camera, so that the whole ride stays in the picture.
        LetPlayerLook(false);
        Unit.Animator.SetTrigger(Data.UnitPoseAnimation);
        yield return Wait.UnslowedSeconds(Data.SpawnBikeDelay);
        if (target is not { IsExist: true })
            yield break;

        var start =
            UnitBody.Position - UnitBody.Forward * Data.BikeToUnitBackwardOffset + UnitBody.Transform.Right * Data.BikeToUnitSideOffset;
        var way = (target.Body.Position - start).Flat;
        _bike.Come(Unit, start, way, ConstructDamage(Data.KickDamage));
        var seconds = way.Length() / Data.PreferredDistance * Data.PreferredDuration;
        yield return Wait.For(
            Data.UseRealtime ? CoroutineExtention.UnslowedLerp(seconds, Ride) : CoroutineExtention.StartLerp(seconds, Ride)
        );
        Explode(target);
        Unit.Animator.InterruptToIdle();

        void Ride(float share)
        {
            if (target.IsExist)
                way = (target.Body.Position - start).Flat;
            _bike.RideTo(
                start + way.Normalized * ((way.Length() + Data.ExplosionOffset) * Data.MovementAcceleration.At(share)),
                Quaternion.Angles(Data.TargetBikeRotation * Data.RotationAcceleration.At(share))
            );
        }
    }

    protected override void FinalizeSkill()
    {
        _bike.Leave();
        LetPlayerLook(true);
        if (Unit.IsExist && Data.AnimatorEventOnExplosion != "")
            Unit.Animator.AnimatorEvent(Data.AnimatorEventOnExplosion);
        base.FinalizeSkill();
    }

    private void LetPlayerLook(bool may)
    {
        if (Unit.IsPlayer())
            cameraManager.GetCamera(CameraType.Game)?.EnabledInput = may;
    }

    private void Explode(IUnit target)
    {
        var place = _bike.Position;
        _bike.Leave();
        Unit.Animator.Effects.CreateAndPlayEffect(Data.SplashEffect)?.Transform.Position = place;
        GlobalAudioPlayer.PlaySFXAtPosition(Data.ExplosionSound, place);
        var others = UnitUtils.GetTargetsInSphere(place, Data.SplashRadius, [Unit, target], Unit.Team);
        if (others.Count > 0)
            Unit.CombatManager.SendDamage(ConstructDamage(Data.SplashDamage), others);
        Hit(target, Data.TargetDamage);
    }
}
