namespace Korrin.UI;

public static class CanvasGroupUtility
{
    /// Seen and felt, or neither.
    public static void SetActive(this UiGroup canvasGroup, bool isActive) =>
        (canvasGroup.IsInteractive, canvasGroup.CatchesPointers, canvasGroup.Alpha) = (isActive, isActive, isActive ? 1 : 0);
}
