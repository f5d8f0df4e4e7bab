namespace Korrin.UI;

/// Marks a box that must stay readable: widgets that follow things in the world do not cover it.
public sealed class ReadInPeace : SceneComponent
{
    public static List<UiBox> Kept => Scenes.Services.Get<IWindowProvider>().GetPopup<HintsPopupViewModel>(asSingle: true).Kept;

    /// Whether any such box is visible within these pixels.
    public static bool IsWithin(Rect area)
    {
        foreach (var box in Kept)
            if (box.ScreenArea.Overlaps(area) && IsSeen(box) && !IsInWorld(box))
                return true;
        return false;
    }

    public static bool IsInWorld(UiBox box) => box.Find<Canvas>(In.Parents) is { IsInWorld: true };

    public static bool IsSeen(UiBox box)
    {
        for (var part = box.Transform; part is not null; part = part.Parent)
            if (part.Find<UiGroup>() is { Alpha: <= 0 })
                return false;
        return true;
    }

    protected override void OnEnabled() => Kept.Add(Get<UiBox>());

    protected override void OnDisabled() => Kept.Remove(Get<UiBox>());
}
