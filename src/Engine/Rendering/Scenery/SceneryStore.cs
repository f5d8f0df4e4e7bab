using System.Runtime.InteropServices;

namespace Engine.Rendering;

/// All corners and triangles of a scenery. A city has hundreds of megabytes of them: they lie outside of the collector's reach,
/// and whoever has taken them to a graphics card lets go of them at once.
public sealed unsafe class SceneryStore(int vertices, int indices) : IDisposable
{
    private SceneryVertex* _vertices = (SceneryVertex*)NativeMemory.Alloc((nuint)vertices, SceneryVertex.Size);
    private ushort* _indices = (ushort*)NativeMemory.Alloc((nuint)indices, sizeof(ushort));

    ~SceneryStore() => Free();

    public Span<SceneryVertex> Vertices => new(_vertices, _vertices == null ? 0 : vertices);
    public Span<ushort> Indices => new(_indices, _indices == null ? 0 : indices);

    public void Dispose()
    {
        Free();
        GC.SuppressFinalize(this);
    }

    private void Free()
    {
        NativeMemory.Free(_vertices);
        NativeMemory.Free(_indices);
        _vertices = null;
        _indices = null;
    }
}
