namespace Art.City;

/// Colour and surface of a face.
public readonly record struct Paint(uint Rgba, Kind Kind = Kind.Plain, byte Seed = 0, byte CellWidth = 0, byte CellHeight = 0)
{
    const float CellUnit = 0.05f; // metres
    const float LightUnit = 0.1f;

    public static Paint Hex(string rrggbb, Kind kind = Kind.Plain)
    {
        var v = Convert.ToUInt32(rrggbb, 16);
        return new Paint((v >> 16 & 255) | (v & 0xff00) | (v & 255) << 16, kind);
    }

    public static Paint Light(string rrggbb, float strength) =>
        Hex(rrggbb, Kind.Glow) with
        {
            CellWidth = (byte)Math.Min(strength / LightUnit, 255),
        };

    /// The paint whose colour is given by each placed copy.
    public Paint Tinted => this with { Rgba = Rgba | 0xff000000 };

    /// The same paint for a flat part on another surface, as its first, second or a later layer. Without layers the surfaces would flicker
    /// from a distance.
    public Paint On(byte layer = 1) => this with { Seed = layer };

    /// Adds a pattern. Only for plain paint, ground and leaves.
    public Paint Laid(Pattern pattern) => this with { CellWidth = (byte)pattern };

    /// Walls of large stones.
    public Paint Masonry => As(Kind.Cobble).Laid(City.Pattern.Ashlar);

    /// Walls of large plates.
    public Paint Panelled => As(Kind.Cobble).Laid(City.Pattern.Slabs);

    /// The same colour on another kind of surface, with that kind's own pattern.
    public Paint As(Kind kind) => this with { Kind = kind, CellWidth = 0 };

    public Paint Window(Kind style, float cellWidth, float cellHeight, byte seed) =>
        new(Rgba, style, seed, (byte)Math.Clamp(cellWidth / CellUnit, 1, 255), (byte)Math.Clamp(cellHeight / CellUnit, 1, 255));

    public Paint Shade(float factor) => Mix(factor < 1 ? new Paint(0) : new Paint(0xffffff), Math.Abs(1 - factor));

    public Paint Mix(Paint other, float share)
    {
        var result = Rgba & 0xff000000;
        for (var shift = 0; shift < 24; shift += 8)
        {
            float a = Rgba >> shift & 255;
            float b = other.Rgba >> shift & 255;
            result |= (uint)Math.Clamp(a + (b - a) * share, 0, 255) << shift;
        }
        return this with { Rgba = result };
    }

    public bool IsGround => Kind is >= Kind.Asphalt and <= Kind.RoofTiles;

    /// Whether it can have a pattern. Places on its faces are then given in metres.
    public bool IsLaid => IsGround || Kind is Kind.Plain or Kind.Leaf;

    /// The number of its pattern.
    public byte Pattern => IsLaid && CellWidth > 0 ? CellWidth : (byte)Patterns.UsualFor(Kind);

    public uint Surface => (uint)((byte)Kind | Seed << 8 | (IsGround ? Pattern : CellWidth) << 16 | CellHeight << 24);
}
