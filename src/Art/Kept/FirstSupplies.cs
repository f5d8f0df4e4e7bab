using System.Collections.Concurrent;
using Art.City;
using Art.Sounds;

namespace Art.Kept;

/// City and sounds: they need nothing of the game itself, and are made while that is still being compiled.
public static class FirstSupplies
{
    /// Whoever waits longer than this for another program makes them himself.
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(1);

    /// Keeps what is not there yet. Waits for another program that is busy with it.
    public static void Make(AssetStore assets)
    {
        using var turn = new Mutex(false, CacheFolder.NameOfProgram);
        var isMine = TryTake(turn);
        try
        {
            Action[] works = [KeptCity.MakeAhead, .. new SoundBakery(assets).MakeAhead()];
            Parallel.ForEach(works.InTurn(), static work => work());
        }
        finally
        {
            if (isMine)
                turn.ReleaseMutex();
        }
    }

    /// Hands pieces of work out one by one, so that the longest ones do not all wait for the same core.
    public static Partitioner<T> InTurn<T>(this IEnumerable<T> works) =>
        Partitioner.Create([.. works], EnumerablePartitionerOptions.NoBuffering);

    private static bool TryTake(Mutex turn)
    {
        try
        {
            return turn.WaitOne(Patience);
        }
        catch (AbandonedMutexException)
        {
            return true; // the other one has failed
        }
    }
}
