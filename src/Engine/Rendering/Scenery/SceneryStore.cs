using System.Runtime.InteropServices;

namespace Engine.Rendering;

/// All corners and triangles of a scenery. A city has hundreds of megabytes of them: they lie outside of the collector's reach,
/// and whoever has taken them to a graphics card lets go of them at once. A driver that draws by processor can read them here instead.
public sealed unsafe class SceneryStore(int vertices, int indices) : IDisposable
{
    private SceneryVertex* _vertices = (SceneryVertex*)Take((nuint)vertices * SceneryVertex.Size);
    private ushort* _indices = (ushort*)Take((nuint)indices * sizeof(ushort));

    ~SceneryStore() => Free();

    public Span<SceneryVertex> Vertices => new(_vertices, _vertices == null ? 0 : vertices);
    public Span<ushort> Indices => new(_indices, _indices == null ? 0 : indices);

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
        NativeMemory.AlignedFree(_vertices);
        NativeMemory.AlignedFree(_indices);
        _vertices = null;
        _indices = null;
    }
}
