namespace Korrin.Infrastructure;

/// Implemented by services whose objects stand in the world: they go before another place takes its room.
public interface INeedCleanup
{
    void Cleanup();
}
