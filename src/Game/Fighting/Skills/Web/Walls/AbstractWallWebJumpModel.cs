namespace Korrin.Units.CoreUnit.Skills;

/// What both pulls up a wall need. Metres and seconds.
public abstract class AbstractWallWebJumpModel : ActiveSkillModel
{
    /// Seconds that a thread stays once it has arrived.
    public float WebLifetime { get; init; }

    /// Metres between the goal and each of the threads.
    public float WebHandleOffset { get; init; }
    public WebZipConfig ZipConfig { get; init; } = new();

    /// Metres a second below which the climb never gets.
    public float MinimalYSpeed { get; init; }

    public override SkillManner Manner => SkillManner.Leap;
}
