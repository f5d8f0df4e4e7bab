using System.IO.MemoryMappedFiles;
using System.Runtime.InteropServices;

namespace Engine.Rendering;

/// All corners and triangles of a scenery. For a city these are hundreds of megabytes, so they are kept outside of the collector's memory.
/// They stay readable while a graphics card draws a copy. A driver that draws with the processor reads them here.
public sealed unsafe class SceneryStore : IDisposable
{
    /// In a file, corners and triangles each begin at a multiple of so many bytes, as drivers need it.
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

    /// Uses the data directly from a file. The system then keeps only the used parts in memory.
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

    /// Reads the whole file once, so that the system caches it and drawing need not wait for the disk. Reading through the mapping instead
    /// would count all pages as the program's own memory.
    private static void ReadThrough(FileStream file, long from)
    {
        var piece = new byte[16 * Page];
        while (RandomAccess.Read(file.SafeFileHandle, piece, from) is > 0 and var read)
            from += read;
    }

    ~SceneryStore() => Free();

    public Span<SceneryVertex> Vertices => new(_vertices, _vertices == null ? 0 : _vertexCount);
    public Span<ushort> Indices => new(_indices, _indices == null ? 0 : _indexCount);

    /// Whether the system may free the memory at any time, because it can read it again from a file.
    public bool IsInFile => _file is not null;

    public void Dispose()
    {
        Free();
        GC.SuppressFinalize(this);
    }

    /// Keeps the memory until the program ends, even without references, because a driver reads it on its own threads.
    public void Lend() => GC.SuppressFinalize(this);

    /// Allocates memory in whole pages, so that a driver can read it in place.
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
