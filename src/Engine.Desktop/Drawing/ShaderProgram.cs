using System.Collections.Concurrent;
using System.Reflection;
using System.Text;
using System.Text.RegularExpressions;

namespace Engine.Desktop.Drawing;

/// A shader program made from embedded files. `#include "name"` works, and the kinds of scenery are defined as constants.
internal sealed unsafe partial class ShaderProgram
{
    /// The definition for a program whose few triangles cover much of the picture: see `HandOn`.
    public const string Wide = "WIDE";

    /// If set, the text of each program is written into this folder, to be checked with `glslangValidator`. Null in play.
    public static string? Folder { get; set; }

    private static readonly string Head =
        "#version 330\n"
        + string.Concat(Enum.GetNames<SceneryKind>().Select(kind => $"const int {kind} = {(int)Enum.Parse<SceneryKind>(kind)};\n"));

    /// Embedded files with all their includes, read once for the many programs that share them.
    private static readonly ConcurrentDictionary<string, string> Texts = [];

    private readonly uint _id = Gl.CreateProgram();
    private readonly Dictionary<string, int> _places = [];
    private Dictionary<NameId, (string Name, uint Type)>? _inputs;
    private bool _isWide;

    /// The definitions are names that the files check with #ifdef.
    public ShaderProgram(string vertex, string fragment, params string[] definitions) =>
        DriverMemory.Spread(() => Link(vertex, fragment, definitions));

    private void Link(string vertex, string fragment, string[] definitions)
    {
        var head = Head + string.Concat(definitions.Select(name => $"#define {name}\n"));
        var corners = Read(vertex);
        var pixels = Read(fragment);
        _isWide = Gl.IsSoftware && definitions.Contains(Wide);
        Write(vertex, fragment, definitions, head + corners, head + pixels);
        if (_isWide)
        {
            HandOn(ref corners, ref pixels);
            Write(vertex, fragment, [.. definitions, "HANDED"], head + corners, head + pixels);
        }
        var parts = (Compile(GlName.VertexShader, vertex, head + corners), Compile(GlName.FragmentShader, fragment, head + pixels));
        Gl.AttachShader(_id, parts.Item1);
        Gl.AttachShader(_id, parts.Item2);
        Gl.LinkProgram(_id);
        int linked;
        Gl.GetProgramiv(_id, GlName.LinkStatus, &linked);
        if (linked == 0)
            throw new InvalidOperationException($"{vertex} and {fragment} do not fit together: {Log(Gl.GetProgramInfoLog, _id)}");
        Forget(parts.Item1);
        Forget(parts.Item2);
    }

    private static void Write(string vertex, string fragment, string[] definitions, string corners, string pixels)
    {
        if (Folder is null)
            return;
        string[] parts = [Path.GetFileNameWithoutExtension(vertex), Path.GetFileNameWithoutExtension(fragment), .. definitions];
        var name = Path.Combine(Folder, string.Join('-', parts));
        File.WriteAllText(name + ".vert", corners);
        File.WriteAllText(name + ".frag", pixels);
    }

    /// Removes a part that the linked program no longer needs. While it is attached, the driver keeps it with all its text.
    private void Forget(uint part)
    {
        Gl.DetachShader(_id, part);
        Gl.DeleteShader(part);
    }

    /// Whether a definition has any effect in a file.
    public static bool Heeds(string file, string definition) => definition == Wide || Read(file).Contains(definition);

    /// How often programs have been switched so far.
    public static int Uses { get; private set; }

    public void Use()
    {
        Uses++;
        Gl.UseProgram(_id);
        DriverQueue.Use(_isWide);
    }

    public void Set(string name, float value) => Gl.Uniform1f(Find(name), value);

    public void Set(string name, int value) => Gl.Uniform1i(Find(name), value);

    public void Set(string name, Vector2 value) => Gl.Uniform2f(Find(name), value.X, value.Y);

    public void Set(string name, Vector3 value) => Gl.Uniform3f(Find(name), value.X, value.Y, value.Z);

    public void Set(string name, Vector4 value) => Gl.Uniform4fv(Find(name), 1, (float*)&value);

    public void Set(string name, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* first = values)
            Gl.Uniform4fv(Find(name), values.Length, (float*)first);
    }

    /// Sets a matrix. Here rows are multiplied with the matrix, in the shader the matrix with columns: the numbers are the same, in the
    /// same order.
    public void Set(string name, in Matrix4x4 value)
    {
        fixed (Matrix4x4* first = &value)
            Gl.UniformMatrix4fv(Find(name), 1, 0, (float*)first);
    }

    public void SetTexture(string name, int slot, uint texture, uint kind = GlName.Texture2D)
    {
        Gl.ActiveTexture(GlName.Texture0 + (uint)slot);
        Gl.BindTexture(kind, texture);
        Set(name, slot);
    }

    /// Sets all values that the program has by name. Textures use the slots from `firstSlot` on.
    public void Set(ShaderValues values, TextureStore textures, int firstSlot)
    {
        _inputs ??= ReadInputs();
        foreach (ref readonly var value in values.All)
        {
            if (!_inputs.TryGetValue(value.Name, out var input))
                continue;
            if (value.Texture is { } texture)
                SetTexture(input.Name, firstSlot++, textures.Find(texture));
            else if (input.Type == GlName.Float)
                Set(input.Name, value.Number.X);
            else if (input.Type == GlName.FloatTwo)
                Set(input.Name, new Vector2(value.Number.X, value.Number.Y));
            else if (input.Type == GlName.FloatThree)
                Set(input.Name, new Vector3(value.Number.X, value.Number.Y, value.Number.Z));
            else if (input.Type == GlName.FloatFour)
                Set(input.Name, value.Number);
        }
    }

    private Dictionary<NameId, (string Name, uint Type)> ReadInputs()
    {
        var inputs = new Dictionary<NameId, (string, uint)>();
        var text = stackalloc byte[256];
        int count;
        int length;
        int size;
        uint type;
        Gl.GetProgramiv(_id, GlName.ActiveUniforms, &count);
        for (var i = 0; i < count; i++)
        {
            Gl.GetActiveUniform(_id, (uint)i, 256, &length, &size, &type, text);
            var name = Encoding.ASCII.GetString(text, length);
            inputs[name] = (name, type);
        }
        return inputs;
    }

    private int Find(string name)
    {
        if (_places.TryGetValue(name, out var place))
            return place;
        fixed (byte* text = Encoding.ASCII.GetBytes(name + '\0'))
            place = Gl.GetUniformLocation(_id, text);
        return _places[name] = place;
    }

    /// Passes uniform values through the vertex shader. When Mesa draws with the processor, each pixel looks up every number of a uniform
    /// again, which is half the work of a long shader. Values from the corners are available at once, but each triangle costs more.
    private static void HandOn(ref string corners, ref string pixels)
    {
        var declared = new StringBuilder();
        var given = new StringBuilder();
        foreach (Match value in SingleValue().Matches(pixels))
        {
            var (type, name) = (value.Groups[1].Value, value.Groups[2].Value);
            if (!corners.Contains($"uniform {type} {name};"))
                declared.Append($"uniform {type} {name};\n");
            declared.Append($"flat out {type} {name}_;\n");
            given.Append($"    {name}_ = {name};\n");
        }
        pixels = SingleValue().Replace(pixels, "flat in $1 $2_;\n#define $2 $2_\n");
        corners = declared + corners.Replace("void main()\n{\n", "void main()\n{\n" + given);
    }

    [GeneratedRegex(@"^uniform (float|int|vec2|vec3|vec4|mat4) (\w+);", RegexOptions.Multiline)]
    private static partial Regex SingleValue();

    private static uint Compile(uint kind, string file, string text)
    {
        var shader = Gl.CreateShader(kind);
        fixed (byte* first = Encoding.ASCII.GetBytes(text + '\0'))
        {
            var source = first;
            Gl.ShaderSource(shader, 1, &source, null);
        }
        Gl.CompileShader(shader);
        int compiled;
        Gl.GetShaderiv(shader, GlName.CompileStatus, &compiled);
        return compiled != 0 ? shader : throw new InvalidOperationException($"{file} does not compile: {Log(Gl.GetShaderInfoLog, shader)}");
    }

    private static string Log(delegate* unmanaged<uint, int, int*, byte*, void> read, uint id)
    {
        var text = new byte[4096];
        int length;
        fixed (byte* first = text)
            read(id, text.Length, &length, first);
        return Encoding.UTF8.GetString(text, 0, length);
    }

    private static string Expand(string source)
    {
        const string include = "#include \"";
        while (source.IndexOf(include, StringComparison.Ordinal) is var start and >= 0)
        {
            var end = source.IndexOf('"', start + include.Length);
            source = source[..start] + Read(source[(start + include.Length)..end]) + source[(end + 1)..];
        }
        return source;
    }

    private static string Read(string name) => Texts.GetOrAdd(name, static name => Expand(Open(name)));

    private static string Open(string name)
    {
        using var stream =
            Assembly.GetExecutingAssembly().GetManifestResourceStream(name)
            ?? throw new FileNotFoundException($"There is no shader file {name}.");
        using var reader = new StreamReader(stream, Encoding.ASCII);
        return reader.ReadToEnd();
    }
}
