using System.Collections.Concurrent;
using Art.City;
using Art.Sounds;

namespace Art.Kept;

/// City and sounds. They need no code of the game itself, and can be made while that is still being compiled.
public static class FirstSupplies
{
    /// The longest time to wait for another process that makes the supplies. After it they are made here, too.
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(1);

    /// Makes the missing files. Waits for another process that is making them.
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

    /// Distributes work one piece at a time, so that the longest pieces are not all given to the same core.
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
