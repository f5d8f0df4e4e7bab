using Korrin.UI;

namespace Korrin.Missions;

/// Lets the houses of the Village ask their questions. The game stands still until they have chosen, and the timeline with it.
public sealed class HouseTestScreenTrack : TimelineTrack<HouseTestScreenClip>
{
    protected override void OnFrame(object? bound)
    {
        foreach (var clip in Clips)
            if (clip.Begins())
                Scenes.Services.Get<IPopupProvider>().Show<HouseTestScreenViewModel>(null, asSingle: true);
    }
}

public sealed class HouseTestScreenClip : TimelineClip;
