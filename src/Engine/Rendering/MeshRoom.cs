namespace Engine.Rendering;

/// The corners or triangles of a mesh. While a device still reads the old values, new ones are written into a second array.
internal sealed class MeshRoom<T>
{
    private T[] _values = [];
    private T[] _others = [];
    private MeshShape? _reader;
    private MeshShape? _othersReader;

    public int Count { get; private set; }
    public Span<T> Values => _values.AsSpan(0, Count);
    public ReadOnlyMemory<T> Memory => new(_values, 0, Count);

    public void Write(ReadOnlySpan<T> values)
    {
        if (IsRead(_reader))
            (_values, _others, _reader, _othersReader) = (_others, _values, _othersReader, _reader);
        if (_values.Length < values.Length || IsRead(_reader))
            _values = new T[values.Length];
        values.CopyTo(_values);
        _reader = null;
        Count = values.Length;
    }

    public void Clear() => Count = 0;

    /// Protects the present values until a device has copied the shape.
    public void Lend(MeshShape reader) => _reader = reader;

    private static bool IsRead(MeshShape? reader) => reader is { IsKept: false };
}
