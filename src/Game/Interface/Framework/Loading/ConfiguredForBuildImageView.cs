namespace Korrin.UI;

/// Shows a picture of the build on any image of any scene.
public abstract class ConfiguredForBuildImageView : SceneComponent
{
    private IConfigProviderService? _configProviderService;

    public Picture? Image { get; init; }

    protected BuildSpritesConfig? Config => _configProviderService?.Get<BuildSpritesConfig>();

    public void Construct(IConfigProviderService configProviderService) => _configProviderService = configProviderService;

    public abstract Sprite? GetSprite();

    protected override void OnEnabled()
    {
        if (Image is not null) Image.Sprite = GetSprite();
    }
}

public sealed class LoadingImageView : ConfiguredForBuildImageView
{
    public override Sprite? GetSprite() => Config?.LoadingScreen;
}
