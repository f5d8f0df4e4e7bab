namespace Korrin.UI;

/// Colours and sizes of the whole interface, in units. One unit is a pixel on a screen that is `Lines` pixels high.
public static class Theme
{
    public const float Lines = 1080;

    /// Horizontal shift per height of every panel, button and heading.
    public const float Slant = 0.2f;
    public const float Outline = 4;
    public const float ThinOutline = 3;
    public const float Radius = 7;

    public static readonly Color Night = Color.Hex("#0C1029");
    public static readonly Color Panel = Color.Hex("#1B2254");
    public static readonly Color PanelFoot = Color.Hex("#141940");
    public static readonly Color Raised = Color.Hex("#2B3580");
    public static readonly Color Paper = Color.Hex("#F8F2E2");
    public static readonly Color Mist = Color.Hex("#AAB6EC");
    public static readonly Color Faint = Color.Hex("#6C79BE");

    public static readonly Color Amber = Color.Hex("#FFB22E");
    public static readonly Color Good = Color.Hex("#52E08C");
    public static readonly Color Danger = Color.Hex("#FF4B5C");
    public static readonly Color Energy = Color.Hex("#3CC4FF");
    public static readonly Color Gem = Color.Hex("#E56BFF");
    public static readonly Color Cash = Color.Hex("#7FE36A");
}
