namespace Korrin.Infrastructure;

public interface ICalmHero
{
    /// Whether a window may come up that nobody asked for: the player has nothing in hand.
    bool IsCalm { get; }
}
