namespace Engine.Desktop.Drawing;

/// One way of drawing all items: which shaders, and what they are told. Each program is told once.
internal sealed class DrawPass(
    ShaderSet shaders,
    string fragment,
    string definitions,
    in Frustum frustum,
    Layers sees,
    Action<ShaderProgram> tell
)
{
    private readonly List<ShaderProgram> _told = [];

    public readonly Frustum Frustum = frustum;
    public readonly Layers Sees = sees;
    public bool OnlyFigures { get; init; }
    public bool OnlyShadows { get; init; }

    /// If given, who stands before the hero or at the lens is left out.
    public SightLine? Way { get; init; }

    /// If given, what houses hide is left out.
    public Sight? Sight { get; init; }

    /// If given, whatever casts a shadow that nobody sees is left out.
    public ShadowReach? Reach { get; init; }

    public ShaderProgram Use(ItemLook look, bool hasSkin)
    {
        var kind = look switch
        {
            ItemLook.Figure => hasSkin ? "FIGURE SKIN" : "FIGURE",
            ItemLook.Unlit or ItemLook.Glow => hasSkin ? "UNLIT SKIN" : "UNLIT",
            ItemLook.Rim => hasSkin ? "RIM SKIN" : "RIM",
            _ => hasSkin ? "SKIN" : "",
        };
        var program = shaders.Get("mesh.vert", fragment, definitions, kind);
        program.Use();
        if (_told.Contains(program))
            return program;
        _told.Add(program);
        tell(program);
        return program;
    }
}
