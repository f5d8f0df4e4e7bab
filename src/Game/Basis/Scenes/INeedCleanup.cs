namespace Korrin.Infrastructure;

/// A service with objects in the scene: it removes them before another scene is loaded.
public interface INeedCleanup
{
    void Cleanup();
}
