namespace Art.City;

/// The surfaces of walls, roofs and beams, and the effects of weather outside. Wear is drawn in patches, specks and lines, like brush
/// strokes.
public static partial class Patterns
{
    static readonly Vector4 Moss = new(0.7f, 1.15f, 0.36f, 1);
    static readonly Vector4 Lime = new(1.2f, 1.14f, 1, 1);
    static readonly Vector4 Cobalt = new(0.05f, 0.2f, 0.62f, 1);
    static readonly Vector4 Turquoise = new(0.07f, 0.62f, 0.7f, 1);
    static readonly Vector4 Saffron = new(1.2f, 0.66f, 0.12f, 1);
    static readonly Vector4 Terracotta = new(0.8f, 0.27f, 0.13f, 1);

    /// Marks of rain and trowel, chips and hairline cracks.
    static Vector4 Plaster(Vector2 p) => Plaster(p, Wide);

    static Vector4 Plaster(Vector2 p, float size)
    {
        var old = Patch(0.7f * Billow(p, size, 3, 1) + 0.3f * Cloud(p, size, 44, 4, 48), 0.55f, 0.14f);
        var rough = Billow(p, size, 18, 2);
        var stroke = Cloud(p, size, 16, 56, 3);
        var chip = Speck(p, size, 22, 0.12f, 0.028f, 4);
        var crack = Crack(p, size, 3, 0.007f, 5);
        var tone = (0.89f + 0.08f * stroke + 0.22f * rough) * (1 - 0.26f * chip) * (1 - 0.4f * crack);
        return Vector4.Lerp(Vector4.One, new(0.85f, 0.83f, 0.82f, 0.8f), old) * new Vector4(tone, tone, tone, 0.9f - 0.4f * chip);
    }

    /// Clay that has fallen off in some places and shows the bricks.
    static Vector4 Adobe(Vector2 p)
    {
        var worn = Billow(p, Usual, 3, 6);
        var (edge, luck) = Bond(p, Usual, 0.42f, 0.175f, 0.5f);
        var bricks = new Vector4(0.84f, 0.68f, 0.58f, 0.4f) * Stone(edge, 0.72f + 0.45f * luck, 0.5f, 0.014f);
        var clay = Plaster(p, Usual) * Grey(1.04f + 0.16f * Line(worn - 0.56f, 0.012f));
        return Vector4.Lerp(clay, bricks * Grey(1 - 0.4f * Line(worn - 0.58f, 0.012f)), Patch(worn, 0.575f));
    }

    /// Slates with round ends, all different, each in the shade of those above. Moss grows along their joints.
    static Vector4 Slates(Vector2 p)
    {
        const int columns = 14;
        const int rows = 18;
        const float width = Wide / columns;
        const float height = Wide / rows;
        var row = (int)(p.Y / height);
        var (end, aside, luck) = Slate(row);
        var shade = Math.Clamp(1 + Slate(row + 1).End / 0.13f, 0, 1);
        if (end < 0)
        {
            shade = Math.Clamp(1 + end / 0.13f, 0, 1);
            (end, aside, luck) = Slate(row - 1);
        }
        var hue = (luck * 7 % 1) switch
        {
            < 0.16f => new Vector4(0.72f, 1.08f, 1.05f, 1),
            < 0.28f => new(1.18f, 1, 0.84f, 1),
            < 0.33f => new(1.3f, 1.4f, 1.25f, 1),
            _ => Vector4.One,
        };
        var joint = MathF.Max(Line(aside, 0.011f), Line(end, 0.012f));
        var tone = (0.62f + 0.45f * luck + 0.14f * Cloud(p, Wide, 98, 12, 7)) * (1 + 0.35f * Line(end - 0.035f, 0.016f));
        var moss = Patch(Billow(p, Wide, 3, 8) + 0.07f * shade + 0.05f * Cloud(p, Wide, 70, 70, 9), 0.7f);
        var color = Vector4.Lerp(hue * Grey(tone), Moss * Grey(0.7f + 0.4f * Cloud(p, Wide, 84, 84, 10)), moss);
        return (color * Grey((1 - 0.55f * shade * shade) * (1 - 0.6f * joint * (1 - moss)))) with { W = (1 - joint) * (1 - 0.7f * shade) };

        // The distance of the place from the end of a row's slate and from its side, and the slate's random number.
        (float End, float Aside, float Luck) Slate(int row)
        {
            var along = p.X / width + (row & 1) * 0.5f;
            var own = Luck((int)along % columns, (row + rows) % rows);
            var across = along % 1 * 2 - 1;
            var round = 0.15f * (1 - MathF.Sqrt(1 - 0.96f * across * across));
            return (p.Y - row * height - round - 0.05f * (own * 13 % 1), (1 - MathF.Abs(across)) * width / 2, own);
        }
    }

    /// Glazed tiles that make lozenges, one within the other.
    static Vector4 Glaze(Vector2 p)
    {
        const int count = 32;
        const float tile = Usual / count;
        int x = (int)(p.X / tile);
        int y = (int)(p.Y / tile);
        var hue = (Math.Abs(x % 16 - 8) + Math.Abs(y % 16 - 8)) switch
        {
            < 2 or > 14 => Saffron,
            4 or 5 or 11 or 12 => Turquoise,
            8 => Lime,
            _ => Cobalt,
        };
        return hue * Stone(MathF.Min(Edge(p.X, tile), Edge(p.Y, tile)), 0.78f + 0.35f * Luck(x, y), 0.35f, 0.008f);
    }

    /// Stars with eight points between crosses of terracotta, and the sand that has blown over them.
    static Vector4 Stars(Vector2 p)
    {
        const float tile = Wide / 6;
        var from = new Vector2(tile / 2) - new Vector2(Edge(p.X + tile / 2, tile), Edge(p.Y + tile / 2, tile));
        var outside = MathF.Min(MathF.Max(from.X, from.Y), (from.X + from.Y) * MathF.Sqrt(0.5f)) - tile * 0.354f;
        var hue =
            outside > 0 ? Terracotta
            : outside > -0.15f ? Lime * Grey(0.85f)
            : Turquoise * Grey(0.7f);
        var luck = outside > 0 ? Luck((int)(p.X / tile), (int)(p.Y / tile)) : 0.6f;
        var blown = Patch(Billow(p, Wide, 2, 11) + 0.05f * Line(outside, 0.04f), 0.64f);
        return Vector4.Lerp(
            hue * Stone(outside, 0.75f + 0.4f * luck, 0.5f, 0.012f) * Wear(p, Wide),
            new(1, 0.66f, 0.34f, 1),
            0.85f * blown
        );
    }

    /// A painted band, seven of them above each other: teeth and dots between two lines.
    static Vector4 Frieze(Vector2 p)
    {
        const float band = Usual / 7;
        var up = p.Y % band / band;
        var tooth = 0.24f + 0.46f * Edge(p.X, band) / (band / 2);
        var dot = new Vector2(Edge(p.X, band), (up - 0.58f) * band).Length();
        var hue =
            up is < 0.1f or > 0.84f ? Lime
            : up is < 0.18f or > 0.76f ? Cobalt
            : up < tooth ? Turquoise
            : dot < 0.06f ? Terracotta
            : Lime;
        return hue * Plaster(p, Usual) * Grey(0.88f);
    }

    /// Wood: its grain runs along u, and round the knots.
    static Vector4 Grain(Vector2 p)
    {
        var knot = Speck(p, Usual, 7, 0.5f, 0.05f, 12);
        var year = (p.Y / Usual * 48 + 4 * Cloud(p, Usual, 4, 12, 13)) % 1;
        var line = Line(year - 0.5f, 0.13f) * Cloud(p, Usual, 6, 40, 14);
        var tone = (0.84f + 0.42f * Cloud(p, Usual, 3, 36, 15)) * (1 - 0.5f * line) * (1 - 0.45f * knot);
        return Grey(tone) with { W = 1 - 0.4f * line };
    }

    /// Leaves that hang over each other, light at their tips, with the dark of the crown between them.
    static Vector4 Foliage(Vector2 p)
    {
        const int count = 18;
        var at = p * (count / Usual);
        var (tone, top) = (Grey(0.62f), 0f);
        for (var i = 0; i < 9; i++)
        {
            int x = (int)at.X + i % 3 - 1;
            int y = (int)at.Y + i / 3 - 1;
            var luck = Luck((x + count) % count, (y + count) % count + 60);
            var from = at - new Vector2(x + luck * 31 % 1, y + luck * 57 % 1);
            var aside = from.X + from.Y * (luck * 11 % 1 - 0.5f) * 1.4f;
            if (luck > top && MathF.Abs(aside) < 0.62f * (1 - from.Y * from.Y))
                (tone, top) = (Cast(luck, 0.12f) * Grey(0.82f + 0.36f * luck - 0.2f * from.Y), luck);
        }
        return tone;
    }

    /// Riveted plates, and the rust that runs down from their seams.
    static Vector4 Plates(Vector2 p)
    {
        const float height = Field / 6;
        const float rivet = Field / 36;
        var (edge, luck) = Bond(p, Field, Field / 3, height, 0.5f);
        var head = Line(new Vector2(Edge(p.X, rivet), Edge(p.Y, height) - 0.12f).Length(), 0.035f);
        var rust = Patch(
            0.55f * Billow(p, Field, 4, 46) + 0.3f * Cloud(p, Field, 60, 6, 47) + 0.15f * (p.Y % height / height),
            0.6f,
            0.04f
        );
        var paint = Stone(edge, (0.8f + 0.3f * luck) * (1 + 0.5f * head), 0.6f) * Wear(p, Field);
        return paint * Vector4.Lerp(Vector4.One, new(1.2f, 0.55f, 0.3f, 1), rust);
    }

    /// The side of a van, two metres by one: a flying letter over waves, in front of the sun.
    static Vector4 Livery(Vector2 p)
    {
        p = new(p.X, p.Y % 1);
        var sea = 0.24f + 0.05f * MathF.Sin(p.X * MathF.Tau * 2) - p.Y;
        if (sea > 0)
            return sea < 0.09f ? Turquoise : Cobalt;
        var letter = new Vector2(MathF.Abs(p.X - 1.35f), p.Y - 0.58f);
        var outside = MathF.Max(letter.X - 0.3f, MathF.Abs(letter.Y) - 0.19f);
        if (outside < 0)
            return outside > -0.025f || MathF.Abs(letter.Y + 0.04f - 0.75f * letter.X) < 0.018f ? Terracotta : Lime;
        if (MathF.Abs(letter.Y) < 0.2f && p.X < 0.95f && p.X > 0.2f + 1.5f * MathF.Abs(letter.Y) && Edge(p.Y, 0.145f) < 0.025f)
            return Cobalt;
        return Vector2.Distance(p, new(1.5f, 0.5f)) < 0.42f ? Saffron : Lime;
    }

    /// Details that are visible only from close up. Each colour channel holds one kind of ground: chippings in tar, blades of grass, grains
    /// of sand.
    static Vector4 Grit(Vector2 p)
    {
        var chippings =
            0.84f + 0.28f * Cloud(p, 1, 96, 96, 16) + 0.5f * Speck(p, 1, 44, 0.4f, 0.006f, 17) - 0.4f * Speck(p, 1, 31, 0.4f, 0.008f, 18);
        var blades = 0.66f + 0.3f * Cloud(p, 1, 20, 20, 19) + 0.4f * Patch(Cloud(p, 1, 90, 26, 20), 0.5f, 0.25f);
        var grains =
            0.9f + 0.22f * Cloud(p, 1, 128, 128, 21) + 0.3f * Speck(p, 1, 36, 0.3f, 0.005f, 22) - 0.45f * Speck(p, 1, 23, 0.3f, 0.006f, 23);
        return new(chippings, blades, grains, 1);
    }

    /// Traces of feet and rain on any floor.
    static Vector4 Wear(Vector2 p, float size)
    {
        var stain = Patch(Billow(p, size, 3, 24), 0.56f, 0.05f);
        var tone = (0.93f + 0.16f * Billow(p, size, 14, 25)) * (1 - 0.22f * Speck(p, size, 30, 0.14f, 0.028f, 26));
        return Vector4.Lerp(Vector4.One, new(0.86f, 0.85f, 0.82f, 1), stain) * Grey(tone * (1 - 0.4f * Crack(p, size, 4, 0.007f, 27)));
    }

    /// A warmer or cooler tint, by a stone's random number.
    static Vector4 Cast(float luck, float strength = 0.08f) =>
        Vector4.One + new Vector4(1, 0, -1.3f, 0) * ((luck * 17 % 1 * 2 - 1) * strength);

    /// The share of a patch at a place, where a cloud is above a level.
    static float Patch(float cloud, float level, float soft = 0.012f) => Math.Clamp((cloud - level) / soft + 0.5f, 0, 1);

    /// A cloud with a torn edge.
    static float Billow(Vector2 p, float size, int count, int seed) =>
        0.6f * Cloud(p, size, count, count, seed)
        + 0.27f * Cloud(p, size, count * 3, count * 3, seed + 40)
        + 0.13f * Cloud(p, size, count * 8, count * 8, seed + 80);

    /// Lines that wander, thin out and end.
    static float Crack(Vector2 p, float size, int count, float half, int seed) =>
        Patch(Cloud(p, size, count + 1, count + 1, seed + 120), 0.66f, 0.15f) is > 0 and var open
            ? open * Line(Billow(p, size, count, seed) - 0.5f, half * count / size)
            : 0;

    /// Round spots of up to a radius, in a share of `count` by `count` cells.
    static float Speck(Vector2 p, float size, int count, float share, float radius, int seed)
    {
        var cell = size / count;
        int x = (int)(p.X / cell);
        int y = (int)(p.Y / cell);
        var luck = Luck(x + seed * 131, y) / share;
        if (luck > 1)
            return 0;
        var middle = new Vector2(x + 0.3f + 0.4f * Luck(x, y + seed), y + 0.3f + 0.4f * Luck(y + seed, x)) * cell;
        return Math.Clamp(3 - 3 * Vector2.Distance(p, middle) / (radius * (0.5f + 0.5f * luck)), 0, 1);
    }
}
