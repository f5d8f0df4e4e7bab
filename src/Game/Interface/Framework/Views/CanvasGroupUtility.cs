namespace Korrin.UI;

public static class CanvasGroupUtility
{
    /// Makes a group visible and able to receive input, or neither.
    public static void SetActive(this UiGroup canvasGroup, bool isActive)
    {
        canvasGroup.IsInteractive = isActive;
        canvasGroup.CatchesPointers = isActive;
        canvasGroup.Alpha = isActive ? 1 : 0;
    }
}
