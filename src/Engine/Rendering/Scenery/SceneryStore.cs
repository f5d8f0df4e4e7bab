using System.IO.MemoryMappedFiles;
using System.Runtime.InteropServices;

namespace Engine.Rendering;

/// All corners and triangles of a scenery. A city has hundreds of megabytes of them: they lie outside of the collector's reach.
/// They stay readable while a graphics card draws a copy. A driver that draws by processor reads them here.
public sealed unsafe class SceneryStore : IDisposable
{
    /// In a file corners and triangles each begin at a multiple of so many bytes, as a driver wants them.
    public const int Page = 4096;

    private readonly int _vertexCount;
    private readonly int _indexCount;
    private readonly MemoryMappedViewAccessor? _file;
    private SceneryVertex* _vertices;
    private ushort* _indices;

    public SceneryStore(int vertices, int indices)
    {
        _vertexCount = vertices;
        _indexCount = indices;
        _vertices = (SceneryVertex*)Take((nuint)vertices * SceneryVertex.Size);
        _indices = (ushort*)Take((nuint)indices * sizeof(ushort));
    }

    /// Reads them where they lie in a file: the system then keeps only those in memory that are drawn.
    public SceneryStore(FileStream file, long vertices, int vertexCount, long indices, int indexCount)
    {
        _vertexCount = vertexCount;
        _indexCount = indexCount;
        using var map = MemoryMappedFile.CreateFromFile(
            file,
            null,
            0,
            MemoryMappedFileAccess.Read,
            HandleInheritability.None,
            leaveOpen: true
        );
        _file = map.CreateViewAccessor(vertices, indices - vertices + (long)indexCount * sizeof(ushort), MemoryMappedFileAccess.Read);
        byte* start = null;
        _file.SafeMemoryMappedViewHandle.AcquirePointer(ref start);
        start += _file.PointerOffset;
        _vertices = (SceneryVertex*)start;
        _indices = (ushort*)(start + (indices - vertices));
        ReadThrough(file, vertices);
    }

    /// Whoever draws shall not wait for a disk: the system keeps what was read once. Looked at in their place, all pages would be ours.
    private static void ReadThrough(FileStream file, long from)
    {
        var piece = new byte[16 * Page];
        while (RandomAccess.Read(file.SafeFileHandle, piece, from) is > 0 and var read)
            from += read;
    }

    ~SceneryStore() => Free();

    public Span<SceneryVertex> Vertices => new(_vertices, _vertices == null ? 0 : _vertexCount);
    public Span<ushort> Indices => new(_indices, _indices == null ? 0 : _indexCount);

    /// Whether the memory may be given back at any time, for the system reads it again from a file.
    public bool IsInFile => _file is not null;

    public void Dispose()
    {
        Free();
        GC.SuppressFinalize(this);
    }

    /// Lends the memory to a driver, which reads it on threads of its own: it
    /// stays to the end of the program, even if nobody else knows it any more.
    public void Lend() => GC.SuppressFinalize(this);

    /// Memory in whole pages, so that a driver can read it where it lies.
    private static void* Take(nuint bytes) => NativeMemory.AlignedAlloc(bytes, (nuint)Environment.SystemPageSize);

    private void Free()
    {
        if (_file is not null)
        {
            _file.SafeMemoryMappedViewHandle.ReleasePointer();
            _file.Dispose();
        }
        else
        {
            NativeMemory.AlignedFree(_vertices);
            NativeMemory.AlignedFree(_indices);
        }
        _vertices = null;
        _indices = null;
    }
}
