namespace Art.City;

/// Flat pictures for shop windows and the foot of walls, for computers without a graphics card. With a card the shader works out the same
/// things for each pixel.
public static partial class Patterns
{
    const float WindowWidth = 3.6f; // metres; each window shows all of it
    const float WindowHeight = 3.4f;
    const int Places = 3; // for goods, side by side: windows begin with any of them
    const float PlaceWidth = WindowWidth / Places;
    const float Stage = 0.5f; // goods stand so high
    const int Hall = 7;

    static readonly Vector4 Ivory = new(0.96f, 0.90f, 0.76f, 1);
    static readonly Vector4 Brass = new(0.86f, 0.64f, 0.26f, 1);
    static readonly Vector4 Walnut = new(0.36f, 0.22f, 0.16f, 1);
    static readonly Vector4 Fern = new(0.26f, 0.52f, 0.26f, 1);
    static readonly Vector4 Fur = new(0.78f, 0.52f, 0.28f, 1);

    delegate void Ware(ref Brush brush, int place);

    static readonly Ware[] Wares = [Guest, Gown, Cake, Flowers, Lamp, Guest, Toy, Chair];

    /// The windows of two trades, one above the other, in the order of the signs: see Parts.Trades. After them comes the hall of an office.
    static Vector4 Windows(Vector2 p, int lower)
    {
        var up = p.Y / Usual * 2;
        var tone = Window(new(p.X / Usual * WindowWidth, up % 1 * WindowHeight), lower + (int)up);
        return tone * tone;
    }

    static Vector4 Window(Vector2 p, int trade)
    {
        var place = (int)(p.X / PlaceWidth);
        var at = new Vector2(p.X % PlaceWidth - PlaceWidth / 2, p.Y);
        var paper = trade == Hall ? new(0.30f, 0.50f, 0.48f, 1) : Vector4.Lerp(Dye(trade + 2), Ivory, 0.25f) * Grey(0.75f);
        var beam = MathF.Max(2.7f - at.Y, 0);
        var isLit = at.Y < 2.7f && MathF.Abs(at.X) < 0.15f + 0.35f * beam;
        var color =
            at.Y < 1.2f ? Walnut * Grey(MathF.Abs(at.X) < 0.5f && at.Y < 1.1f ? 1.5f : 1.2f)
            : at.Y > 3.1f ? paper * Grey(0.6f)
            : paper * Grey(isLit ? 1.15f - 0.15f * beam : 0.72f);
        var brush = new Brush(at, color);
        brush.Turn(new(0, 2.85f), 0.5f, 0.015f, 0.015f, Walnut);
        brush.Turn(new(0, 2.66f), 0.2f, 0.24f, 0.05f, Brass);
        brush.Ball(new(0, 2.64f), new(0.1f), Ivory * Grey(1.2f));
        if (trade == 0)
            return p.Y < 2.5f ? Shelf(p) : brush.Color;
        if (at.Y < Stage)
            return at.Y > Stage - 0.06f ? Brass : Walnut * Grey(1.15f);
        brush.Move(new(0, Stage));
        Wares[trade](ref brush, place);
        return brush.Color;
    }

    static Vector4 Dye(int number) =>
        (number % 5) switch
        {
            0 => new(0.90f, 0.26f, 0.20f, 1),
            1 => new(0.10f, 0.60f, 0.58f, 1),
            2 => new(0.98f, 0.70f, 0.20f, 1),
            3 => new(0.94f, 0.52f, 0.62f, 1),
            _ => new(0.26f, 0.40f, 0.76f, 1),
        };

    /// Goods on boards. Each three neighbouring places hold the same kind: books, bottles, parcels or jars. Each is in the shade of the
    /// board above.
    static Vector4 Shelf(Vector2 p)
    {
        const float width = WindowWidth / 9;
        const float height = 0.5f;
        int column = (int)(p.X / width);
        int row = (int)(p.Y / height);
        float x = p.X / width - column;
        float y = p.Y / height - row;
        float kind = Luck(column / 3 % 3 + 5, row);
        var many =
            kind < 0.35f ? 5
            : kind < 0.6f ? 3
            : kind < 0.85f ? 2
            : 1;
        var one = Luck(column * many + (int)(x * many), row + 40);
        var dye = kind < 0.35f || kind > 0.6f ? one : kind * 37 % 1;
        var aside = MathF.Abs(x * many % 1 - 0.5f);
        Vector4 back = new Vector4(0.62f, 0.40f, 0.23f, 1) * Grey(1 - 0.5f * y);
        Vector4 paper = new(0.95f, 0.85f, 0.66f, 1);
        Vector4 board = new(0.72f, 0.47f, 0.28f, 1);
        var hue =
            dye < 0.2f ? new Vector4(0.86f, 0.22f, 0.15f, 1)
            : dye < 0.42f ? new(0.07f, 0.46f, 0.44f, 1)
            : dye < 0.62f ? new(0.97f, 0.58f, 0.14f, 1)
            : dye < 0.78f ? new(0.93f, 0.82f, 0.62f, 1)
            : new(0.18f, 0.27f, 0.54f, 1);
        if (y < 0.08f)
            return board;
        y -= 0.08f;
        var (tall, wide, isLabel) = kind switch
        {
            < 0.35f => (0.5f + 0.28f * one, 0.44f, MathF.Abs(y - 0.34f) < 0.035f),
            < 0.6f => (0.74f, y < 0.42f ? 0.34f : 0.13f, MathF.Abs(y - 0.2f) < 0.1f),
            < 0.85f => (0.34f + 0.3f * one, 0.42f, aside < 0.06f || MathF.Abs(y - 0.2f) < 0.03f),
            _ => (0.5f, 0.4f, y is > 0.12f and < 0.3f || y > 0.43f),
        };
        if (y > tall || aside > wide || one * 23 % 1 > 0.92f)
            return back;
        return (isLabel ? paper : hue) * Grey(1.12f - 0.8f * aside * aside - 0.3f * y);
    }

    static void Gown(ref Brush brush, int place)
    {
        var hue = Dye(place);
        brush.Turn(default, 0.5f, 0.03f, 0.03f, Walnut);
        brush.Turn(new(0, 0.3f), 0.7f, 0.36f, 0.12f, hue);
        brush.Turn(new(0, 0.98f), 0.4f, 0.12f, 0.19f, hue * Grey(1.08f));
        brush.Turn(new(0, 0.95f), 0.07f, 0.13f, 0.13f, Dye(place + 2));
        brush.Turn(new(0, 1.36f), 0.14f, 0.05f, 0.04f, Ivory);
        brush.Ball(new(0, 1.58f), new(0.1f, 0.12f), Ivory);
        brush.Ball(new(0, 1.66f), new(0.26f, 0.04f), Dye(place + 2));
        brush.Turn(new(0, 1.66f), 0.14f, 0.12f, 0.1f, Dye(place + 2));
    }

    static void Cake(ref Brush brush, int place)
    {
        var foot = 0.25f + 0.2f * place;
        brush.Turn(default, foot, 0.14f, 0.04f, Brass);
        brush.Ball(new(0, foot), new(0.42f, 0.04f), Ivory);
        for (var tier = 0; tier < 3; tier++)
        {
            var low = foot + 0.22f * tier;
            var wide = 0.34f - 0.09f * tier;
            brush.Turn(new(0, low), 0.22f, wide, wide, Dye(place + 2));
            brush.Turn(new(0, low + 0.14f), 0.08f, wide, wide, Ivory);
        }
        brush.Ball(new(0, foot + 0.7f), new(0.06f), Dye(0));
    }

    static void Flowers(ref Brush brush, int place)
    {
        var top = 0.3f + 0.25f * (place * 2 % Places);
        brush.Turn(default, top - 0.2f, 0.26f, 0.26f, Walnut * Grey(1.7f));
        brush.Ball(new(0, top + 0.42f), new(0.46f, 0.42f), Fern);
        for (var i = 0; i < 11; i++)
            brush.Ball(
                new(0.36f * MathF.Sin(i * 2.4f) * (i % 3 + 1) / 3, top + 0.48f + 0.3f * MathF.Cos(i * 2.4f)),
                new(0.09f),
                Dye(place * 3)
            );
        brush.Turn(new(0, top - 0.22f), 0.34f, 0.13f, 0.2f, Ivory);
    }

    static void Lamp(ref Brush brush, int place)
    {
        var top = 0.6f + 0.35f * (place * 2 % Places);
        brush.Turn(default, top, 0.03f, 0.02f, Brass);
        brush.Ball(new(0, 0.22f), new(0.17f, 0.22f), Dye(place + 1));
        brush.Turn(new(0, top), 0.42f, 0.38f, 0.18f, Vector4.Lerp(Dye(place + 2), Ivory, 0.5f) * Grey(1.25f));
    }

    static void Toy(ref Brush brush, int place)
    {
        if (place == 1)
        {
            for (var i = 0; i < 6; i++)
            {
                var row =
                    i < 3 ? 0
                    : i < 5 ? 1
                    : 2;
                var middle =
                    (
                        i < 3 ? i - 1
                        : i < 5 ? i - 3.5f
                        : 0
                    ) * 0.28f;
                brush.Turn(new(middle, row * 0.28f), 0.27f, 0.135f, 0.135f, Dye(i * 2));
                brush.Ball(new(middle, row * 0.28f + 0.14f), new(0.06f), Ivory);
            }
        }
        else
        {
            brush.Both(new(0.26f, 0.42f), new(0.09f, 0.15f), Fur * Grey(0.9f));
            brush.Ball(new(0, 0.32f), new(0.27f, 0.32f), Fur);
            brush.Both(new(0.2f, 0.1f), new(0.12f), Ivory * Grey(0.85f));
            brush.Both(new(0.17f, 0.93f), new(0.08f), Fur * Grey(0.8f));
            brush.Ball(new(0, 0.77f), new(0.21f, 0.19f), Fur);
            brush.Ball(new(0, 0.7f), new(0.09f, 0.07f), Ivory);
            brush.Both(new(0.08f, 0.82f), new(0.03f), Grey(0.1f));
            brush.Both(new(0.07f, 0.56f), new(0.08f, 0.05f), Dye(place));
        }
        brush.Turn(new(0.4f, 0), 1.4f, 0.01f, 0.01f, Ivory);
        brush.Ball(new(0.4f, 1.55f), new(0.18f, 0.23f), Dye(place + 3));
    }

    /// Somebody at a small table, or the table alone.
    static void Guest(ref Brush brush, int place)
    {
        if (place != 1)
        {
            var hair = Walnut * Grey(0.7f + 0.5f * place);
            brush.Turn(new(-0.26f, 0), 0.62f, 0.13f, 0.2f, Dye(place + 4));
            brush.Ball(new(-0.26f, 0.62f), new(0.22f, 0.08f), Dye(place + 4));
            brush.Ball(new(-0.26f, 0.87f), new(0.13f, 0.15f), hair);
            brush.Ball(new(-0.24f, 0.83f), new(0.1f, 0.12f), place == 0 ? new(0.95f, 0.74f, 0.58f, 1) : new(0.56f, 0.36f, 0.25f, 1));
        }
        brush.Turn(new(0.12f, 0), 0.2f, 0.05f, 0.03f, Walnut * Grey(0.7f));
        brush.Turn(new(0.12f, 0.12f), 0.26f, 0.4f, 0.34f, Vector4.Lerp(Ivory, Dye(place), 0.35f));
        brush.Ball(new(0.24f, 0.46f), new(0.11f, 0.09f), Dye(place + 2));
        brush.Turn(new(0, 0.38f), 0.1f, 0.035f, 0.05f, Ivory);
    }

    /// A column, an armchair or a palm.
    static void Chair(ref Brush brush, int place)
    {
        if (place == 0)
        {
            brush.Turn(new(0, -Stage), 9, 0.24f, 0.24f, Ivory);
            brush.Turn(new(0, 0.55f), 0.08f, 0.26f, 0.26f, Brass);
        }
        else if (place == 1)
        {
            brush.Ball(new(0, 0.5f), new(0.4f, 0.42f), Dye(0) * Grey(0.8f));
            brush.Turn(default, 0.32f, 0.42f, 0.42f, Dye(0));
            brush.Both(new(0.4f, 0.26f), new(0.11f, 0.26f), Dye(0) * Grey(0.92f));
        }
        else
        {
            for (var i = -2; i <= 2; i++)
                brush.Ball(new(0.16f * i, 1.1f - 0.07f * i * i), new(0.09f, 0.5f), Fern * Grey(1 + 0.1f * i));
            brush.Turn(default, 0.6f, 0.18f, 0.28f, Ivory);
        }
    }

    /// Details at the foot of a wall, as wide as two of its bays: a plinth, pilasters with a bill on one of them, and ivy.
    static Vector4 Foot(Vector2 p)
    {
        const float bay = Usual / 2;
        const float plinth = 0.95f;
        var aside = MathF.Abs((p.X + bay / 2) % bay - bay / 2);
        var isPier = aside < 0.3f;
        var tone = Plaster(p, Usual) * (isPier ? new Vector4(1.1f, 1.06f, 0.96f, 1) : Grey(0.72f + 0.28f * Patch(aside, 0.42f, 0.3f)));
        if (isPier)
            tone *= Grey(1 - 0.3f * Line(p.Y % 0.55f, 0.03f));
        if (p.Y < plinth)
            tone = new Vector4(0.36f, 0.42f, 0.47f, 1) * Grey(isPier ? 1.15f : 0.95f);
        tone = Vector4.Lerp(tone, new(1.22f, 1.16f, 1.02f, 1), Line(p.Y - plinth, 0.07f));
        Vector2 bill = new(p.X - bay, p.Y - 1.85f);
        if (MathF.Abs(bill.X) < 0.26f && MathF.Abs(bill.Y) < 0.5f)
            tone =
                MathF.Abs(bill.X) > 0.22f || MathF.Abs(bill.Y) > 0.46f ? Ivory * Grey(1.2f)
                : (bill - new Vector2(0.04f, 0.16f)).Length() < 0.15f ? Ivory * Grey(1.2f)
                : bill.Y < -0.1f + 0.1f * (int)((bill.X + 1) * 9 % 3) ? new(0.15f, 0.18f, 0.30f, 1)
                : Dye(0);
        // Ivy, leaf by leaf, up to its height at this place.
        var tall = 3.6f * MathF.Sin((p.X / Usual - 0.56f) * MathF.PI / 0.36f);
        var leaf = Cloud(p, Usual, 34, 34, 60);
        if (p.X / Usual is > 0.56f and < 0.92f && p.Y < tall - 0.9f * Billow(p, Usual, 12, 61))
            tone = Vector4.Lerp(new(0.10f, 0.26f, 0.12f, 1), new(0.36f, 0.62f, 0.20f, 1), leaf);
        return tone;
    }

    /// Paints shapes over a place's colour. Lengths are in metres relative to the brush's origin.
    struct Brush(Vector2 at, Vector4 color)
    {
        Vector2 _at = at;

        public Vector4 Color { get; private set; } = color;

        public void Move(Vector2 to) => _at -= to;

        /// A round shape like a pot that stands on `foot`, with half widths below and above.
        public void Turn(Vector2 foot, float height, float below, float above, Vector4 hue)
        {
            var up = (_at.Y - foot.Y) / height;
            var aside = (_at.X - foot.X) / float.Lerp(below, above, up);
            if (up is > 0 and < 1 && MathF.Abs(aside) < 1)
                Color = hue * Grey(0.95f - 0.16f * aside - 0.2f * aside * aside + 0.1f * up);
        }

        public void Ball(Vector2 middle, Vector2 radius, Vector4 hue)
        {
            var from = (_at - middle) / radius;
            if (from.LengthSquared() < 1)
                Color = hue * Grey(1 - 0.12f * from.X + 0.18f * from.Y - 0.2f * from.LengthSquared());
        }

        /// One on each side.
        public void Both(Vector2 middle, Vector2 radius, Vector4 hue)
        {
            Ball(middle, radius, hue);
            Ball(middle with { X = -middle.X }, radius, hue);
        }
    }
}
