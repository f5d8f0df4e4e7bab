/*
 * Grants a resource, leaving the comparison to the resource itself.
 */
namespace Korrin.Common.Metagame.Core;

public sealed class ResourceContent : IContent
{
    public ResourceContent(IResource resource)
    {
        AssertUtils.NotNull(resource, nameof(resource));
        Resource = resource;
    }

    public IResource Resource { get; private set; }

    public bool IsMatch(IContent? other) => other is ResourceContent content && content.Resource.IsMatch(Resource);

    /// <summary>
    /// The resource is cloned too, so that the copy does not share it.
    /// </summary>
    public IContent Clone() => new ResourceContent(Resource.Clone());
}
