namespace Engine.Rendering;

/// The state of a mesh at one moment. It stays unchanged, even if the mesh changes, until a device has a copy of its own.
public sealed class MeshShape
{
    private readonly PackedMesh? _packed;

    /// For a packed mesh this is set only while a device copies it.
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

    /// The mesh's version.
    public int Version { get; }
    public Bounds Bounds { get; }
    public ReadOnlySpan<Vertex> Vertices => Corners.Vertices.Span;
    public int PartCount => Corners.Parts.Count;
    public ReadOnlySpan<CornerSkin> Skin => Corners.Skin;
    public ReadOnlySpan<CornerShade> Shades => Corners.Shades;
    private MeshCorners Corners => _corners ??= _packed!.Unpack();

    public ReadOnlySpan<int> Triangles(int part) => Corners.Parts[part].Span;

    /// Whether the corners are no longer needed, so that the mesh may overwrite them.
    internal bool IsKept => _isKept;

    /// Called by the device as soon as it has a copy.
    public void Keep()
    {
        _isKept = true;
        if (_packed is not null)
            _corners = null;
    }
}
