namespace Engine.Desktop.Drawing;

/// One way of drawing all items: its shaders, and the values for them. The values are set once for each program.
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

    /// If set, figures that hide the hero or are right before the camera are left out.
    public SightLine? Way { get; init; }

    /// If set, things hidden by houses are left out.
    public Sight? Sight { get; init; }

    /// If set, things whose shadow is out of sight are left out.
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
