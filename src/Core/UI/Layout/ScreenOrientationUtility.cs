/*
 * Compares the screen's sides at each read; a square is not vertical.
 */
namespace DefaultUtils;

public static class ScreenOrientationUtility
{
    /// Higher than wide.
    public static bool IsVertical => Screen.Size.Y > Screen.Size.X;
}
