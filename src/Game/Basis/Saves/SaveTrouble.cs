namespace Korrin.Infrastructure;

/// What the player should know about the saved game.
public enum SaveTrouble
{
    /// This version can't read all of the saved game. The unreadable parts are left out, and a copy keeps them.
    LeftOut,

    /// The last save was damaged, and the one before it is used.
    Recovered,

    /// The saved game can't be read at all. A new game begins beside it.
    Lost,

    /// The saved game is encrypted, and its key is missing. A new game is played until the key is back.
    Locked,

    /// A newer version has saved the game. The saved game stays as it is, and this version plays on in a copy.
    Newer,

    /// The game can't be saved at the moment. It is written as soon as that is possible.
    Refused,
}

/// Collects troubles with the saved game for the player, from the first frame of the start on.
public sealed class SaveTroubles
{
    private readonly Queue<SaveTrouble> _untold = [];
    private StoreTroubles _known;

    public void Add(SaveTrouble trouble)
    {
        if (!_untold.Contains(trouble))
            _untold.Enqueue(trouble);
    }

    /// The next trouble to show. Each is shown once, and again only when it has passed and come back.
    public SaveTrouble? Next()
    {
        var now = Preferences.Troubles;
        var fresh = now & ~_known;
        _known = now;
        if (fresh.HasFlag(StoreTroubles.Lost))
            Add(SaveTrouble.Lost);
        if (fresh.HasFlag(StoreTroubles.Locked))
            Add(SaveTrouble.Locked);
        if (fresh.HasFlag(StoreTroubles.Recovered))
            Add(SaveTrouble.Recovered);
        if (fresh.HasFlag(StoreTroubles.Refused))
            Add(SaveTrouble.Refused);
        return _untold.TryDequeue(out var next) ? next : null;
    }
}
