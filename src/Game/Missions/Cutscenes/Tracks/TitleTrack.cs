namespace Korrin.Missions;

/// Shows a title on the screen, like a mission's title at its beginning.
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
