namespace Art.City;

/// A place with three axes: x right, y up, z forward.
public readonly record struct Frame(Vector3 Origin, Vector3 X, Vector3 Y, Vector3 Z)
{
    public static readonly Frame World = new(Vector3.Zero, Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ);

    public static Frame At(Vector3 origin, float yaw = 0)
    {
        var (sin, cos) = MathF.SinCos(yaw);
        return new Frame(origin, new Vector3(cos, 0, -sin), Vector3.UnitY, new Vector3(sin, 0, cos));
    }

    public static Frame Facing(Vector3 origin, Vector3 forward)
    {
        var z = Vector3.Normalize(forward);
        var x = Vector3.Normalize(Vector3.Cross(Math.Abs(z.Y) > 0.999f ? Vector3.UnitX : Vector3.UnitY, z));
        return new Frame(origin, x, Vector3.Cross(z, x), z);
    }

    public Vector3 Point(Vector3 p) => Origin + X * p.X + Y * p.Y + Z * p.Z;

    public Vector3 Point(float x, float y, float z) => Origin + X * x + Y * y + Z * z;

    public Vector3 Direction(Vector3 d) => X * d.X + Y * d.Y + Z * d.Z;

    public Frame Move(float x, float y, float z) => this with { Origin = Point(x, y, z) };

    public Frame Scale(float s) => new(Origin, X * s, Y * s, Z * s);

    public Frame Scale(float x, float y, float z) => new(Origin, X * x, Y * y, Z * z);

    /// The frame, rotated by radians, clockwise seen from above.
    public Frame Turn(float yaw)
    {
        var (sin, cos) = MathF.SinCos(yaw);
        return this with { X = X * cos - Z * sin, Z = Z * cos + X * sin };
    }

    /// The frame, tilted by radians, so that the front rises.
    public Frame Pitch(float angle) => Lean(-angle);

    /// The frame, tilted by radians, so that the top leans forward.
    public Frame Lean(float pitch)
    {
        var (sin, cos) = MathF.SinCos(pitch);
        return this with { Y = Y * cos + Z * sin, Z = Z * cos - Y * sin };
    }

    /// The frame, tilted by radians, so that the top leans to the right.
    public Frame Tilt(float roll)
    {
        var (sin, cos) = MathF.SinCos(roll);
        return this with { Y = Y * cos + X * sin, X = X * cos - Y * sin };
    }
}
