using static Korrin.Units.CoreUnit.StatsUtility;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class HexbladesBarrageSkillModel : ActiveSkillModel
{
    public AnimatorTriggerInfo AnimatorTriggerInfo { get; init; } = new();

    /// The hit of each blade.
    public DamageObject Damage { get; init; } = new();
    public required ProjectileConfig ProjectileConfig { get; init; }
    public string EventName { get; init; } = AnimatorEventsConfig.SHOOT;

    /// The bones from which the blades start. They are used in order, then again from the first.
    public required IReadOnlyList<string> SpawnBones { get; init; }
    public int SpawnHexbladesCount { get; init; } = 4;

    /// Metres to the side at which a blade has its full curve.
    public float HalfWidth { get; init; } = 1.5f;

    /// The share of HalfWidth within which blades fly straight.
    public float CentralThreshold { get; init; } = 0.2f;

    /// The curve of the outermost blades: its duration in seconds, and its angle at the start in degrees.
    public float MaxDivergenceDuration { get; init; } = 0.5f;
    public float MaxOffsetAngle { get; init; } = 45;
    public EffectId? SpawnVfxId { get; init; }
    public EffectId? SpawnUpgradedVfxId { get; init; }
    public IReadOnlyDictionary<string, HexbladesBarrageFxConfig> AnimationEventToSpawnBoneVfxConfig { get; init; } =
        new Dictionary<string, HexbladesBarrageFxConfig>();

    public override SkillManner Manner => SkillManner.Ranged;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<HexbladesBarrageSkill>(unit, this);
}

/// Effects that are shown from a certain number of blades.
public sealed record HexbladesBarrageFxConfig
{
    public int SpawnOnHexbladeCount { get; init; }
    public IReadOnlyList<string> BonesToSpawn { get; init; } = [];
}

/// Sends blades from all sides of the hero. They fan out, and come together on the targets.
public sealed class HexbladesBarrageSkill(
    IUnit unit,
    HexbladesBarrageSkillModel model,
    IConfigProviderService configs,
    EffectsPoolsManger effects
) : AbstractActiveSkill<HexbladesBarrageSkillModel>(unit, model, configs)
{
    /// Metres to the target from which blades have their full curve. At nearer targets they would fly past.
    private const float RoomToFanOut = 6;

    private int _targetIndex;

    private int HexbladesCount => Data.SpawnHexbladesCount + (int)StatsStorage.GetStat(RAIN_OF_HEXBLADES);
    private bool IsUpgraded => StatsStorage.GetStat(RAIN_OF_HEXBLADES) > 0;

    protected override void OnUse(ButtonState buttonState)
    {
        _targetIndex = 0;
        TryInitTarget(FirstTarget);
        TurnTo(FirstTarget);
        RegisterAnimatorEvents();
        StartSkillSequence();
    }

    protected override Routine SkillSequence() => StartTrigger(Data.AnimatorTriggerInfo);

    protected override void AnimatorEventsListener(string eventName)
    {
        if (Data.AnimationEventToSpawnBoneVfxConfig.TryGetValue(eventName, out var look) && HexbladesCount >= look.SpawnOnHexbladeCount)
            foreach (var bone in look.BonesToSpawn)
                ShowSpawn(GetBone(bone));
        if (eventName != Data.EventName)
            return;
        for (var i = 0; i < HexbladesCount; i++)
            Shoot(GetBone(Data.SpawnBones[i % Data.SpawnBones.Count]).Position);
    }

    private Transform GetBone(string name) => Unit.Animator.Bones.GetBone(name) ?? Unit.Animator.Bones.GetBone(HumanBone.Chest);

    /// Shoots one blade at the next target in turn. If that target dies before the hit, the blade flies to another one.
    private void Shoot(Vector3 from)
    {
        var target = FoundTargets.Any(found => found.IsExist) ? FoundTargets[++_targetIndex % FoundTargets.Count] : null;
        if (target is not { IsExist: true })
        {
            Data.ProjectileConfig.Shoot(Unit, ConstructDamage(Data.Damage), Data.ProjectileConfig.MoveTo(null), from, UnitBody.Forward);
            return;
        }
        var chest = target.Animator.Bones.GetBone(HumanBone.Chest);
        var side = GetSide(from, chest.Position) * MathF.Min(1, Vector3.Distance(from, chest.Position) / RoomToFanOut);
        var movement = Data.ProjectileConfig.UseOnlyForwardMovement
            ? Data.ProjectileConfig.MoveTo(target)
            : new CurvedAimProjectileMovement(
                new()
                {
                    Speed = Data.ProjectileConfig.ProjectileSpeed,
                    TurnToTargetSpeed = Data.ProjectileConfig.ProjectileRotationSpeed,
                    Target = target,
                },
                new UnitsListProjectileTarget([target, .. FoundTargets], HumanBone.Chest),
                MathF.Abs(side) * Data.MaxDivergenceDuration
            );
        Data.ProjectileConfig.Shoot(
            Unit,
            ConstructDamage(Data.Damage),
            movement,
            from,
            (chest.Position - from).Normalized.Turned(side * Data.MaxOffsetAngle)
        );
    }

    /// The side on which a blade starts: from -1 (right) to 1 (left), as seen by the hero; 0 near the middle. The blade first flies to the
    /// other side, so the paths cross.
    private float GetSide(Vector3 from, Vector3 goal)
    {
        var ahead = (goal - UnitBody.Position).Normalized;
        var left = Vector3.Cross(ahead, Vector3.Up).Normalized;
        var share = Math.Clamp(Vector3.Dot(left, from - UnitBody.Position) / Data.HalfWidth, -1, 1);
        return MathF.Abs(share) < Data.CentralThreshold ? 0 : share;
    }

    private void ShowSpawn(Transform bone)
    {
        if (
            (IsUpgraded ? Data.SpawnUpgradedVfxId ?? Data.SpawnVfxId : Data.SpawnVfxId) is not { } kind
            || Unit.Animator.SkinTransform is not { } skin
        )
            return;
        effects.RetrieveElement<EffectPoolableElement, (Transform Skin, Vector3 At)>(
            kind,
            (skin, bone.Position),
            static (effect, to) =>
            {
                effect.Transform.AttachTo(to.Skin);
                effect.Transform.Position = to.At;
            }
        );
    }
}
