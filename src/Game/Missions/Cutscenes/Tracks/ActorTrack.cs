namespace Korrin.Missions;

/// Tells somebody what to do, and when.
public sealed class ActorTrack : TimelineTrack<ActorClip>
{
    protected override void OnFrame(object? bound)
    {
        if (bound is not ScenePart part) return;
        foreach (var clip in Clips)
        {
            if (!clip.Begins()) continue;
            if (clip.Does is { } does && part.Find<Animator>(In.Children) is { } animator) animator.Fire(does.ParameterName, does.ParameterValue);
            if (clip.Sound is { } sound) GlobalAudioPlayer.PlaySFXAtPosition(sound, part.Transform.Position);
        }
    }
}

public sealed class ActorClip : TimelineClip
{
    /// A trigger of the animator.
    public AnimatorTriggerInfo? Does { get; init; }
    /// Heard from there.
    public string? Sound { get; init; }
}
