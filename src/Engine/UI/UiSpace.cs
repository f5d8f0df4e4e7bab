namespace Engine.UI;

/// Transformations from a widget's space to its canvas and the screen. Rotations out of the plane are seen from the front.
internal static class UiSpace
{
    public static Matrix3x2 ToParent(Transform transform)
    {
        var rotation = transform.LocalRotation;
        var scale = transform.LocalScale;
        var position = transform.LocalPosition;
        if (rotation == Quaternion.Identity)
            return new(scale.X, 0, 0, scale.Y, position.X, position.Y);
        var right = rotation * new Vector3(scale.X, 0, 0);
        var up = rotation * new Vector3(0, scale.Y, 0);
        return new(right.X, right.Y, up.X, up.Y, position.X, position.Y);
    }

    /// The screen's canvas above a widget, and the transformation to its space. Null for a widget without a canvas.
    public static Canvas? ToCanvas(Transform transform, out Matrix3x2 way)
    {
        way = Matrix3x2.Identity;
        for (var at = transform; at is not null; at = at.Parent)
        {
            if (at.Find<Canvas>() is { IsInner: false } canvas)
                return canvas;
            way *= ToParent(at);
        }
        return null;
    }

    public static Matrix3x2 ToScreen(Transform transform)
    {
        var canvas = ToCanvas(transform, out var way);
        return canvas is null ? way : way * canvas.ToScreen();
    }
}
