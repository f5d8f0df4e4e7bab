namespace Engine.Desktop.Drawing;

/// All shader programs, each made when first asked for.
internal sealed class ShaderSet
{
    private readonly Dictionary<(string Vertex, string Fragment, string Definitions), ShaderProgram> _programs = [];

    public ShaderProgram Get(string vertex, string fragment, string definitions = "")
    {
        if (_programs.TryGetValue((vertex, fragment, definitions), out var known)) return known;
        return _programs[(vertex, fragment, definitions)] = new(vertex, fragment, definitions.Split(' ', StringSplitOptions.RemoveEmptyEntries));
    }
}
