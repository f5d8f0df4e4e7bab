namespace Engine.Animation;

/// Steps timelines and clips first, since they may take part in the poses; then every animator; then tells the cues, when all bodies stand where they will be seen.
internal sealed class AnimationModule : EngineModule
{
    public WorkList<ClipPlayer> Players { get; } = new();
    public WorkList<TimelinePlayer> Timelines { get; } = new();
    public WorkList<Animator> Animators { get; } = new();

    public override void Animate()
    {
        Each(Players, static player => player.Step());
        Each(Timelines, static timeline => timeline.Step());
        Each(Animators, static animator => animator.Step());
        Each(Animators, static animator => animator.TellCues());
    }

    private static void Each<T>(WorkList<T> list, Action<T> turn) where T : SceneComponent
    {
        list.Close();
        for (var i = 0; i < list.Count; i++)
        {
            if (list[i] is not { } item) continue;
            try
            {
                turn(item);
            }
            catch (Exception error)
            {
                Current.Log.Error(error, item);
            }
        }
    }
}
