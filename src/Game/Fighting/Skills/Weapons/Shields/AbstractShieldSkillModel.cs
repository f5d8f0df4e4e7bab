namespace Korrin.Units.CoreUnit.Skills;

/// Shared settings of skills that throw a shield.
public abstract class AbstractShieldSkillModel : ActiveSkillModel
{
    /// The shield on the arm. It is hidden while a thrown one flies.
    public string ShieldPath { get; init; } = "Shield";

    /// The thrown shield for each outfit.
    public required SkinnedPoolableElementPreset SkinnedPoolableElementPreset { get; init; }

    /// Metres a second.
    public float ShieldSpeed { get; init; }

    /// Degrees. The unit only turns to targets within this angle.
    public float LookAtAngle { get; init; } = 60;
    public string ShieldMoveAnimationEvent { get; init; } = "shieldStartMove";
    public AnimatorTriggerInfo AnimatorTriggerInfo { get; init; } = new();
    public DamageObject Damage { get; init; } = new();

    /// Seconds until a shield damages the same unit again.
    public float LongAttackCheckTime { get; init; } = 0.1f;

    public override SkillManner Manner => SkillManner.Ranged;

    public override PoolableElementId? Thrown => SkinnedPoolableElementPreset.DefaultPoolableElementId;
}
