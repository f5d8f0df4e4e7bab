using Korrin.UI;

namespace Korrin.Missions;

/// Starts the house test of the Village. The game and the timeline are paused until it is finished.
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
