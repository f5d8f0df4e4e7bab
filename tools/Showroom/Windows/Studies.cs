using Art.Cast;
using Korrin.UI;

namespace Korrin.Showroom;

/// The function that builds each study, by its name.
internal static class Studies
{
    public static readonly IReadOnlyDictionary<string, Action<StudySet>> All = new Dictionary<string, Action<StudySet>>
    {
        ["Quick"] = ShowQuick,
    };

    private static void ShowQuick(StudySet set)
    {
        set.HideGame();
        set.At("HarbourGate", 20);
        set.Light(Mood.Dusk);
        set.Put("Zidavo", "KickFlying", 0.3f, new(-0.62f, 1.3f, 0.35f), 80);
        set.Put("Heap", "GiantSwat", 0.35f, new(1.35f, 0, 0.9f), 250);
        set.Look(new(0.25f, 0.8f, -4.7f), new(0.25f, 1.25f, 0), 48);
        set.Open("UI/QuickScreen");
    }
}
