namespace Korrin.Visuals;

/// A strand that comes, holds or goes. The clip's fades are the times in which it comes and goes.
public sealed class MathWebClip : TimelineClip
{
    public WebState State { get; init; }
    public MathWebBehaviourPreset? Behaviour { get; init; }

    /// Names of two of the controller's anchors. Without one, the end stays where the clip before it had it.
    public string SpawnAnchor { get; init; } = "";
    public string ConnectionAnchor { get; init; } = "";
}
