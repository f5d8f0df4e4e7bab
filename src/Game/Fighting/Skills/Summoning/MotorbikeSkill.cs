namespace Korrin.Units.CoreUnit.Skills;

/// Metres and seconds.
public sealed class MotorbikeSkillModel : ActiveSkillModel
{
    public required SceneObject BikePrefab { get; init; }
    public AnimatorTriggerInfo UnitPoseAnimation { get; init; } = new();
    public float SpawnBikeDelay { get; init; }

    /// Where it comes from, as seen from the hero.
    public float BikeToUnitSideOffset { get; init; }
    public float BikeToUnitBackwardOffset { get; init; }

    /// How far behind the target it ends.
    public float ExplosionOffset { get; init; }

    /// The hit for whoever is in its way.
    public DamageObject KickDamage { get; init; } = new();
    public DamageObject TargetDamage { get; init; } = new();

    /// The hit for all others around the target.
    public DamageObject SplashDamage { get; init; } = new();
    public float SplashRadius { get; init; }
    public EffectPreset? SplashEffect { get; init; }
    public SoundKey? ExplosionSound { get; init; }

    /// What the hero's animator raises then, or when there is none after all.
    public string AnimatorEventOnExplosion { get; init; } = "";

    /// The share of the way over the share of the time.
    public Curve MovementAcceleration { get; init; } = Curve.Line(0, 0, 1, 1);

    /// Degrees that it has skidded round in the end.
    public Vector3 TargetBikeRotation { get; init; }

    /// The share of that over the share of the time.
    public Curve RotationAcceleration { get; init; } = Curve.Line(0, 0, 1, 1);

    /// Seconds for the distance below; farther takes longer.
    public float PreferredDuration { get; init; } = 1;
    public float PreferredDistance { get; init; } = 15;

    /// Whether slow motion leaves it as fast as it is.
    public bool UseRealtime { get; init; } = true;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<MotorbikeSkill>(unit, this, container);
}

/// Whistles, and a bike comes from behind, at the target and through it. All hear it.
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
        // The whole ride stays in the picture.
        LetPlayerLook(false);
        Unit.Animator.SetTrigger(Data.UnitPoseAnimation);
        yield return Wait.RealSeconds(Data.SpawnBikeDelay);
        if (target is not { IsExist: true })
            yield break;

        var start =
            UnitBody.Position - UnitBody.Forward * Data.BikeToUnitBackwardOffset + UnitBody.Transform.Right * Data.BikeToUnitSideOffset;
        var way = (target.Body.Position - start).Flat;
        _bike.Come(Unit, start, way, ConstructDamage(Data.KickDamage), Data.KickDamage);
        yield return Wait.For(
            CoroutineExtention.StartLerp(
                way.Length() / Data.PreferredDistance * Data.PreferredDuration,
                share =>
                {
                    if (target.IsExist)
                        way = (target.Body.Position - start).Flat;
                    _bike.RideTo(
                        start + way.Normalized * ((way.Length() + Data.ExplosionOffset) * Data.MovementAcceleration.At(share)),
                        Quaternion.Angles(Data.TargetBikeRotation * Data.RotationAcceleration.At(share))
                    );
                },
                useRealtime: Data.UseRealtime
            )
        );
        Explode(target);
        Unit.Animator.InterruptToIdle();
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
            cameraManager.PlayerCamera?.EnabledInput = may;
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
