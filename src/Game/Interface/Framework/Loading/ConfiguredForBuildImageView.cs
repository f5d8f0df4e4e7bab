namespace Korrin.UI;

/// A picture that each build may set for itself.
public abstract class ConfiguredForBuildImageView : SceneComponent
{
    public Picture? Image { get; init; }

    /// Shown where the build has no picture of its own.
    public SceneObject? Painted { get; init; }

    protected IConfigProviderService? Configs { get; private set; }

    public void Construct(IConfigProviderService? configProviderService = null) => Configs = configProviderService;

    protected abstract Sprite? GetSprite();

    protected override void OnEnabled()
    {
        if (Image is null)
            return;
        Image.Sprite = GetSprite();
        Image.IsOn = Image.Sprite is not null;
        Painted?.IsActive = !Image.IsOn;
    }
}

/// The picture that is seen while the game loads.
public sealed class LoadingImageView : ConfiguredForBuildImageView
{
    protected override Sprite? GetSprite() => Configs?.Get<BuildSpritesConfig>()?.LoadingScreen;
}
