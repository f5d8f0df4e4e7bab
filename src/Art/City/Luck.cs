namespace Art.City;

/// Repeatable random numbers.
public sealed class Luck(uint seed)
{
    uint _state = seed * 2654435761 + 0x9E3779B9;

    /// The same sequence again, from the start.
    public Luck Again() => new(seed);

    public float Next()
    {
        _state ^= _state << 13;
        _state ^= _state >> 17;
        _state ^= _state << 5;
        return (_state >> 8) / 16777216f;
    }

    public float Between(float low, float high) => low + (high - low) * Next();

    public int Below(int count) => Math.Min((int)(Next() * count), count - 1);

    public bool Chance(float share) => Next() < share;

    public T Pick<T>(params ReadOnlySpan<T> from) => from[Below(from.Length)];

    public byte Byte() => (byte)(Next() * 256);
}
