namespace Korrin.Units.CoreUnit.Skills;

/// Zips to what the aim has found. Metres, seconds and degrees.
public sealed class WebZipSkillModel : ActiveSkillModel
{
    public IUnitCondition? LaunchCondition { get; init; }
    public IUnitCondition? IsOnPillar { get; init; }
    public IUnitCondition? IsOnAir { get; init; }

    /// The greatest distance in metres of a short zip.
    public float ShortDistance { get; init; }

    /// Seconds that a thread stays once it has arrived.
    public float WebLifetime { get; init; } = 1;

    /// The leap at the end.
    public AnimatorTriggerInfo? DoubleJumpAnimation { get; init; }

    // The jump at the start: the animation event at which it begins, its degrees above the horizon, and its least speed in metres a second.
    public string JumpTrigger { get; init; } = "";
    public float JumpAngle { get; init; }
    public float JumpMinimalSpeed { get; init; }

    public SoundKey? WebShootSound { get; init; }
    public Vector3 CameraBaseDamping { get; init; }
    public Vector3 CameraZipDamping { get; init; }
    public string WebZipAnimationKey { get; init; } = "WebZip";

    /// The settings for each kind of zip. Missing kinds use the first entry.
    public required IReadOnlyDictionary<WebZipType, WebZipConfig> ZipVariants { get; init; }

    public override SkillManner Manner => SkillManner.Leap;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<WebZipSkill>(unit, this);
}
