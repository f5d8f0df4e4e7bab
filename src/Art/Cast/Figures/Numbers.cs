namespace Art.Cast;

internal static class Numbers
{
    /// The different numbers in ascending order, and for each given number its index among them. All must be below the limit.
    public static (int[] Used, int[] Places) Used(ReadOnlySpan<int> numbers, int limit)
    {
        var place = new int[limit];
        var count = 0;
        foreach (var number in numbers)
        {
            if (place[number] == 0)
                count++;
            place[number] = 1;
        }
        var used = new int[count];
        for (var (number, next) = (0, 0); number < limit; number++)
        {
            if (place[number] == 0)
                continue;
            used[next] = number;
            place[number] = next++;
        }
        var places = new int[numbers.Length];
        for (var i = 0; i < places.Length; i++)
            places[i] = place[numbers[i]];
        return (used, places);
    }
}
