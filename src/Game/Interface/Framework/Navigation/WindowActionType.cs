/*
 * Tells WindowActions whether to show or to hide a window.
 */
namespace Korrin.UI;

public enum WindowActionType
{
    Show,
    Hide,
}
