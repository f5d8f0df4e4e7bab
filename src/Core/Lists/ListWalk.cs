namespace DefaultUtils;

/// Enumerates a list with `foreach` without allocating, for code that runs in every update: enumerating an interface allocates.
public readonly struct ListWalk<T>(IReadOnlyList<T> list)
{
    public Enumerator GetEnumerator() => new(list);

    public struct Enumerator(IReadOnlyList<T> list)
    {
        private int _next;

        public readonly T Current => list[_next - 1];

        public bool MoveNext() => _next++ < list.Count;
    }
}

public static class ListWalkExtensions
{
    public static ListWalk<T> InTurn<T>(this IReadOnlyList<T> list) => new(list);
}
