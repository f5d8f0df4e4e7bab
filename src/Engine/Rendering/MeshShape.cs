namespace Engine.Rendering;

/// What a mesh was like at one moment. It never changes, whatever becomes of the mesh, until a device has a copy of its own.
public sealed class MeshShape
{
    private readonly ReadOnlyMemory<Vertex> _vertices;
    private readonly ReadOnlyMemory<int>[] _parts;
    private readonly CornerSkin[] _skin;
    private readonly CornerShade[] _shades;
    private volatile bool _isKept;

    internal MeshShape(
        int version,
        Bounds bounds,
        ReadOnlyMemory<Vertex> vertices,
        ReadOnlyMemory<int>[] parts,
        CornerSkin[] skin,
        CornerShade[] shades
    )
    {
        Version = version;
        Bounds = bounds;
        _vertices = vertices;
        _parts = parts;
        _skin = skin;
        _shades = shades;
    }

    /// The mesh's own.
    public int Version { get; }
    public Bounds Bounds { get; }
    public ReadOnlySpan<Vertex> Vertices => _vertices.Span;
    public int PartCount => _parts.Length;
    public ReadOnlySpan<CornerSkin> Skin => _skin;
    public ReadOnlySpan<CornerShade> Shades => _shades;

    public ReadOnlySpan<int> Triangles(int part) => _parts[part].Span;

    /// Whether nobody will read the corners again, and the mesh may write over them.
    internal bool IsKept => _isKept;

    /// To be called by the device that draws, as soon as it has a copy.
    public void Keep() => _isKept = true;
}
