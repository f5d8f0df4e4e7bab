namespace Art.Cast;

public static class Sides
{
    public static float Sign(this Side side) => side == Side.Right ? 1 : -1;

    public static Vector3 On(this Vector3 right, Side side) => side == Side.Right ? right : new Vector3(-right.X, right.Y, right.Z);

    public static SkinWeights On(this SkinWeights right, Side side) =>
        right with
        {
            A = right.A.On(side),
            B = right.B.On(side),
            C = right.C.On(side),
            D = right.D.On(side),
        };
}
