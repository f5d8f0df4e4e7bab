namespace Korrin.UI;

/// How each kind of content looks and what it is called.
public sealed class ResourcesViewSettings : Asset
{
    /// The icon for content without an entry.
    public required Sprite DefaultIcon { get; init; }
    public List<ResourceViewConfig> ResourceViewConfigs { get; init; } = [];

    /// The first entry for this kind. Trust in one hero is a different kind from trust in another.
    public ResourceViewConfig? FindResourceViewConfig(IResource resource) =>
        ResourceViewConfigs.Find(config => config.Content is ResourceContent content && content.Resource.IsMatch(resource));

    public ResourceViewConfig? FindResourceViewConfig(Type resourceType) =>
        ResourceViewConfigs.Find(config => config.Content is ResourceContent content && content.Resource.GetType() == resourceType);

    public ResourceViewConfig? GetConfig(IContent content) => ResourceViewConfigs.Find(config => config.Content.IsMatch(content));

    public Sprite? GetIcon(IContent content) => IconOf(GetConfig(content));

    public Sprite? GetIcon(IResource resource) => IconOf(FindResourceViewConfig(resource));

    public Sprite? GetIcon(Type resourceType) => IconOf(FindResourceViewConfig(resourceType));

    public Sprite? GetIcon<T>()
        where T : IResource => GetIcon(typeof(T));

    public ResourceLocalization? GetLocalization(IResource resource) =>
        FindResourceViewConfig(resource) is { } config
            ? new(config.ResourceLocalizationId, config.ResourceDescriptionLocalizationId)
            : null;

    private Sprite? IconOf(ResourceViewConfig? config) => config is null ? DefaultIcon : config.Icon;
}

public sealed record ResourceViewConfig
{
    public required IContent Content { get; init; }
    public Sprite? Icon { get; init; }
    public LocalizationId ResourceLocalizationId { get; init; } = new();
    public LocalizationId ResourceDescriptionLocalizationId { get; init; } = new();
}

/// The terms of a name and a description.
public sealed record ResourceLocalization(LocalizationId ResourceLabel, LocalizationId ResourceDescription);
