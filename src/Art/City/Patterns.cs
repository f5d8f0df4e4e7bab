namespace Art.City;

/// Draws the patterns of floors and walls. Each is a square that repeats. It is multiplied with the face's colour, so it mostly contains
/// light and shade.
public static partial class Patterns
{
    /// The size of most patterns in metres. It is the width of a pavement, so that the stones end at the kerb and at the houses.
    const float Usual = StreetBuilder.Sidewalk;
    const float Wide = 5.6f;
    const float Field = 8.4f;
    const float Road = 25.2f;

    /// The neutral brightness of a pattern. It is below the highest possible value, so that a stone can also be lighter than its
    /// neighbours.
    const float White = 204;

    /// One pattern: its size, and the tone of each place. The tone's last number is the height: joints are low.
    readonly record struct Way(float Size, Func<Vector2, Vector4> Tone);

    /// All patterns, in the order of their numbers.
    static readonly Way[] Ways =
    [
        new(1, _ => Vector4.One),
        new(Road, Tar),
        Worn(Wide, Slabs),
        Worn(Usual, Setts),
        new(Field, Lawn),
        new(Field, Ripples),
        new(Usual, Boards),
        new(Usual, Shingles),
        Worn(Usual, Rings),
        Worn(Usual, Coins),
        Worn(Usual, Waves),
        Worn(Usual, Fans),
        Worn(Usual, p => Wall(p, 0.42f, 0.15f, 0.013f)),
        Worn(Usual, p => Wall(p, 1.05f, 0.525f, 0.02f)),
        new(Usual, p => Windows(p, 0)),
        new(Usual, p => Windows(p, 2)),
        new(Usual, p => Windows(p, 4)),
        new(Usual, p => Windows(p, 6)),
        new(Usual, Foot),
        new(Wide, Plaster),
        new(Usual, Adobe),
        new(Usual, Glaze),
        new(Wide, Stars),
        new(Usual, Frieze),
        new(Wide, Slates),
        new(Usual, Grain),
        new(1, Grit),
        new(Usual, Foliage),
        new(Field, p => Plates(new(p.Y, Field - p.X))),
        new(2, Livery),
    ];

    static Way Worn(float size, Func<Vector2, Vector4> tone) => new(size, p => tone(p) * Wear(p, size));

    /// Metres after which a pattern repeats.
    public static float SizeOf(byte pattern) => Ways[pattern].Size;

    /// The default pattern of a kind of ground.
    public static Pattern UsualFor(Kind kind) =>
        kind is >= Kind.Asphalt and <= Kind.RoofTiles ? Pattern.Tar + (kind - Kind.Asphalt) : Pattern.Bare;

    public static Pattern For(District district) =>
        district switch
        {
            District.Business => Pattern.Rings,
            District.Chinatown => Pattern.Coins,
            District.Summer => Pattern.Waves,
            District.WizardsVillage => Pattern.Fans,
            _ => Pattern.Slabs,
        };

    /// All patterns as pictures. `edge` must be a power of two.
    public static SceneryPatterns ToScenery(int edge) => new(edge, [.. Ways.AsParallel().AsOrdered().Select(way => Draw(way, edge))]);

    static uint[] Draw(Way way, int edge)
    {
        var pixels = new uint[edge * edge];
        Parallel.For(
            0,
            edge,
            y =>
            {
                for (var x = 0; x < edge; x++)
                {
                    var tone = Vector4.Clamp(
                        way.Tone(new Vector2(x + 0.5f, y + 0.5f) * (way.Size / edge)) * new Vector4(White, White, White, 255),
                        Vector4.Zero,
                        new(255)
                    );
                    pixels[y * edge + x] = (uint)tone.X | (uint)tone.Y << 8 | (uint)tone.Z << 16 | (uint)tone.W << 24;
                }
            }
        );
        return pixels;
    }

    /// Tar with many repaired places, each with a seam around it.
    static Vector4 Tar(Vector2 p)
    {
        (float X, float Y, float Width, float Length, float Tone)[] patches =
        [
            (1.2f, 2, 2.6f, 7.4f, 0.9f),
            (8.5f, 0.6f, 1.7f, 1.9f, 1.1f),
            (13, 5.5f, 3.1f, 3.3f, 0.92f),
            (5.4f, 12, 4.6f, 1.5f, 1.08f),
            (17.8f, 11.2f, 2.3f, 8.2f, 1.07f),
            (11.3f, 16.4f, 1.6f, 1.6f, 0.88f),
            (2.4f, 19, 3.2f, 3.9f, 1.06f),
            (20.6f, 3, 2.9f, 2.2f, 0.9f),
            (9.2f, 21.3f, 5.8f, 1.8f, 0.91f),
        ];
        var tone = 0.9f + 0.14f * Patch(Billow(p, Road, 5, 28), 0.5f, 0.04f);
        foreach (var (x, y, width, length, own) in patches)
        {
            var out_ = MathF.Max(MathF.Abs(p.X - x - width / 2) - width / 2, MathF.Abs(p.Y - y - length / 2) - length / 2);
            if (out_ < 0)
                tone = own * own;
            tone *= 1 - 0.4f * Line(out_, 0.04f);
        }
        var oil = Speck(p, Road, 12, 0.3f, 0.5f, 30) * Patch(Cloud(p, Road, 90, 90, 31), 0.4f, 0.3f);
        var crack = MathF.Max(Crack(p, Road, 7, 0.026f, 32), Crack(p, Road, 11, 0.02f, 33));
        tone *= (0.92f + 0.2f * Billow(p, Road, 24, 34)) * (1 - 0.3f * oil) * (1 - 0.5f * crack);
        return Cast(Cloud(p, Road, 4, 4, 35) / 17, 0.05f) * Grey(tone);
    }

    static Vector4 Slabs(Vector2 p)
    {
        var (edge, luck) = Bond(p, Wide, 1.4f, 1.4f, 0.5f);
        if (luck > 0.72f)
            edge = MathF.Min(edge, MathF.Abs(p.Y % 1.4f - 0.7f)); // cut in two
        return Cast(luck) * Stone(edge, 0.85f + 0.28f * luck, 0.48f, 0.022f);
    }

    static Vector4 Setts(Vector2 p)
    {
        var (edge, luck) = Bond(p, Usual, 0.525f, 0.35f, 0.5f);
        return Cast(luck) * Stone(edge, 0.78f + 0.42f * luck, 0.55f);
    }

    static Vector4 Boards(Vector2 p)
    {
        const float width = Usual / 20;
        var row = (int)(p.Y / width);
        var along = (p.X / Usual + Luck(row, 3)) % 1 * Usual;
        var edge = MathF.Min(Edge(p.Y, width), MathF.Min(along, Usual - along));
        return Cast(Luck(row, 8)) * Stone(edge, 0.82f + 0.32f * Luck(row, 8), 0.6f, 0.012f) * Grain(p with { X = along });
    }

    static Vector4 Wall(Vector2 p, float width, float height, float joint)
    {
        var (edge, luck) = Bond(p, Usual, width, height, 0.5f);
        return Cast(luck, 0.06f) * Stone(edge, 0.88f + 0.3f * luck, 0.38f, joint);
    }

    /// Round tiles, each glazed a little differently: light on each rib, shade below each row.
    static Vector4 Shingles(Vector2 p)
    {
        const float width = Usual / 14;
        const float height = Usual / 10;
        var rib = MathF.Sin(p.X / width % 1 * MathF.PI);
        var up = p.Y / height + 0.18f * rib;
        var row = up % 1;
        var luck = Luck((int)(p.X / width), (int)up % 10);
        var tone = (0.76f + 0.4f * luck) * (0.45f + 0.68f * MathF.Sqrt(MathF.Abs(rib))) * (1 - 0.55f * Patch(row, 0.84f, 0.14f));
        return (Cast(luck, 0.16f) * Grey(tone * (1 + 0.25f * Line(row - 0.06f, 0.05f))) * Wear(p, Usual)) with
        {
            W = rib * (1 - 0.3f * row),
        };
    }

    /// A lawn that is mown in stripes, with dry places, and clover and daisies in patches.
    static Vector4 Lawn(Vector2 p)
    {
        const float lane = Field / 6;
        var light = Billow(p, Field, 4, 0);
        var tone = 0.7f + 0.14f * Math.Clamp((Edge(p.X, lane * 2) / lane - 0.5f) * 12 + 0.5f, 0, 1);
        if (light > 0.5f && Speck(p, Field, 24, 0.2f, 0.05f, 36) > 0.5f)
            return new(1.25f, 1.2f, 1.25f, 1);
        var clover = Patch(Billow(p, Field, 6, 37), 0.57f, 0.03f);
        var hue = Vector4.Lerp(new(0.8f, 0.94f, 1.05f, 1), new(1.22f, 1.08f, 0.9f, 1), Patch(light, 0.58f, 0.06f));
        hue = Vector4.Lerp(hue, new(0.52f, 0.76f, 1.05f, 1), clover * (0.5f + 0.5f * Patch(Cloud(p, Field, 110, 110, 38), 0.45f, 0.2f)));
        return hue * Grey(tone + 0.2f * Billow(p, Field, 20, 39));
    }

    /// Sand with ripples from the wind, bare places and paths.
    static Vector4 Ripples(Vector2 p)
    {
        const float turn = MathF.Tau / Field;
        const float pace = Field / 12;
        // A ripple rises slowly to its crest and then falls steeply, into the shade.
        var phase = (p.Y / Field * 22 + 3.4f * Cloud(p, Field, 4, 3, 41) + 0.9f * Cloud(p, Field, 13, 9, 42)) % 1;
        var ripple = phase < 0.72f ? phase / 0.72f : (1 - phase) / 0.28f;
        var clear = 0.25f + 0.75f * Patch(Cloud(p, Field, 3, 4, 43), 0.42f, 0.35f);
        var shade = clear * Patch(phase, 0.72f, 0.08f) * MathF.Sqrt(ripple);
        var tone = 0.9f + 0.14f * Billow(p, Field, 3, 44) + 0.16f * clear * (ripple - 0.3f);
        var height = 0.5f + 0.5f * clear * (ripple - 0.5f);
        foreach (var (start, bend, isAlong) in (ReadOnlySpan<(float, float, bool)>)[(2.3f, 0.7f, true), (5.1f, -0.9f, false)])
        {
            var (aside, way) = isAlong ? (p.X, p.Y) : (p.Y, p.X);
            var step = (int)(way / pace);
            var middle = start + bend * MathF.Sin((step + 0.5f) * pace * turn) + (step % 2 == 0 ? 0.13f : -0.13f);
            Vector2 from = new((aside - middle) / 0.065f, (way - (step + 0.5f) * pace) / 0.15f);
            var print = Math.Clamp(2.2f - 2 * from.Length(), 0, 1);
            shade = MathF.Max(shade, print);
            height -= 0.25f * print;
        }
        var pebble = Speck(p, Field, 26, 0.1f, 0.055f, 45);
        var sand = Vector4.Lerp(Vector4.One, new(0.72f, 0.63f, 0.6f, 1), shade) * Grey(tone);
        return Vector4.Lerp(sand with { W = height }, new(0.42f, 0.42f, 0.6f, 1), pebble);
    }

    static Vector4 Rings(Vector2 p)
    {
        const float frame = 0.42f;
        var aside = MathF.Min(MathF.Min(p.X, Usual - p.X), MathF.Min(p.Y, Usual - p.Y));
        if (aside < frame)
            return new Vector4(0.62f, 0.70f, 0.79f, 1)
                * Stone(MathF.Min(Edge(p.X, frame), Edge(p.Y, frame)), 0.95f + 0.1f * Luck((int)(p.X / frame), (int)(p.Y / frame)));
        var far = Vector2.Distance(p, new(Usual / 2));
        var groove = Stone(MathF.Min(MathF.Abs(far - 0.86f), MathF.Abs(far - 0.6f)), 1);
        if (far is > 0.6f and < 0.86f)
            return new Vector4(0.96f, 0.72f, 0.46f, 1) * groove;
        if (far < 0.6f)
            return Grey(1.08f) * groove;
        var (edge, luck) = Bond(p - new Vector2(frame), Usual, 0.84f, 0.84f, 0);
        return groove * Cast(luck, 0.05f) * Stone(edge, 0.9f + 0.22f * luck, 0.42f);
    }

    static Vector4 Coins(Vector2 p)
    {
        const float frame = 0.3f;
        const float brick = Usual / 28;
        var aside = MathF.Min(MathF.Min(p.X, Usual - p.X), MathF.Min(p.Y, Usual - p.Y));
        if (aside < frame)
            return new Vector4(0.66f, 0.66f, 0.68f, 1) * Stone(MathF.Min(Edge(p.X, 0.6f), MathF.Abs(aside - frame)), 1);
        var from = Vector2.Abs(p - new Vector2(Usual / 2));
        var far = from.Length();
        var hole = MathF.Max(from.X, from.Y);
        if (far < 0.72f)
            return (hole < 0.2f ? new Vector4(0.86f, 0.55f, 0.42f, 1) : new Vector4(0.60f, 0.80f, 0.70f, 1))
                * Stone(MathF.Min(MathF.Min(0.72f - far, MathF.Abs(far - 0.58f)), MathF.Abs(hole - 0.2f)), 1);
        // Two cells make a brick: two bricks lie, two stand.
        int x = (int)(p.X / brick);
        int y = (int)(p.Y / brick);
        int place = (x - y & 3);
        float u = p.X / brick % 1;
        float v = p.Y / brick % 1;
        var edge = place switch
        {
            0 => MathF.Min(u, MathF.Min(v, 1 - v)),
            1 => MathF.Min(1 - u, MathF.Min(v, 1 - v)),
            3 => MathF.Min(v, MathF.Min(u, 1 - u)),
            _ => MathF.Min(1 - v, MathF.Min(u, 1 - u)),
        };
        var luck = place switch
        {
            1 => Luck(x - 1, y),
            2 => Luck(x, y - 1),
            _ => Luck(x, y),
        };
        return new Vector4(0.90f, 0.64f, 0.52f, 1) * Cast(luck) * Stone(edge * brick, 0.82f + 0.4f * luck, 0.45f, 0.012f);
    }

    static Vector4 Waves(Vector2 p)
    {
        var (far, _, _) = Scale(p);
        var band = far / (Usual / 4) * 3.5f;
        var tone = (int)band % 2 == 0 ? new Vector4(1.06f, 1.04f, 1, 1) : new Vector4(0.66f, 0.84f, 0.84f, 1);
        const float chip = Usual / 40;
        var mosaic = Stone(
            MathF.Min(Edge(p.X, chip), Edge(p.Y, chip)),
            0.92f + 0.22f * Luck((int)(p.X / chip), (int)(p.Y / chip)),
            0.2f,
            0.008f
        );
        return tone * Stone(Edge(band, 1) * 0.3f, 1, 0.25f) * (mosaic with { W = 1 });
    }

    static Vector4 Fans(Vector2 p)
    {
        const float stone = Usual / 4 / 6;
        var (far, turn, luck) = Scale(p);
        var ring = (int)(far / stone);
        var around = turn * MathF.Max(ring, 0.7f) * 0.9f;
        var edge = MathF.Min(Edge(far, stone), Edge(around, 1) * stone);
        var own = Luck(ring * 13 + (int)around, (int)(luck * 97));
        var moss = Patch(Billow(p, Usual, 2, 29), 0.56f, 0.1f) * Line(edge, 0.024f);
        return Vector4.Lerp(Vector4.One, Moss, moss) * Cast(own) * Stone(edge, 0.8f + 0.42f * own, 0.48f);
    }

    /// Round scales that overlap like those of a fish. Returns the point's distance from the middle of its scale, its angle there, and the
    /// scale's random number.
    static (float Far, float Turn, float Luck) Scale(Vector2 p)
    {
        const float radius = Usual / 4;
        const float step = radius / 2;
        for (var row = (int)MathF.Floor(p.Y / step) - 2; ; row++)
        {
            var shift = (row & 1) * radius;
            var column = MathF.Round((p.X - shift) / (2 * radius));
            var from = p - new Vector2(column * 2 * radius + shift, row * step);
            if (from.Length() > radius)
                continue;
            return (from.Length(), MathF.Atan2(from.X, from.Y) + MathF.PI, Luck((int)column + 2 & 1, row + 8 & 7));
        }
    }

    /// Rows of equal stones, each row shifted against the last. Returns the distance to the nearest joint, and the stone's random number.
    static (float Edge, float Luck) Bond(Vector2 p, float size, float width, float height, float shift)
    {
        var row = (int)(p.Y / height);
        var x = (p.X + row * shift * width) % size;
        return (MathF.Min(Edge(x, width), Edge(p.Y, height)), Luck((int)(x / width), row));
    }

    /// The distance to the nearest multiple of a size.
    static float Edge(float at, float size) => at % size is var over ? MathF.Min(over, size - over) : 0;

    static Vector4 Stone(float edge, float tone, float depth = 0.3f, float half = 0.02f) =>
        Grey(tone * (1 - depth * Line(edge, half))) with
        {
            W = 1 - Line(edge, half * 1.6f),
        };

    static Vector4 Grey(float tone) => new(tone, tone, tone, 1);

    /// The strength of a line at a distance: 1 on the line, soft at its sides.
    static float Line(float away, float half) => Math.Clamp(1.5f - MathF.Abs(away) / half, 0, 1);

    static float Luck(int x, int y)
    {
        var h = (uint)(x * 374761393 + y * 668265263 + 1013904223);
        h = (h ^ h >> 13) * 1274126177;
        return ((h ^ h >> 16) & 0xffff) / 65536f;
    }

    /// Soft random shapes, `across` by `along` of them in the pattern.
    static float Cloud(Vector2 p, float size, int across, int along, int seed)
    {
        p *= new Vector2(across, along) / size;
        int x = (int)p.X;
        int y = (int)p.Y;
        float u = p.X - x;
        float v = p.Y - y;
        u = u * u * (3 - 2 * u);
        v = v * v * (3 - 2 * v);
        float At(int dx, int dy) => Luck((x + dx) % across + seed * 257, (y + dy) % along);
        return float.Lerp(float.Lerp(At(0, 0), At(1, 0), u), float.Lerp(At(0, 1), At(1, 1), u), v);
    }
}
