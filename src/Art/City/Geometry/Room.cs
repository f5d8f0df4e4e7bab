using System.Buffers;

namespace Art.City;

/// Arrays that are lent while a city is built, used again and again, and forgotten when it stands.
static class Room<T>
{
    const int Longest = 1 << 20;
    const int MostOfASize = 64;

    static ArrayPool<T> _pool = ArrayPool<T>.Create(Longest, MostOfASize);

    /// Lends an array at least as long as asked for. It holds whatever was there before.
    public static T[] Rent(int length) => _pool.Rent(length);

    public static void Return(T[] room)
    {
        if (room.Length > 0)
            _pool.Return(room);
    }

    public static void Clear() => _pool = ArrayPool<T>.Create(Longest, MostOfASize);
}
