namespace Korrin.Common.Metagame.Core;

/// A price of several resources, all of which must be paid.
public sealed class ResourcePrice : IPrice
{
    public static readonly ResourcePrice Zero = new([]);

    public ResourcePrice(IResource[] resources)
    {
        AssertUtils.NotNull(resources, nameof(resources));
        Resources = resources;
    }

    public IResource[] Resources { get; private set; }

    /// Whether there is nothing to pay at all; a price of no cash is still a price.
    public bool IsZero => Resources.Length == 0;

    /// The first resource of its kind, or none.
    public T? FindResource<T>()
        where T : class, IResource => Resources.OfType<T>().FirstOrDefault();

    public bool HasResource<T>()
        where T : class, IResource => FindResource<T>() is not null;
}
