namespace Korrin.Missions;

/// Plays animations and sounds on an actor.
public sealed class ActorTrack : TimelineTrack<ActorClip>
{
    protected override void OnFrame(object? bound)
    {
        var actor = bound as ScenePart;
        foreach (var clip in Clips)
        {
            if (!clip.Begins())
                continue;
            if (clip.Does is { } does && actor?.Find<Animator>(In.Children) is { } animator)
                animator.Fire(does.ParameterName, does.ParameterValue);
            if (clip.Sound is not { } sound)
                continue;
            if (actor is not null)
                GlobalAudioPlayer.PlaySFXAtPosition(sound, actor.Transform.Position);
            else
                GlobalAudioPlayer.PlaySFX(sound);
        }
    }
}

public sealed class ActorClip : TimelineClip
{
    /// What the actor does: a trigger of the animator.
    public AnimatorTriggerInfo? Does { get; init; }

    /// A sound. It comes from the actor, or has no place if there is no actor.
    public string? Sound { get; init; }
}
