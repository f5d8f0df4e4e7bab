/*
 * Holds handles in a set, so one that is added twice, by its Construct and its OnEnabled, needs
 * only one Remove.
 */
namespace Korrin.World;

/// All handles that are switched on.
public interface IWebHandlesProvider
{
    IReadOnlyCollection<IWebHandle> All { get; }
    void Add(IWebHandle handle);
    void Remove(IWebHandle handle);
}

public sealed class WebHandlesProvider : IWebHandlesProvider
{
    private readonly HashSet<IWebHandle> _handles = [];

    /// <summary>
    /// The live set, not a copy.
    /// </summary>
    public IReadOnlyCollection<IWebHandle> All => _handles;

    public void Add(IWebHandle handle) => _handles.Add(handle);

    public void Remove(IWebHandle handle) => _handles.Remove(handle);
}
