namespace Korrin.Infrastructure;

/// What happened to the saved game that its player should know.
public enum SaveTrouble
{
    /// This version can't read all of it. What it can't is left out, and a copy keeps it.
    LeftOut,

    /// The last save was damaged, and the one before it is used.
    Recovered,

    /// Nothing of it can be read. A new game begins beside it.
    Lost,

    /// It came without its key, and returns with it. Until then a new game is played.
    Locked,

    /// A newer version has saved it. That game stays as it is; this version plays on in a copy.
    Newer,

    /// It can't be saved at the moment. All that happens is written as soon as it can be.
    Refused,
}

/// Collects what there is to tell, from the first frame of the start on.
public sealed class SaveTroubles
{
    private readonly Queue<SaveTrouble> _untold = [];
    private StoreTroubles _known;

    public void Add(SaveTrouble trouble)
    {
        if (!_untold.Contains(trouble))
            _untold.Enqueue(trouble);
    }

    /// The next trouble to tell of. Each is told once, and again only when it has passed in between.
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
