namespace DefaultUtils;

public static class UIUtils
{
    /// The middle of the screen in pixels.
    public static Vector2 ScreenCenter => Screen.Size / 2;

    public static Vector2 GetCenterPosition(UiBox tr) => tr.ScreenArea.Center;

    public static void Redraw(StackLayout group) => UiUtility.RefreshLayoutGroup(group);
}
