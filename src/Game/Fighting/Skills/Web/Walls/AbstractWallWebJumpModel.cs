namespace Korrin.Units.CoreUnit.Skills;

/// What both pulls up a wall need. Metres and seconds.
public abstract class AbstractWallWebJumpModel : ActiveSkillModel
{
    /// Of a thread that has arrived.
    public float WebLifetime { get; init; }

    /// Between the goal and each of the threads.
    public float WebHandleOffset { get; init; }
    public WebZipConfig ZipConfig { get; init; } = new();

    /// Metres a second. The climb never gets slower.
    public float MinimalYSpeed { get; init; }
}
