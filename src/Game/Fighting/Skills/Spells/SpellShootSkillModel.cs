namespace Korrin.Units.CoreUnit.Skills;

public sealed class SpellShootSkillModel : ActiveSkillModel
{
    /// Whether a press after the last shot begins anew.
    public bool CanRestartCombo { get; init; }

    /// The series of shots. One is chosen at random.
    public required IReadOnlyList<ComboModel> ComboConfigs { get; init; }
    public float AnimationDurationScale { get; init; } = 1;
    public SoundKey? SpellCastSoundKey { get; init; }
    public IReadOnlyList<ProjectileSpawnConfig> SpawnConfigs { get; init; } = [];
    public IReadOnlyList<MuzzleEffectSpawnConfig> MuzzleEffectConfigs { get; init; } = [];

    public override float AttackImpact => ComboConfigs.Max(combo => combo.TotalDamage);

    public override SkillManner Manner => SkillManner.Ranged;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<SpellShootSkill>(unit, this);

    /// The projectile that starts at an animation event. Without a wand it starts from the first of the bones.
    public sealed record ProjectileSpawnConfig
    {
        public string EventName { get; init; } = AnimatorEventsConfig.SHOOT;
        public IReadOnlyList<BoneInfo> SpawnBones { get; init; } = [];
        public required ProjectileConfig ProjectileConfig { get; init; }
    }

    /// An effect at the tip of the wand.
    public sealed record MuzzleEffectSpawnConfig(string EventName, EffectId MuzzleEffectPreset);

    /// A bone by its name, or a standard bone of the human skeleton.
    public sealed record BoneInfo(string BoneName = "", HumanBone HumanBodyBone = HumanBone.RightHand);
}
