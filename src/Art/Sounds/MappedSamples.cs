using System.Buffers;
using System.IO.MemoryMappedFiles;

namespace Art.Sounds;

/// Samples that stay in their file. The system loads the played parts and releases them again. The file is closed when no reference is
/// left.
internal sealed unsafe class MappedSamples : MemoryManager<short>
{
    private readonly MemoryMappedViewAccessor _view;
    private readonly int _length;

    public MappedSamples(string path)
    {
        _length = (int)(new FileInfo(path).Length / sizeof(short));
        if (_length < 2)
            throw new IOException($"{path} holds no sound.");
        using var file = MemoryMappedFile.CreateFromFile(path, FileMode.Open, null, 0, MemoryMappedFileAccess.Read);
        _view = file.CreateViewAccessor(0, 0, MemoryMappedFileAccess.Read);
    }

    private short* Start => (short*)(_view.SafeMemoryMappedViewHandle.DangerousGetHandle() + _view.PointerOffset);

    public override Span<short> GetSpan() => new(Start, _length);

    public override MemoryHandle Pin(int elementIndex = 0) => new(Start + elementIndex);

    public override void Unpin() { }

    protected override void Dispose(bool disposing) => _view.Dispose();
}
