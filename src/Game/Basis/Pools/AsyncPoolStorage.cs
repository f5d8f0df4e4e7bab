/*
 * Keeps pools in one dictionary under the pair of type and tag, so the same tag can serve several
 * types. Get relies on TryGet and throws when the pair is missing. The binding utility registers
 * the pool factory and the storage in a container.
 */
using System.Diagnostics.CodeAnalysis;

namespace Korrin.Infrastructure;

/// Pools by what they hold and a tag.
public interface IAsyncPoolStorage
{
    IAsyncPool Get<T>(string tag);
    void Add<T>(IAsyncPool pool, string tag);
    bool TryGet<T>(string tag, [NotNullWhen(true)] out IAsyncPool? pool);
}

public sealed class AsyncPoolStorage : IAsyncPoolStorage
{
    private readonly Dictionary<(Type, string), IAsyncPool> _pools = [];

    public IAsyncPool Get<T>(string tag) =>
        TryGet<T>(tag, out var pool) ? pool : throw new ArgumentException($"Not found async pool:{typeof(T).Name} with tag:{tag}.");

    /// <summary>
    /// Throws when the pair is already taken.
    /// </summary>
    public void Add<T>(IAsyncPool pool, string tag) => _pools.Add((typeof(T), tag), pool);

    public bool TryGet<T>(string tag, [NotNullWhen(true)] out IAsyncPool? pool) => _pools.TryGetValue((typeof(T), tag), out pool);
}

public static class AsyncPoolBindingUtility
{
    public static void BindAsyncPool(Container container)
    {
        container.Bind<AsyncPoolFactory>();
        container.Bind<AsyncPoolStorage>();
    }
}
