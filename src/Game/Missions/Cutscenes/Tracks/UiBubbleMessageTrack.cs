namespace Korrin.Missions;

/// Shows a speech bubble over a character.
public sealed class UiBubbleMessageTrack : TimelineTrack<UiBubbleMessageClip>
{
    protected override void OnFrame(object? bound)
    {
        if (bound is not ScenePart { Transform: var speaker })
            return;
        foreach (var clip in Clips)
            if (clip.Begins())
                Scenes
                    .Services.Get<IUiHintService>()
                    .ShowBubbleMessageAsync(speaker, clip.MessageId, clip.Length, clip.Offset, UntilStopped)
                    .Forget();
    }
}

/// A message that stays as long as the clip.
public sealed class UiBubbleMessageClip : TimelineClip
{
    public required LocalizationId MessageId { get; init; }
    public Vector3 Offset { get; init; } = Vector3.Up * 2.2f;
}
