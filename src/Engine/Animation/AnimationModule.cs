namespace Engine.Animation;

/// Steps timelines and clips first, since they may take part in the poses. Then poses every animator. Raises the cues last, when all bodies
/// are in their final places.
internal sealed class AnimationModule : EngineModule
{
    public WorkList<ClipPlayer> Players { get; } = new();
    public WorkList<TimelinePlayer> Timelines { get; } = new();
    public WorkList<Animator> Animators { get; } = new();

    public override void Animate()
    {
        Players.Each(static player => player.Step());
        Timelines.Each(static timeline => timeline.Step());
        Animators.Each(static animator => animator.Step());
        Animators.Each(static animator => animator.TellCues());
    }
}
