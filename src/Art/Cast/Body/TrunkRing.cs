namespace Art.Cast;

/// One ring of the trunk or head, in metres on the standard build: heights in front, at the side and behind; half the width; depth in front
/// of and behind the spine; squareness, where 2 is an ellipse and more is squarer.
public readonly record struct TrunkRing(float FrontY, float SideY, float BackY, float Width, float Front, float Back, float Square)
{
    /// The angles of the columns, in degrees from the front towards the right. On the torso, columns 3 to 5 face the arm. The face has
    /// finer columns.
    public static readonly float[] TorsoColumns = [0, 18, 38, 60, 90, 120, 142, 162, 180];
    public static readonly float[] HeadColumns = [0, 12, 26, 46, 74, 106, 134, 158, 180];

    public const int Columns = 16;

    public Vector3 Point(int column, float[] angles)
    {
        var right = column <= 8;
        var angle = angles[right ? column : Columns - column] * MathF.PI / 180;
        var (sin, cos) = MathF.SinCos(angle);
        var x = Width * Rounded(sin) * (right ? 1 : -1);
        var z = (cos > 0 ? Front : Back) * Rounded(cos);
        var end = cos > 0 ? FrontY : BackY;
        return new Vector3(x, SideY + (end - SideY) * cos * cos, z);
    }

    private float Rounded(float value) => MathF.Sign(value) * MathF.Pow(MathF.Abs(value), 2 / Square);
}
