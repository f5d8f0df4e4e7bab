namespace Art.City;

/// The markings on roads, apart from lanes and crossings. In a road's frame z runs along it, x to the right.
public static class RoadPaint
{
    // Sizes in metres.
    const float Bay = 5.6f;
    const float BayWidth = 2.2f;
    const float LaneWidth = 3.3f;
    static readonly Paint White = Palette.Mark;
    static readonly Paint Red = Paint.Hex("C4523F", Kind.Mark);
    static readonly Paint Gold = Paint.Hex("F0B545", Kind.Mark);
    static readonly Paint Sea = Paint.Hex("4FA9AC", Kind.Mark);
    static readonly Paint Violet = Paint.Hex("7E6BA8", Kind.Mark);
    static readonly Paint BusLane = Paint.Hex("B06A5C", Kind.Asphalt);
    static readonly Paint CycleLane = Paint.Hex("6FA08E", Kind.Asphalt);

    /// Paints the markings of a road between two crossings. If there are enough lanes, the one beside the parked cars is for buses.
    public static void Along(MeshBuilder mesh, Road road, float first, float last, District district)
    {
        var edge = road.Width / 2;
        foreach (var side in new[] { -1, 1 })
        {
            for (var z = first + 3; z < last - 3; z += Bay)
            {
                Strip(mesh, side * (edge - BayWidth / 2), z, BayWidth, 0.1f, White);
                Strip(mesh, side * (edge - BayWidth), z - 0.5f, 0.1f, 1.1f, White);
            }
            if (road.HasRailway)
                continue;
            var lane = side * Road.Aside(road.Lanes - 0.5f);
            float start = side > 0 ? first : last;
            float end = side > 0 ? last : first;
            if (road.Lanes > 2)
            {
                Strip(mesh, lane, first, LaneWidth - 0.3f, last - first, BusLane.On(), 0.008f);
                foreach (var share in new[] { 0.12f, 0.62f })
                    Write(mesh, lane, float.Lerp(start, end, share), side, "BUS", 1.1f);
            }
            else if (road.Lanes == 2 && district is not District.Chinatown)
                Strip(mesh, side * (edge - BayWidth - 0.75f), first, 1.3f, last - first, CycleLane.On(), 0.008f);
            for (var i = 0; i < (road.Lanes > 2 ? road.Lanes - 1 : road.Lanes); i++)
                Arrow(mesh, side * Road.Aside(i + 0.5f), end - side * 9, side);
            if (road.Lanes == 1 && (road.From.Column + road.From.Row) % 2 == 0)
                Write(mesh, side * Road.Aside(0.5f), float.Lerp(start, end, 0.3f), side, "SLOW", 0.95f);
        }
    }

    /// Paints the district's sign in the middle of a crossing: a mooring ring, a lotus, a sun, a star.
    public static void Middle(MeshBuilder mesh, Crossing crossing, District district)
    {
        if (!crossing.HasLights)
            return;
        var radius = Math.Min(Plan.AvenueWidths[crossing.Column], Plan.StreetWidths[crossing.Row]) * 0.3f;
        var at = Plan.At(Plan.Avenues[crossing.Column], Plan.Streets[crossing.Row]);
        var middle = new Vector2(at.Origin.X, at.Origin.Z);
        void Band(float outer, float inner, Paint paint) =>
            mesh.Ring(Outline.Circle(middle, outer, 32), Outline.Circle(middle, inner, 32), 0, 0.012f, paint, inside: false, bevel: 0);
        void Rays(int count, float from, float to, float half, Paint paint, bool isPetal = false)
        {
            for (var i = 0; i < count; i++)
            {
                mesh.At = at.Turn(MathF.Tau * (i + 0.5f) / count);
                if (isPetal)
                    mesh.Floor(
                        [new(0, from), new(-half, from + (to - from) * 0.55f), new(0, to), new(half, from + (to - from) * 0.55f)],
                        0.016f,
                        paint
                    );
                else
                    mesh.Floor([new(-half, from), new(0, to), new(half, from)], 0.016f, paint);
            }
        }
        switch (district)
        {
            case District.Chinatown:
                Band(radius, radius * 0.93f, Gold);
                Rays(12, radius * 0.2f, radius * 0.9f, radius * 0.17f, Red, isPetal: true);
                Band(radius * 0.24f, radius * 0.05f, Gold);
                break;
            case District.Summer:
                Band(radius * 0.52f, radius * 0.05f, Gold);
                Rays(16, radius * 0.6f, radius, radius * 0.09f, Gold);
                Band(radius * 1.08f, radius * 1.03f, Sea);
                break;
            case District.WizardsVillage:
                Band(radius, radius * 0.95f, Violet);
                Rays(8, radius * 0.08f, radius * 0.6f, radius * 0.1f, White, isPetal: true);
                Rays(4, radius * 0.05f, radius * 0.92f, radius * 0.13f, Gold, isPetal: true);
                break;
            default:
                Band(radius, radius * 0.86f, White);
                Band(radius * 0.8f, radius * 0.76f, Gold);
                for (var i = 0; i < 4; i++)
                {
                    mesh.At = at.Turn(MathF.PI / 2 * (i + 0.5f));
                    Strip(mesh, 0, radius * 1.02f, radius * 0.13f, radius * 0.3f, White);
                }
                break;
        }
        mesh.At = Frame.World;
    }

    static void Strip(MeshBuilder mesh, float x, float z, float width, float length, Paint paint, float height = 0.015f) =>
        mesh.Floor(
            [new(x - width / 2, z), new(x - width / 2, z + length), new(x + width / 2, z + length), new(x + width / 2, z)],
            height,
            paint
        );

    static void Arrow(MeshBuilder mesh, float x, float z, int way)
    {
        Strip(mesh, x, way > 0 ? z - 1.6f : z, 0.18f, 1.6f, White);
        Vector2[] head = [new(x - 0.45f, z), new(x, z + 1.5f), new(x + 0.45f, z)];
        if (way < 0)
            head = [new(x + 0.45f, z), new(x, z - 1.5f), new(x - 0.45f, z)];
        mesh.Floor(head, 0.015f, White);
    }

    /// Paints a word, stretched along the road, because drivers see it at a flat angle.
    static void Write(MeshBuilder mesh, float x, float z, int way, string text, float size)
    {
        var road = mesh.At;
        Script.Paint(mesh, road.Move(x, 0.016f, z).Turn(way > 0 ? 0 : MathF.PI), text, size, White, 0.2f, 2.4f);
        mesh.At = road;
    }
}
