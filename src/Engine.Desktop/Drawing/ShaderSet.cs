namespace Engine.Desktop.Drawing;

/// All shader programs, each made when first asked for.
internal sealed class ShaderSet
{
    private readonly Dictionary<(string Vertex, string Fragment, string Definitions, string More), ShaderProgram> _programs = [];

    /// The program of two files. Definitions come in two parts, so that nobody has to join them for every draw.
    public ShaderProgram Get(string vertex, string fragment, string definitions = "", string more = "")
    {
        if (_programs.TryGetValue((vertex, fragment, definitions, more), out var known))
            return known;
        return _programs[(vertex, fragment, definitions, more)] = new(
            vertex,
            fragment,
            $"{definitions} {more}".Split(' ', StringSplitOptions.RemoveEmptyEntries)
        );
    }
}
