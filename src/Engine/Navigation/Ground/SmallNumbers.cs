namespace Engine.Navigation;

/// A list of numbers, in half the memory if a byte is enough for each.
internal readonly struct SmallNumbers
{
    public static readonly SmallNumbers None = new([]);

    private readonly byte[]? _small;
    private readonly ushort[] _large = [];

    public SmallNumbers(ReadOnlySpan<ushort> numbers)
    {
        if (numbers.ContainsAnyExceptInRange((ushort)0, byte.MaxValue))
        {
            _large = numbers.ToArray();
            return;
        }
        _small = new byte[numbers.Length];
        for (var i = 0; i < numbers.Length; i++)
            _small[i] = (byte)numbers[i];
    }

    public ushort this[int index] => _small is null ? _large[index] : _small[index];
}
