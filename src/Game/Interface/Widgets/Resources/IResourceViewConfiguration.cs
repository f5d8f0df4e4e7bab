/*
 * Gives icons and names of resources by asking the ResourcesViewSettings asset, and binds this
 * service and the one for heroes' resources.
 */
namespace Korrin.UI;

public interface IResourceViewConfiguration
{
    /// <summary>
    /// A resource without an entry gets the default icon, so null means an entry that has no icon.
    /// </summary>
    Sprite? GetIcon(IResource resource);
    /// <summary>
    /// Null if the resource has no entry.
    /// </summary>
    ResourceLocalization? GetLocalization(IResource resource);
}

public sealed class ResourceViewConfiguration(ResourcesViewSettings settings) : IResourceViewConfiguration
{
    public Sprite? GetIcon(IResource resource) => settings.GetIcon(resource);

    public ResourceLocalization? GetLocalization(IResource resource) => settings.GetLocalization(resource);
}

public static class ResourceViewBindingUtility
{
    public static void BindResourceViewConfig(Container container)
    {
        container.Bind<ResourceViewConfiguration>();
        container.Bind<CharacterResourceConfiguration>();
    }
}
