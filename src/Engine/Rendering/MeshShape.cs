namespace Engine.Rendering;

/// What a mesh was like at one moment. It never changes, whatever becomes of the mesh, until a device has a copy of its own.
public sealed class MeshShape
{
    private readonly PackedMesh? _packed;

    /// Of a packed mesh only while a device takes its copy.
    private MeshCorners? _corners;
    private volatile bool _isKept;

    internal MeshShape(int version, Bounds bounds, MeshCorners corners)
    {
        Version = version;
        Bounds = bounds;
        _corners = corners;
    }

    internal MeshShape(int version, Bounds bounds, PackedMesh packed)
    {
        Version = version;
        Bounds = bounds;
        _packed = packed;
    }

    /// The mesh's own.
    public int Version { get; }
    public Bounds Bounds { get; }
    public ReadOnlySpan<Vertex> Vertices => Corners.Vertices.Span;
    public int PartCount => Corners.Parts.Count;
    public ReadOnlySpan<CornerSkin> Skin => Corners.Skin;
    public ReadOnlySpan<CornerShade> Shades => Corners.Shades;
    private MeshCorners Corners => _corners ??= _packed!.Unpack();

    public ReadOnlySpan<int> Triangles(int part) => Corners.Parts[part].Span;

    /// Whether nobody will read the corners again, and the mesh may write over them.
    internal bool IsKept => _isKept;

    /// To be called by the device that draws, as soon as it has a copy.
    public void Keep()
    {
        _isKept = true;
        if (_packed is not null)
            _corners = null;
    }
}
