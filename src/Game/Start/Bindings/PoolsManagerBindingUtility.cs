/*
 * Creates the pools manager; its constructor receives the container, so the instance is dropped
 * here.
 */
namespace Korrin.Visuals;

public static class PoolsManagerBindingUtility
{
    public static void BindPoolsManager(this Container container, PoolableElementsStorage storage) =>
        _ = new PoolsManager(container, storage);
}
