namespace Art.Letters;

/// A point on a drawn line. Pressure 1 is the full width of the pen.
internal readonly record struct PenPoint(Vector2 Position, float Pressure);
