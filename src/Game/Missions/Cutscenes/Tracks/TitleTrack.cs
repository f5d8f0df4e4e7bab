namespace Korrin.Missions;

/// Writes a title over the picture, as a mission's when it begins.
public sealed class TitleTrack : TimelineTrack<TitleClip>
{
    protected override void OnFrame(object? bound)
    {
        foreach (var clip in Clips)
            if (clip.Begins())
                Scenes.Services.Get<ISignalObserver>().Fire(new ShowMissionInJournalSignal(clip.Title, clip.Length));
    }
}

public sealed class TitleClip : TimelineClip
{
    public required LocalizationId Title { get; init; }
}
