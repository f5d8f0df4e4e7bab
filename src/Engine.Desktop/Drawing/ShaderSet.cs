namespace Engine.Desktop.Drawing;

/// All shader programs, each made on first use.
internal sealed class ShaderSet
{
    private readonly Dictionary<(string Vertex, string Fragment, string Definitions, string More), ShaderProgram> _asked = [];
    private readonly Dictionary<(string Vertex, string Fragment, string Definitions), ShaderProgram> _programs = [];

    /// The program of two files. The definitions are passed in two parts, so that they need not be joined for every draw.
    public ShaderProgram Get(string vertex, string fragment, string definitions = "", string more = "")
    {
        if (_asked.TryGetValue((vertex, fragment, definitions, more), out var program))
            return program;
        // Definitions that neither file uses are dropped, so that they don't make another program: without a graphics card each takes up to
        // 3 MB.
        string[] heeded =
        [
            .. $"{definitions} {more}"
                .Split(' ', StringSplitOptions.RemoveEmptyEntries)
                .Where(name => ShaderProgram.Heeds(vertex, name) || ShaderProgram.Heeds(fragment, name)),
        ];
        var key = (vertex, fragment, string.Join(' ', heeded));
        if (!_programs.TryGetValue(key, out program))
            _programs[key] = program = new(vertex, fragment, heeded);
        return _asked[(vertex, fragment, definitions, more)] = program;
    }
}
