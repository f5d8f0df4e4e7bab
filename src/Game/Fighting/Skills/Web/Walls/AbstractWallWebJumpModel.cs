namespace Korrin.Units.CoreUnit.Skills;

/// Shared settings of both skills that pull the hero up a wall. Metres and seconds.
public abstract class AbstractWallWebJumpModel : ActiveSkillModel
{
    /// Seconds that a thread stays once it has arrived.
    public float WebLifetime { get; init; }

    /// Metres between the goal and each of the threads.
    public float WebHandleOffset { get; init; }
    public WebZipConfig ZipConfig { get; init; } = new();

    /// The least upward speed of the climb, in metres a second.
    public float MinimalYSpeed { get; init; }

    public override SkillManner Manner => SkillManner.Leap;
}
