/*
 * Draws the trail as one growing box, a mesh of finished boxes, and a cube at either end. `Reset`
 * must come first, then `Start`, because `Reset` also drops the followed object. `Follow` then
 * redraws the growing box up to the head cube each frame. At a turn, `NotifyTurn` closes that box,
 * bakes it into the static mesh and begins the next one in the new direction. The growing box
 * lives in `_box`, which `Stretch` fills and `Bake` copies.
 */
namespace Korrin.World;

/// The trail of the dancer: a solid band that grows with every step and keeps every corner.
public sealed class DancingLineRealtimeMeshGenerator(Transform parent, Material material, float size)
{
    private const int MaxVertsPerStaticMesh = 6500;
    private const int BoxVerts = 16;
    /// <summary>
    /// Keeps `Half` above zero, because `Stretch` divides by it to get the normals.
    /// </summary>
    private const float LeastSize = 0.001f;
    private const float LeastLength = 0.01f;
    /// <summary>
    /// Two triangles for each side. The second side is wound the other way, because its corners run
    /// from left to right like those of the top, but it faces down.
    /// </summary>
    private static readonly int[] BoxTriangles = [0, 2, 1, 2, 3, 1, 4, 5, 6, 6, 5, 7, 8, 10, 9, 10, 11, 9, 12, 14, 13, 14, 15, 13];

    private readonly float _size = MathF.Max(size, LeastSize);
    private readonly Vertex[] _box = new Vertex[BoxVerts];
    private readonly List<Vertex> _corners = [];
    private readonly List<int> _triangles = [];
    private readonly List<SceneObject> _parts = [];
    private Mesh _run = new();
    private Mesh _chunk = new();
    private SceneObject? _head;
    private Transform? _followed;
    private Vector3 _start;
    private Vector3 _forward;

    private float Half => _size / 2;

    /// Starts a new band and removes the old one.
    public void Reset(Vector3 start, Vector3 forward)
    {
        Stop();
        DisposeAll();
        _start = start;
        _forward = forward;
        _run = Add("TrackChunk_Dynamic", new());
        _chunk = Add("TrackChunk_Static", new());
        _run.SetTriangles(BoxTriangles);
        AddCube(start);
        _head = AddCube(start);
        Stretch(start);
    }

    public void Start(Transform followed) => _followed = followed;

    /// Stops extending the band. It stays visible.
    public void Stop() => _followed = null;

    /// Call it once a frame.
    public void Follow()
    {
        if (_followed is null || _head is null)
            return;
        _head.Transform.Position = _followed.Position;
        // The band ends at the back of the head cube, which is centred on the dancer.
        Stretch(_followed.Position - _forward * Half);
    }

    /// Ends the present part at the corner, and starts the next one beside it.
    public void NotifyTurn(Vector3 point, Vector3 forward)
    {
        // With a size of 0.5, a turn from forwards to the right at z = 10 ends the old part at z =
        // 10.25 and starts the new one at x = 0.25, so the corner is filled without overlap.
        // `_forward` must still be the old direction here, and `Bake` needs the stretched box.
        Stretch(point + _forward * Half);
        Bake();
        _start = point + forward * Half;
        _forward = forward;
        Stretch(_start);
    }

    public void DisposeAll()
    {
        foreach (var part in _parts)
            part.Destroy();
        _parts.Clear();
        _head = null;
        _corners.Clear();
        _triangles.Clear();
    }

    private void Bake()
    {
        // A chunk takes 406 boxes, or 6496 corners; the next would make 6512. The full chunk stays
        // visible through its object in `_parts`.
        if (_corners.Count + BoxVerts >= MaxVertsPerStaticMesh)
        {
            _corners.Clear();
            _triangles.Clear();
            _chunk = Add("TrackChunk_Static", new());
        }
        var first = _corners.Count;
        _corners.AddRange(_box);
        // The indices count from the box's first corner in the chunk: in the second box, 2 becomes
        // 18.
        foreach (var corner in BoxTriangles)
            _triangles.Add(first + corner);
        _chunk.SetVertices(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_corners));
        _chunk.SetTriangles(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_triangles));
    }

    /// Draws the part from its start to this point with four sides; cubes close its ends.
    private void Stretch(Vector3 end)
    {
        var up = Vector3.Up * Half;
        var right = Vector3.Cross(Vector3.Up, _forward) * Half;
        Side(0, up - right, up + right, Vector3.Up);
        Side(4, -up - right, -up + right, Vector3.Down);
        Side(8, -up - right, up - right, -right / Half);
        Side(12, up + right, -up + right, right / Half);
        _run.SetVertices(_box);
        // Right after a turn the end lies behind the start, until the dancer has gone `_size`
        // metres; Min and Max keep the bounds valid then too.
        var reach = new Vector3(Half, Half, Half) + _forward * LeastLength;
        _run.Bounds = new(Vector3.Min(_start, end) - reach, Vector3.Max(_start, end) + reach);

        void Side(int first, Vector3 a, Vector3 b, Vector3 normal)
        {
            _box[first] = new(_start + a, normal, new(0, 0));
            _box[first + 1] = new(_start + b, normal, new(1, 0));
            _box[first + 2] = new(end + a, normal, new(0, 0));
            _box[first + 3] = new(end + b, normal, new(1, 0));
        }
    }

    private SceneObject AddCube(Vector3 at)
    {
        Add("TrackTailCube", Mesh.Cube());
        // `Add` returns the mesh, so the new object is taken from the end of the list.
        var cube = _parts[^1];
        cube.Transform.Position = at;
        cube.Transform.LocalScale = new(_size);
        return cube;
    }

    private Mesh Add(string name, Mesh mesh)
    {
        var part = new SceneObject(name, parent);
        part.Add(new MeshRenderer { Mesh = mesh, Materials = [material] });
        _parts.Add(part);
        return mesh;
    }
}
