namespace Utility;

/// Points at equal steps along a spline. The end is left out.
public static class SplineContainerUtility
{
    public static List<(Vector3 Position, Vector3 Direction)> GetPointsAndDirections(SplinePath container, float offset, int index = 0)
    {
        var points = new List<(Vector3, Vector3)>();
        var length = container.Splines[index].Length;
        var count = (int)(length / offset);
        for (var i = 0; i < count; i++)
            if (container.TryAt(i * offset / length, out var place, index))
                points.Add((place.Position, place.Rotation * Vector3.Forward));
        return points;
    }
}
