namespace Korrin.Infrastructure;

/// Whether the hero's hands are free. Whatever opens a window, begins a mission or takes the hero along asks here, at the moment when it
/// does so.
public interface IHeroHands
{
    /// Whether a window that pauses the game may open, and a thing beside the hero be used: the screen is not dark, where nobody could
    /// close the window and the pause would keep it dark, and the hero does not lie there after a defeat.
    bool MayPause { get; }

    /// Whether the hero may be taken away from what he is doing: he neither talks nor watches, races or uses
    /// anything, and waits for no thanks. He may run or fight.
    bool AreFree { get; }

    /// Whether the player is also doing nothing else, so that a window may open by itself.
    bool AreAtRest { get; }

    /// Whether, besides, nothing has gone on around the hero for a moment and all thanks are said, so that news may come.
    bool AreIdle { get; }
}
