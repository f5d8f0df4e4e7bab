namespace Korrin.Infrastructure;

public interface ICalmHero
{
    /// Whether the player is doing nothing, so that a window may open by itself.
    bool IsCalm { get; }
}
