namespace Korrin.Units.CoreUnit.Skills;

/// What throws of a shield have in common.
public abstract class AbstractShieldSkillModel : ActiveSkillModel
{
    /// The shield on the arm. It is not there while another flies.
    public string ShieldPath { get; init; } = "Shield";

    /// The shield that flies, by outfit.
    public required SkinnedPoolableElementPreset SkinnedPoolableElementPreset { get; init; }

    /// Metres a second.
    public float ShieldSpeed { get; init; }

    /// Degrees; the unit turns only to targets that are within them.
    public float LookAtAngle { get; init; } = 60;
    public string ShieldMoveAnimationEvent { get; init; } = "shieldStartMove";
    public AnimatorTriggerInfo AnimatorTriggerInfo { get; init; } = new();
    public DamageObject Damage { get; init; } = new();

    /// Seconds until a shield hurts the same one again.
    public float LongAttackCheckTime { get; init; } = 0.1f;

    public override SkillManner Manner => SkillManner.Ranged;

    public override PoolableElementId? Thrown => SkinnedPoolableElementPreset.DefaultPoolableElementId;
}
