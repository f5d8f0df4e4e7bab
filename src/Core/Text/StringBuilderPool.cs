/*
 * Keeps at most one idle builder for each thread: `Get` empties the slot while the builder is out,
 * so a nested `Get` makes a new one.
 */
using System.Text;

namespace DefaultUtils;

/// Lends one string builder a thread.
public static class StringBuilderPool
{
    private const int LargestKept = 4096;

    [ThreadStatic]
    private static StringBuilder? _cached;

    public static StringBuilder Get(int capacity)
    {
        if (_cached is not { } builder)
            return new(capacity);
        _cached = null;
        builder.Clear().EnsureCapacity(capacity);
        return builder;
    }

    public static void Release(StringBuilder? sb)
    {
        // A null builder fails this comparison too, and the slot stays as it was.
        if (sb?.Capacity <= LargestKept)
            _cached = sb;
    }
}
