namespace Korrin.UI;

/// The pictures that a build shows while it loads. Without them the game paints its own.
public sealed class BuildSpritesConfig : Asset
{
    public Sprite? LoadingScreen { get; init; }
    public Sprite? LogoImage { get; init; }
    public Sprite? AdditionalLogoImage { get; init; }
    public Vector2 LogoOffset { get; init; }
    public Vector2 ProgressBarOffset { get; init; }
    public Vector2 AdditionalLogoOffset { get; init; }
    public Vector2 AdditionalLogoSize { get; init; }
}
