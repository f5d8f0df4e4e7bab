/*
 * Builds wire shapes out of straight lines. Spheres and round colliders consist of ellipses, which
 * are closed chains of segments, while other colliders are drawn as boxes, edge by edge. Nothing
 * is kept between calls, so callers draw a shape anew for each picture.
 */
namespace Korrin.Cheats;

/// Draws lines in the world for things that can't be seen. Without seconds a line lasts for one picture.
public static class GizmoExtensions
{
    public static void DrawArrow(
        Vector3 origin,
        Vector3 direction,
        Color color,
        float arrowLength = 1,
        float arrowHeadLength = 0.25f,
        float arrowHeadAngle = 20
    )
    {
        // The direction isn't normalised: its own length multiplies the length of the arrow.
        var tip = origin + direction * arrowLength;
        var look = Quaternion.Look(direction);
        Graphics.DrawLine(origin, tip, color);
        // With the default angle these are turns of 200 and 160 degrees, so both strokes run back
        // from the tip, 20 degrees to either side of the shaft.
        foreach (var turn in (ReadOnlySpan<float>)[180 + arrowHeadAngle, 180 - arrowHeadAngle])
            Graphics.DrawLine(tip, tip + look * Quaternion.Angles(0, turn, 0) * Vector3.Forward * arrowHeadLength, color);
    }

    public static void DrawEllipse(
        int segments,
        Vector3 position,
        Quaternion lookRotation,
        float radiusX,
        float radiusY,
        Color color,
        float duration = 0
    )
    {
        var previous = PointAt(0);
        // The last point is a full turn from the first, which closes the ring.
        for (var i = 1; i <= segments; i++)
        {
            var point = PointAt(i);
            Graphics.DrawLine(previous, point, color, duration);
            previous = point;
        }

        Vector3 PointAt(int segment)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * segment / segments);
            return position + lookRotation * new Vector3(sin * radiusX, cos * radiusY, 0);
        }
    }

    public static void DrawSphere(Vector3 center, float radius, Color color)
    {
        // Three rings at right angles to each other, one for each plane.
        foreach (var turn in (ReadOnlySpan<Quaternion>)[Quaternion.Identity, Quaternion.Angles(90, 0, 0), Quaternion.Angles(0, 90, 0)])
            DrawEllipse(12, center, turn, radius, radius, color);
    }

    /// Draws the edges of a collider, or the circles of a round one.
    public static void DrawOutline(this Collider collider, Color color)
    {
        var shape = collider.Shape;
        var at = collider.Transform.ToWorld(collider.Center);
        var rotation = collider.Transform.Rotation;
        // An unset rotation is all zeros, not the identity, and multiplying by it would wipe out
        // the transform's rotation.
        if (collider.Rotation != default)
            rotation *= collider.Rotation;
        var half = shape.Size * collider.Transform.Scale / 2;
        if (shape.Kind is ShapeKind.Sphere or ShapeKind.Capsule)
        {
            // The quarter turn lays the ring flat, so its second radius runs along Z. A capsule is
            // outlined by the same three ellipses and thus looks like a stretched sphere.
            DrawEllipse(16, at, rotation * Quaternion.Angles(90, 0, 0), half.X, half.Z, color);
            DrawEllipse(16, at, rotation, half.X, half.Y, color);
            DrawEllipse(16, at, rotation * Quaternion.Angles(0, 90, 0), half.Z, half.Y, color);
            return;
        }
        for (var edge = 0; edge < 12; edge++)
        {
            // A box has four edges along each axis.
            var axis = edge / 4;
            var corner = edge % 4;
            var from = Vector3.Zero;
            var to = Vector3.Zero;
            from[axis] = -half[axis];
            to[axis] = half[axis];
            // The two bits of the corner choose the sides on the other two axes. Edge 6 has axis 1
            // and corner 2: it runs along Y, at the negative Z side and the positive X side.
            from[(axis + 1) % 3] = to[(axis + 1) % 3] = half[(axis + 1) % 3] * (corner % 2 * 2 - 1);
            from[(axis + 2) % 3] = to[(axis + 2) % 3] = half[(axis + 2) % 3] * (corner / 2 * 2 - 1);
            Graphics.DrawLine(at + rotation * from, at + rotation * to, color);
        }
    }
}
