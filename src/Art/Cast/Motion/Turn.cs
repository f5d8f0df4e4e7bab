namespace Art.Cast;

/// A rotation of the trunk or head, in degrees: to the right, forwards, and leaning to the right.
public readonly record struct Turn(float Right, float Forward = 0, float Lean = 0)
{
    public Quaternion Rotation => Quaternion.CreateFromYawPitchRoll(Radians(Right), Radians(Forward), -Radians(Lean));

    public Turn Mirrored => new(-Right, Forward, -Lean);

    public static Turn operator +(Turn one, Turn other) => new(one.Right + other.Right, one.Forward + other.Forward, one.Lean + other.Lean);

    public static Turn operator *(Turn turn, float share) => new(turn.Right * share, turn.Forward * share, turn.Lean * share);

    public static float Radians(float degrees) => degrees * MathF.PI / 180;
}
