using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine.Rendering;

/// Finds out what houses hide from an eye. The processor draws the houses very coarsely, as whole bodies, and stores for each point of the
/// picture how near the nearest wall is.
public sealed class Sight
{
    private const int Width = 256;
    private const int Height = 144;
    private const int MostSides = 24;
    private const float Smallest = 0.004f; // height times width by distance squared: lesser houses hide little
    private const float Touch = 0.05f; // metres before a wall from which on the eye counts as outside of it
    private const float Gap = 0.25f; // metres behind a wall that still belong to it
    private const float Lens = 0.4f; // metres before the eye within which a house counts as around it
    private const float Margin = 0.3f; // metres by which the path to the hero is wider here than in the shaders

    /// One divided by the depth in metres of the nearest wall, at each point of the picture. 0 is the sky.
    private readonly float[] _nearness = new float[Width * Height];
    private readonly Body[] _bodies;
    private readonly Vector3[] _sides = new Vector3[MostSides];

    private Vector3 _eye;
    private Vector3 _right;
    private Vector3 _up;
    private Vector3 _forward;
    private Vector2 _scale; // half the picture's edges, at a depth of one metre
    private float _rise;
    private Vector3 _way; // from the eye to the hero, in the eye's own directions
    private float _wayWidth;

    private readonly List<SceneryCover> _row = [];
    private readonly HashSet<SceneryCover> _open = new(ReferenceEqualityComparer.Instance);
    private SceneryCover? _rowAround;

    /// The planes face outwards. Their last number is the distance from the origin.
    private sealed record Body(SceneryCover Cover, Bounds Bounds, Vector4[] Planes);

    public Sight(IEnumerable<SceneryCover> covers) => _bodies = [.. covers.Select(BodyOf).Where(body => body.Planes.Length <= MostSides)];

    /// The house that contains the eye, or null.
    public SceneryCover? Around { get; private set; }

    /// That house and all that adjoin it. From inside none of them is drawn.
    public ReadOnlySpan<SceneryCover> Row => CollectionsMarshal.AsSpan(_row);

    /// The house whose cornice may contain the eye, or null.
    public SceneryCover? Beside { get; private set; }

    public void Look(in DrawView view)
    {
        Around = Beside = null;
        Array.Clear(_nearness);
        if (view.Projection.M34 == 0)
            return; // a picture without perspective hides nothing
        _eye = view.Eye;
        _right = view.Right;
        _up = view.Up;
        _forward = view.Forward;
        _scale = new(1 / view.Projection.M11, 1 / view.Projection.M22);
        _rise = view.Projection.M32;
        _way = ToEye(new Vector3(view.InSight.X, view.InSight.Y, view.InSight.Z) - _eye);
        _wayWidth = view.InSight.W;
        var frustum = new Frustum(view.ViewProjection);
        foreach (var body in _bodies)
        {
            var far = DistanceTo(body.Bounds);
            if (
                far <= Lens + body.Cover.Storeys.JutAt(body.Cover.High)
                && (body.Cover.Holds(_eye) || body.Cover.Holds(_eye + _forward * Lens))
            )
                Around = body.Cover;
            if (far <= SceneryCover.Ledge && !body.Cover.IsSlope && body.Cover.Outside(_eye) < SceneryCover.Ledge)
                Beside = body.Cover;
        }
        FindRow();
        foreach (var body in _bodies)
        {
            var size = body.Bounds.Size;
            var far = DistanceTo(body.Bounds);
            if (size.Y * Math.Max(size.X, size.Z) > far * far * Smallest && frustum.Touches(body.Bounds) && !_open.Contains(body.Cover))
                Draw(body, isOnWay: _wayWidth > 0 && far < _way.Length());
        }
    }

    /// Finds the row of houses around the eye. The walls within the row are removed, see Hindrances, and with them the sides of the
    /// adjoining houses.
    private void FindRow()
    {
        if (ReferenceEquals(Around, _rowAround))
            return;
        _rowAround = Around;
        _row.Clear();
        _open.Clear();
        if (Around is not { IsSlope: false } house)
            return;
        _row.AddRange(_bodies.Select(body => body.Cover).Where(house.Adjoins));
        _open.UnionWith(_bodies.Select(body => body.Cover).Where(cover => _row.Exists(next => next.Adjoins(cover))));
    }

    /// Whether houses hide the whole box.
    public bool Hides(in Bounds box) => Frame(box) is { } frame && Hides(frame);

    public bool Hides(Vector3 middle, float radius)
    {
        var p = ToEye(middle - _eye);
        var nearest = p.Z - radius;
        if (nearest < Touch)
            return false;
        // The ball is measured at its nearest point, and so counts as a little larger than it looks.
        var at = new Vector2(p.X, p.Y) / p.Z / _scale;
        var reach = new Vector2(radius / nearest) / _scale;
        return Hides((at - reach, at + reach, nearest));
    }

    private bool Hides((Vector2 Low, Vector2 High, float Nearest) frame)
    {
        var (left, right, bottom, top) = Places(frame.Low, frame.High, 1);
        var limit = new Vector<float>(1 / Math.Max(frame.Nearest - Gap, Touch));
        for (var y = bottom; y <= top; y++)
        for (var x = left; x <= right; x += Vector<float>.Count)
            if (Vector.LessThanOrEqualAny(new(_nearness, y * Width + Math.Min(x, Width - Vector<float>.Count)), limit))
                return false;
        return true;
    }

    /// Draws a convex body. A ray enters it after crossing all planes that face the eye, and leaves it at the first of the others. The
    /// nearness of each crossing changes linearly over the picture, so no corners need to be found, and nothing behind the eye needs to be
    /// cut off.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void Draw(Body body, bool isOnWay)
    {
        int near = 0;
        int count = 0;
        foreach (var plane in body.Planes)
        {
            var normal = new Vector3(plane.X, plane.Y, plane.Z);
            var before = Vector3.Dot(normal, _eye) - plane.W;
            var n = ToEye(normal) / -(before > 0 ? Math.Max(before, Touch) : before);
            var x = n.X * _scale.X;
            var y = n.Y * _scale.Y;
            // Each side is stored as the change of its nearness from point to point, and its value at the first point.
            _sides[count] = new(x * 2 / Width, y * 2 / Height, n.Z + x * (1f / Width - 1) + y * (1f / Height - 1 + _rise));
            if (before > 0)
            {
                (_sides[near], _sides[count]) = (_sides[count], _sides[near]);
                near++;
            }
            count++;
        }
        if (near == 0)
            return; // an eye inside of the body sees no walls of it

        var (left, right, bottom, top) = Frame(body.Bounds) is { } frame ? Places(frame.Low, frame.High, 0) : (0, Width - 1, 0, Height - 1);
        left -= left % Vector<float>.Count;
        Span<Vector<float>> values = stackalloc Vector<float>[MostSides];
        Span<Vector<float>> steps = stackalloc Vector<float>[MostSides];
        for (var y = bottom; y <= top; y++)
        {
            for (var i = 0; i < count; i++)
            {
                var side = _sides[i];
                values[i] = new Vector<float>(side.Z + side.Y * y + side.X * left) + Vector<float>.Indices * side.X;
                steps[i] = new(side.X * Vector<float>.Count);
            }
            for (var x = left; x <= right; x += Vector<float>.Count)
            {
                var enters = values[0];
                var leaves = Vector<float>.Zero;
                for (var i = 1; i < near; i++)
                    enters = Vector.Min(enters, values[i]);
                for (var i = near; i < count; i++)
                    leaves = Vector.Max(leaves, values[i]);
                for (var i = 0; i < count; i++)
                    values[i] += steps[i];
                var isHit = Vector.GreaterThan(enters, leaves);
                if (isHit == Vector<int>.Zero)
                    continue;
                if (isOnWay)
                    isHit = Vector.AndNot(isHit, ThinsOut(x, y, enters));
                var old = new Vector<float>(_nearness, y * Width + x);
                Vector.ConditionalSelect(isHit, Vector.Max(old, enters), old).CopyTo(_nearness, y * Width + x);
            }
        }
    }

    /// Marks the points where houses on the path to the hero are transparent: see wayfree.glsl.
    private Vector<int> ThinsOut(int x, int y, Vector<float> nearness)
    {
        var depth = Vector<float>.One / nearness;
        var across = (new Vector<float>((x + 0.5f) * 2 / Width - 1) + Vector<float>.Indices * (2f / Width)) * _scale.X * depth;
        var up = depth * (((y + 0.5f) * 2 / Height - 1 + _rise) * _scale.Y);
        var length = _way.Length();
        var along = (across * _way.X + up * _way.Y + depth * _way.Z) / length;
        var aside = Vector.SquareRoot(Vector.Max(across * across + up * up + depth * depth - along * along, Vector<float>.Zero));
        var room = new Vector<float>(_wayWidth + Margin + 0.45f * length) - along * 0.45f;
        return Vector.LessThan(aside, room) & Vector.LessThan(along, new Vector<float>(length));
    }

    private Vector3 ToEye(Vector3 way) => new(Vector3.Dot(way, _right), Vector3.Dot(way, _up), Vector3.Dot(way, _forward));

    private float DistanceTo(in Bounds box) => Vector3.Distance(_eye, Vector3.Clamp(_eye, box.Min, box.Max));

    /// The frame of a box in the picture, from -1 to 1 without the rise, and the depth of its nearest corner. Null for a box that reaches
    /// behind the eye.
    private (Vector2 Low, Vector2 High, float Nearest)? Frame(in Bounds box)
    {
        Vector2 low = new(float.MaxValue);
        Vector2 high = new(float.MinValue);
        var nearest = float.MaxValue;
        for (var i = 0; i < 8; i++)
        {
            var p = ToEye(
                new Vector3(
                    (i & 1) == 0 ? box.Min.X : box.Max.X,
                    (i & 2) == 0 ? box.Min.Y : box.Max.Y,
                    (i & 4) == 0 ? box.Min.Z : box.Max.Z
                ) - _eye
            );
            if (p.Z < Touch)
                return null;
            nearest = Math.Min(nearest, p.Z);
            var at = new Vector2(p.X, p.Y) / p.Z / _scale;
            low = Vector2.Min(low, at);
            high = Vector2.Max(high, at);
        }
        return (low, high, nearest);
    }

    private (int Left, int Right, int Bottom, int Top) Places(Vector2 low, Vector2 high, int more)
    {
        return (
            Math.Max(Place(low.X, Width) - more, 0),
            Math.Min(Place(high.X, Width) + more, Width - 1),
            Math.Max(Place(low.Y - _rise, Height) - more, 0),
            Math.Min(Place(high.Y - _rise, Height) + more, Height - 1)
        );

        static int Place(float at, int size) => (int)Math.Clamp((at * 0.5f + 0.5f) * size, 0, size - 1);
    }

    private static Body BodyOf(SceneryCover cover)
    {
        var corners = cover.Corners;
        var up = new Vector3(cover.Fall.X, 1, cover.Fall.Y);
        var top = new Vector4(up, cover.High + Vector2.Dot(cover.Fall, corners[0])) / up.Length();
        var planes = new List<Vector4> { top, new(0, -1, 0, -cover.Low) };
        for (var i = 0; i < corners.Length; i++)
        {
            var a = corners[i];
            var b = corners[(i + 1) % corners.Length];
            if (Vector2.DistanceSquared(a, b) < 1e-4f)
                continue;
            var way = Vector2.Normalize(b - a);
            planes.Add(new(-way.Y, 0, way.X, way.X * a.Y - way.Y * a.X));
        }
        var low = corners.Aggregate(Vector2.Min);
        var high = corners.Aggregate(Vector2.Max);
        return new(cover, new(new(low.X, cover.Low, low.Y), new(high.X, cover.High, high.Y)), [.. planes]);
    }
}
