using System.Buffers;

namespace Art.City;

/// Arrays that are rented while a city is built. They are reused, and released when it is finished.
static class Room<T>
{
    const int Longest = 1 << 20;
    const int MostOfASize = 64;

    static ArrayPool<T> _pool = ArrayPool<T>.Create(Longest, MostOfASize);

    /// Rents an array of at least this length. It contains old data.
    public static T[] Rent(int length) => _pool.Rent(length);

    public static void Return(T[] room)
    {
        if (room.Length > 0)
            _pool.Return(room);
    }

    public static void Clear() => _pool = ArrayPool<T>.Create(Longest, MostOfASize);
}
