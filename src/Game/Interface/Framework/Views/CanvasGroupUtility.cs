namespace Korrin.UI;

public static class CanvasGroupUtility
{
    /// Makes a group seen and felt, or neither.
    public static void SetActive(this UiGroup canvasGroup, bool isActive)
    {
        canvasGroup.IsInteractive = isActive;
        canvasGroup.CatchesPointers = isActive;
        canvasGroup.Alpha = isActive ? 1 : 0;
    }
}
