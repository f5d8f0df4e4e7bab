using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using Art.Cast;

namespace Korrin.Visuals;

/// The clips that all figures share, and those of figures with a manner of their own.
public static class CastClips
{
    private static readonly ConditionalWeakTable<AssetStore, ConcurrentDictionary<string, ClipSource>> Known = [];

    public static ClipSource Of(string manner) => Known.GetOrCreateValue(Assets).GetOrAdd(manner, Make);

    /// All clips of a manner, for tools.
    public static IEnumerable<string> NamesOf(string manner) =>
        Assets.All<WaveBook>().FirstOrDefault(book => book.Manner == manner)?.Clips.Keys
        ?? new MotionLibrary(Assets.All<MotionBook>(), manner).Names.Order();

    private static ClipSource Make(string manner)
    {
        if (Assets.All<WaveBook>().FirstOrDefault(book => book.Manner == manner) is { } creature)
            return creature.ToClips();
        var books = Assets.All<MotionBook>();
        return manner == "" || books.Any(book => manner.Split(' ').Contains(book.Manner)) ? new MotionLibrary(books, manner) : Of("");
    }
}
