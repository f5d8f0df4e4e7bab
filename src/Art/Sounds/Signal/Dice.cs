namespace Art.Sounds;

/// Random numbers that are the same in every run.
public sealed class Dice(uint seed)
{
    private uint _state = seed * 2654435761u | 1;

    public static Dice For(string name, int take)
    {
        var hash = 2166136261u;
        foreach (var letter in name)
        {
            hash = (hash ^ letter) * 16777619u;
        }

        return new Dice(hash + (uint)take * 7919u);
    }

    /// A number from 0 to 1.
    public float Unit()
    {
        _state ^= _state << 13;
        _state ^= _state >> 17;
        _state ^= _state << 5;
        return (_state >> 8) * (1f / (1 << 24));
    }

    /// A number from -1 to 1.
    public float Swing() => Unit() * 2 - 1;

    public float Between(float low, float high) => low + Unit() * (high - low);

    /// A random frequency between two others, evenly distributed by pitch.
    public float Pitch(float low, float high) => low * MathF.Pow(high / low, Unit());

    public int Below(int count) => (int)(Unit() * count);
}
