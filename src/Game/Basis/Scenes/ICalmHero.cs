namespace Korrin.Infrastructure;

public interface ICalmHero
{
    /// Whether the player has nothing in hand, so that a window may open by itself.
    bool IsCalm { get; }
}
