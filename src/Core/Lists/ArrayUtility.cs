namespace DefaultUtils;

/// Grows arrays by doubling.
public static class ArrayUtility
{
    private const int FirstSize = 64;

    /// Keeps as many of the first points as fit.
    public static void EnsureArrayCapacity(ref Vector2[]? sourceArray, int currentLength, int targetCapacity)
    {
        if (sourceArray?.Length >= targetCapacity)
            return;
        var size = sourceArray is { Length: > 0 } ? sourceArray.Length : FirstSize;
        while (size < targetCapacity)
            size *= 2;
        var grown = new Vector2[size];
        if (currentLength > 0)
            sourceArray?.AsSpan(0, currentLength).CopyTo(grown);
        sourceArray = grown;
    }
}
