namespace Art.City;

/// Passers-by: clay figures that give the streets a scale.
public static class People
{
    const float Range = 240, LongestWalk = 45;
    static readonly Paint Coat = Paint.Hex("FFFFFF").Tinted;
    static readonly Vector3[] Coats = [Traffic.Tint("E8604C"), Traffic.Tint("2B8C94"), Traffic.Tint("F2B544"), Traffic.Tint("3E4C63"), Traffic.Tint("E9E0CE"), Traffic.Tint("8A5A8C"), Traffic.Tint("5E9C6B")];

    public static readonly Thing Strider = new(Range, mesh => Figure(mesh, 0.06f, "3B4256", "D79A74", "3A2A26", 0.30f, hat: false));
    public static readonly Thing Stroller = new(Range, mesh => Figure(mesh, 0.04f, "4F3B3A", "8E5A3F", "201A1C", 0.72f, hat: false));
    public static readonly Thing Idler = new(Range, mesh => Figure(mesh, 0.05f, "5B6A78", "F0C2A0", "A85F35", 0.34f, hat: true));
    public static readonly Thing[] All = [Strider, Stroller, Idler];

    public static void Put(Site site, float x, float y, float z, float yaw) =>
        site.Place(site.Luck.Pick(All), x, y, z, yaw, site.Luck.Between(0.92f, 1.06f), site.Luck.Pick(Coats));

    /// Along x of the current frame, to and fro between both ends.
    public static void Walk(Site site, float x, float y, float z, float from, float to)
    {
        var isAhead = site.Luck.Chance(0.5f);
        var way = Math.Min(isAhead ? to - x : x - from, LongestWalk);
        site.Place(site.Luck.Pick(All), x, y, z, isAhead ? MathF.PI / 2 : -MathF.PI / 2, site.Luck.Between(0.92f, 1.06f), site.Luck.Pick(Coats), Math.Max(way, 0));
    }

    /// From kerb to kerb when the road stands, z metres along it.
    public static void Cross(Site site, Road road, Crossing crossing, float z)
    {
        var luck = site.Luck;
        var side = luck.Pick(-1, 1);
        var from = side * (road.Width / 2 + luck.Between(0.3f, 1));
        var forward = road.Frame.Z;
        site.Copies.Add((luck.Pick(All), new SceneryCopy(road.Frame.Point(from, 0, z), MathF.Atan2(forward.X, forward.Z) - side * MathF.PI / 2, luck.Between(0.92f, 1.06f), luck.Pick(Coats))
        {
            Walk = 2 * Math.Abs(from), Every = Crossing.Cycle, Since = crossing.WalkStart(road.IsAvenue) + luck.Between(0, 1.5f),
        }));
    }

    public static void Put(Site site, Vector3 at, float yaw) =>
        site.Place(site.Luck.Pick(All), at, yaw, site.Luck.Between(0.92f, 1.06f), site.Luck.Pick(Coats));

    static void Figure(MeshBuilder mesh, float stride, string trousers, string skin, string hair, float hem, bool hat)
    {
        Paint leg = Paint.Hex(trousers), face = Paint.Hex(skin), crown = Paint.Hex(hair), shoe = Paint.Hex("2A2D34");
        foreach (var side in new[] { -1, 1 })
        {
            float swing = side * stride, bend = swing < 0 ? 0.1f : 0.02f;
            mesh.Tube([new(side * 0.09f, 0.92f, 0), new(side * 0.1f, 0.5f, swing * 0.45f + 0.05f), new(side * 0.1f, 0.08f + bend, swing - 0.02f)], 0.085f, 7, leg, 0.06f);
            mesh.Block(side * 0.1f, bend, swing + 0.05f, 0.1f, 0.1f, 0.27f, shoe, 0.035f);
            mesh.Tube([new(side * 0.2f, 1.4f, 0), new(side * 0.27f, 1.13f, -swing * 0.35f), new(side * 0.25f, 0.9f, -swing * 0.8f + 0.06f)], 0.062f, 6, Coat, 0.045f);
            mesh.Lathe(new(side * 0.25f, 0.82f, -swing * 0.8f + 0.07f), [new(0, 0), new(0.045f, 0.03f), new(0.045f, 0.08f), new(0, 0.11f)], 6, face, smooth: true);
        }
        // Coat: rings from hem to collar, wider than deep.
        float low = 1.0f - hem * 0.5f;
        (float Y, float X, float Z)[] rings = [(low, 0.19f + hem * 0.07f, 0.15f + hem * 0.08f), (1.0f, 0.175f, 0.125f), (1.25f, 0.205f, 0.13f), (1.4f, 0.215f, 0.12f), (1.47f, 0.12f, 0.09f), (1.5f, 0.06f, 0.06f)];
        var rows = new Vector3[rings.Length][];
        for (var j = 0; j < rows.Length; j++)
        {
            rows[j] = new Vector3[12];
            for (var i = 0; i < 12; i++)
            {
                var (sin, cos) = MathF.SinCos(-MathF.Tau * i / 12);
                rows[j][i] = new Vector3(sin * rings[j].X, rings[j].Y, cos * rings[j].Z);
            }
        }
        mesh.Skin(rows, Coat, closed: true);
        mesh.Cylinder(new(0, 1.46f, 0), 0.05f, 0.1f, 7, face, 0);
        Blob.Add(mesh, [new(new(0, 1.64f, 0.01f), 0.108f), new(new(0, 1.59f, 0.03f), 0.085f)], 1, face, face);
        Blob.Add(mesh, [new(new(0, 1.68f, -0.02f), 0.115f), new(new(0, 1.62f, -0.045f), 0.1f)], 1, crown, crown);
        foreach (var side in new[] { -1, 1 }) mesh.Block(side * 0.042f, 1.625f, 0.112f, 0.024f, 0.036f, 0.016f, shoe, 0.006f);
        if (!hat) return;
        mesh.Cylinder(new(0, 1.7f, 0), 0.2f, 0.025f, 14, Palette.Cream);
        mesh.Cylinder(new(0, 1.72f, 0), 0.12f, 0.1f, 12, Palette.Cream, 0.04f);
    }
}
