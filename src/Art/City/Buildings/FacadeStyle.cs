namespace Art.City;

/// The parameters with which the shader draws one bay of a wall. Shares are of the bay's width or the storey's height, lengths are in
/// metres.
public sealed record FacadeStyle(Kind Kind)
{
    public Vector2 Opening { get; init; } = new(0.5f, 0.55f); // share
    public float Middle { get; init; } = 0.52f; // share
    public float Depth { get; init; } = 0.22f;
    public Vector2 Panes { get; init; } = new(1, 2);
    public float Bar { get; init; } = 0.07f;
    public bool RoundTop { get; init; }
    public string FrameColor { get; init; } = "E9E2D2";
    public float Sill { get; init; }
    public string GlassColor { get; init; } = "2B3D52";
    public float Mirror { get; init; } = 0.7f;
    public float Blinds { get; init; } = 0.35f;
    public float Lit { get; init; } = 1;
    public bool Shutters { get; init; }
    public bool Office { get; init; } // offices have cool light, and whole floors are alike

    public static readonly FacadeStyle[] All =
    [
        new(Kind.Sash)
        {
            Opening = new(0.44f, 0.56f),
            Sill = 0.16f,
            Blinds = 0.45f,
        },
        new(Kind.Curtain)
        {
            Opening = new(0.96f, 0.82f),
            Middle = 0.55f,
            Depth = 0.06f,
            Panes = new(2, 1),
            Bar = 0.05f,
            FrameColor = "B9CBD6",
            GlassColor = "2C5876",
            Mirror = 1,
            Blinds = 0.1f,
            Lit = 0.8f,
            Office = true,
        },
        new(Kind.Ribbon)
        {
            Opening = new(1, 0.46f),
            Middle = 0.55f,
            Depth = 0.35f,
            Panes = new(2, 1),
            Bar = 0.06f,
            FrameColor = "4A545C",
            GlassColor = "274256",
            Mirror = 0.9f,
            Blinds = 0.25f,
            Office = true,
        },
        new(Kind.Pier)
        {
            Opening = new(0.5f, 0.74f),
            Depth = 0.3f,
            Panes = new(2, 2),
            Bar = 0.05f,
            FrameColor = "3B4A55",
            GlassColor = "26394A",
            Mirror = 0.8f,
            Blinds = 0.3f,
            Office = true,
        },
        new(Kind.Stone)
        {
            Opening = new(0.52f, 0.62f),
            Depth = 0.32f,
            Panes = new(2, 2),
            FrameColor = "55636B",
            Sill = 0.14f,
            Blinds = 0.3f,
            Office = true,
        },
        new(Kind.Shutter)
        {
            Opening = new(0.32f, 0.62f),
            Middle = 0.46f,
            Panes = new(2, 3),
            Bar = 0.05f,
            FrameColor = "FFFFFF",
            Sill = 0.12f,
            Shutters = true,
            Blinds = 0.2f,
        },
        new(Kind.Shop)
        {
            Opening = new(0.88f, 0.74f),
            Middle = 0.46f,
            Depth = 0.25f,
            Panes = new(2, 1),
            Bar = 0.08f,
            FrameColor = "26343A",
            GlassColor = "33454C",
            Mirror = 0.55f,
            Blinds = 0,
            Lit = 2.2f,
        },
        new(Kind.Arch)
        {
            Opening = new(0.42f, 0.62f),
            Depth = 0.3f,
            Panes = new(2, 3),
            Bar = 0.05f,
            RoundTop = true,
            Blinds = 0.2f,
        },
        new(Kind.Lattice)
        {
            Opening = new(0.6f, 0.56f),
            Panes = new(4, 4),
            Bar = 0.055f,
            FrameColor = "1F5B4C",
            GlassColor = "4B3A2C",
            Mirror = 0.3f,
            Blinds = 0.2f,
            Lit = 1.3f,
        },
        new(Kind.Leaded)
        {
            Opening = new(0.46f, 0.55f),
            Depth = 0.16f,
            Panes = new(3, 4),
            Bar = 0.045f,
            FrameColor = "3A2B2B",
            GlassColor = "3B3E58",
            Mirror = 0.5f,
            Blinds = 0.1f,
            Lit = 1.4f,
        },
        new(Kind.Slit)
        {
            Opening = new(0.24f, 0.42f),
            Middle = 0.6f,
            Depth = 0.45f,
            Panes = new(1, 1),
            Bar = 0.05f,
            FrameColor = "2D7F7B",
            GlassColor = "3A2D27",
            Mirror = 0.15f,
            Blinds = 0.3f,
        },
        new(Kind.Lobby)
        {
            Opening = new(0.94f, 0.86f),
            Middle = 0.47f,
            Depth = 0.2f,
            Panes = new(2, 2),
            Bar = 0.07f,
            FrameColor = "D9DEDC",
            GlassColor = "3A5666",
            Mirror = 0.8f,
            Blinds = 0,
            Lit = 2.2f,
        },
        new(Kind.Blank) { Opening = Vector2.Zero, Middle = 0.5f },
    ];

    /// The table for the shader: five rows for each style.
    public static Vector4[] Table()
    {
        var rows = new Vector4[All.Length * 5];
        foreach (var style in All)
        {
            var row = (style.Kind - Kind.FirstFacade) * 5;
            rows[row] = new Vector4(style.Opening, style.Middle, style.Depth);
            rows[row + 1] = new Vector4(style.Panes, style.Bar, style.RoundTop ? 1 : 0);
            rows[row + 2] = new Vector4(Linear(style.FrameColor), style.Sill);
            rows[row + 3] = new Vector4(Linear(style.GlassColor), style.Mirror);
            rows[row + 4] = new Vector4(style.Blinds, style.Lit, style.Shutters ? 1 : 0, style.Office ? 1 : 0);
        }
        return rows;
    }

    static Vector3 Linear(string hex)
    {
        var rgba = Paint.Hex(hex).Rgba;
        var c = new Vector3(rgba & 255, rgba >> 8 & 255, rgba >> 16 & 255) / 255;
        return c * c;
    }
}
