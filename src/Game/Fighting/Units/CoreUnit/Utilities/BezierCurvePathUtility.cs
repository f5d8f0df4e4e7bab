namespace Korrin.Units.CoreUnit;

/// Cubic curves.
public static class BezierCurvePathUtility
{
    public static Vector3 CalculatePathPoint(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t)
    {
        var left = 1 - t;
        return left * left * left * p0 + 3 * left * left * t * p1 + 3 * left * t * t * p2 + t * t * t * p3;
    }

    /// The length of a curve. More points give a more exact result; with less than two it is 0.
    public static float GetPathLength(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, int pointCount)
    {
        var length = 0f;
        var last = p0;
        for (var i = 1; pointCount >= 2 && i <= pointCount; i++)
        {
            var next = CalculatePathPoint(p0, p1, p2, p3, (float)i / pointCount);
            length += Vector3.Distance(last, next);
            last = next;
        }
        return length;
    }
}
