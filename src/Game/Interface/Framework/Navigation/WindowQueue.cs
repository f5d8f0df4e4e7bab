namespace Korrin.UI;

/// When a window may open that the player has not asked for.
public enum Occasion
{
    /// At once, whatever the hero does, but not on a dark screen: for what the player has just taken.
    Now,

    /// In the street, as soon as the hero is at rest.
    Rest,

    /// In the street, when everything else has been shown and nothing has gone on around the hero for a moment: for news that can wait.
    Quiet,
}

/// Windows that open by themselves wait here for their turn: gifts, news, the picture of a puzzle. One is open at a time. Of those whose
/// occasion has come, the most urgent one is next, and among equals the oldest.
public sealed class WindowQueue(IHeroHands hands)
{
    /// Open windows stop the game. After this many seconds of play none is open, even if an error has kept it from opening or from saying
    /// that it is closed.
    private const float PlaySeconds = 3;

    private readonly List<Turn> _waiting = [];
    private bool _isOpen;

    /// Opens the window when its turn has come. The task that `open` returns ends when the window is closed. Returns true then, and false if
    /// the window was called off before it opened. Never fails.
    public async Task<bool> ShowAsync(Occasion occasion, Func<Task> open, CancellationToken cancellationToken = default)
    {
        var turn = new Turn(occasion);
        _waiting.Insert(_waiting.FindLastIndex(other => other.Occasion <= occasion) + 1, turn);
        var hasCome = false;
        try
        {
            hasCome = await Wait.Until(() => !_isOpen && _waiting.Find(HasCome) == turn).Unless(cancellationToken);
        }
        catch (Exception error)
        {
            DevLogs.LogException(error);
        }
        _waiting.Remove(turn);
        if (!hasCome)
            return false;
        _isOpen = true;
        try
        {
            var closed = open();
            await Wait.Until(() => closed.IsCompleted, PlaySeconds);
            if (closed.IsCompleted)
                await closed;
        }
        catch (Exception error)
        {
            DevLogs.LogException(error);
        }
        _isOpen = false;
        return true;
    }

    private bool HasCome(Turn turn) =>
        turn.Occasion switch
        {
            Occasion.Now => hands.MayPause,
            Occasion.Rest => hands.AreAtRest,
            _ => hands.AreIdle,
        };

    private sealed class Turn(Occasion occasion)
    {
        public Occasion Occasion => occasion;
    }
}
