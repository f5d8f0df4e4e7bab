namespace Korrin.UI;

/// What stands in this box is read at any time: nothing that follows the world lies over it.
public sealed class ReadInPeace : SceneComponent
{
    public static List<UiBox> Kept => Scenes.Services.Get<IWindowProvider>().GetPopup<HintsPopupViewModel>(asSingle: true).Kept;

    /// Whether some of it is seen on the screen within these pixels.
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
