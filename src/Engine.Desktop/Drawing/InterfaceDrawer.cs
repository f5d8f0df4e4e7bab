using System.Runtime.InteropServices;
using Engine.UI;

namespace Engine.Desktop.Drawing;

/// Draws canvases with one shader: letters, shapes and pictures in as few calls as textures and masks allow.
internal sealed unsafe class InterfaceDrawer
{
    private const int MostQuads = 16384;

    /// The shaders that materials of the interface use. They are prepared in advance like the others.
    private static readonly string[] Materials = ["water"];

    // One shader for everything, and two short ones for letters and simple shapes, which are most of an interface. On a processor every
    // line of a shader costs time, even if it is not needed.
    private readonly ShaderProgram _any = new("interface.vert", "interface.frag");
    private readonly ShaderProgram _letter = new("interface.vert", "interface.frag", "LETTER");
    private readonly ShaderProgram _shape = new("interface.vert", "interface.frag", "SHAPE");
    private readonly uint _array = Gl.New(Gl.GenVertexArrays);
    private readonly uint _corners = Gl.New(Gl.GenBuffers);
    private readonly DrawKit _kit;
    private readonly HashSet<string> _broken = [];
    private readonly List<Part> _parts = [];
    private FieldSheet? _sheet;
    private uint _letters;

    /// Corners that one call can draw. The drawing is limited to `Seen`, in pixels.
    private readonly record struct Part(
        ShaderProgram Program,
        Matrix4x4 ToClip,
        UiClip Clip,
        Rect? Seen,
        Texture? Picture,
        Material? Material,
        int First,
        int Count
    );

    public InterfaceDrawer(DrawKit kit)
    {
        _kit = kit;
        Gl.BindVertexArray(_array);
        Gl.BindBuffer(GlName.ArrayBuffer, _corners);
        Attribute(0, 2, GlName.Float, 0);
        Attribute(1, 4, GlName.Float, 8);
        Attribute(2, 4, GlName.Float, 24);
        Attribute(3, 4, GlName.Float, 40);
        Attribute(4, 4, GlName.Byte, 56);
        Attribute(5, 4, GlName.Byte, 60);
        LoadIndices();
        Gl.BindVertexArray(0);
    }

    /// Copies everything that must be drawn; afterwards the canvases may change. The view is the world's, for boards in the world.
    public void Prepare(IReadOnlyList<UiSheet> sheets, DrawView? view, int width, int height)
    {
        _parts.Clear();
        var total = 0;
        for (var i = 0; i < sheets.Count; i++)
            total += sheets[i].Corners.Length;
        if (total == 0)
            return;
        Gl.BindBuffer(GlName.ArrayBuffer, _corners);
        Gl.BufferData(GlName.ArrayBuffer, total * UiVertex.Size, null, GlName.StreamDraw);
        total = 0;
        for (var i = 0; i < sheets.Count; i++)
        {
            if (sheets[i].Runs.Count == 0 || sheets[i].World is not null && view is null)
                continue;
            var corners = sheets[i].Corners;
            fixed (UiVertex* data = corners)
                Gl.BufferSubData(GlName.ArrayBuffer, total * UiVertex.Size, corners.Length * UiVertex.Size, data);
            Take(sheets[i], view, new(width, height), total);
            total += corners.Length;
        }
        // New pictures are uploaded now. After the world's draw calls they would have to wait until the driver has finished all of those.
        foreach (ref readonly var part in CollectionsMarshal.AsSpan(_parts))
            if (part.Picture is { } picture and not CameraTexture)
                _kit.Textures.Find(picture);
    }

    /// Whether the prepared canvases contain a picture.
    public bool Shows(Texture picture) => _parts.Exists(part => part.Picture == picture);

    /// Draws the prepared canvases onto the bound target.
    public void Draw(DrawCount count)
    {
        if (_parts.Count == 0)
            return;
        Begin();
        foreach (ref readonly var part in CollectionsMarshal.AsSpan(_parts))
        {
            Cut(part.Seen);
            Use(part.Program, part.ToClip, part.Clip, part.Picture is null ? _letters : _kit.Textures.Find(part.Picture));
            if (part.Material is { } material)
                part.Program.Set(material.Values, _kit.Textures, 2);
            for (var first = 0; first < part.Count; first += MostQuads * 4)
                Gl.DrawElementsBaseVertex(
                    GlName.Triangles,
                    Math.Min(part.Count - first, MostQuads * 4) / 4 * 6,
                    GlName.Short,
                    0,
                    part.First + first
                );
            count.Add(part.Count / 2);
        }
        End();
    }

    /// Draws an empty quad with each shader, so that the driver compiles them.
    public void WarmUp(Texture? picture)
    {
        var letters = stackalloc Half[12];
        var corners = stackalloc UiVertex[4];
        new Span<UiVertex>(corners, 4).Clear();
        var own = _letters;
        _letters = Textures.Load(letters, 4, 3, GlName.R16F);
        Begin();
        Gl.BufferData(GlName.ArrayBuffer, 4 * UiVertex.Size, corners, GlName.StreamDraw);
        foreach (var program in (ReadOnlySpan<ShaderProgram>)[_letter, _shape, _any, .. Materials.Select(ProgramOf)])
        {
            Use(program, Matrix4x4.Identity, UiClip.None, picture is null ? _letters : _kit.Textures.Find(picture));
            Gl.DrawElementsBaseVertex(GlName.Triangles, 6, GlName.Short, 0, 0);
        }
        End();
        Gl.Delete(Gl.DeleteTextures, _letters);
        _letters = own;
    }

    private void Begin()
    {
        Gl.Enable(GlName.Blend);
        Gl.BlendFunc(GlName.One, GlName.OneMinusSourceAlpha);
        Gl.Disable(GlName.CullFace);
        Gl.Disable(GlName.DepthTest);
        Gl.BindVertexArray(_array);
        Gl.BindBuffer(GlName.ArrayBuffer, _corners);
    }

    private static void End()
    {
        Gl.BindVertexArray(0);
        Gl.Disable(GlName.ScissorTest);
        Gl.Disable(GlName.Blend);
    }

    private void Take(UiSheet sheet, DrawView? view, Vector2 pixels, int before)
    {
        UseLetters(sheet.Font);
        var flat = Matrix4x4.CreateScale(2 / sheet.Size.X, 2 / sheet.Size.Y, 1) * Matrix4x4.CreateTranslation(-1, -1, 0);
        var toClip = sheet.World is { } world ? world * view!.Value.ViewProjection : flat;
        var corners = sheet.Corners;
        for (var i = 0; i < sheet.Runs.Count; i++)
        {
            var run = sheet.Runs[i];
            Rect? seen =
                run.Clip.IsNone || sheet.World is not null
                    ? null
                    : new(run.Clip.Box.Min * pixels / sheet.Size, run.Clip.Box.Max * pixels / sheet.Size);
            var end = (run.FirstQuad + run.QuadCount) * 4;
            for (int from = run.FirstQuad * 4, to = from; from < end; from = to)
            {
                var own = run.Material is { } material ? Find(material.Shader) : null;
                var program = own ?? ProgramFor(corners[from], run.Clip);
                while (to < end && (own ?? ProgramFor(corners[to], run.Clip)) == program)
                    to += 4;
                _parts.Add(new(program, toClip, run.Clip, seen, run.Texture, own is null ? null : run.Material, before + from, to - from));
            }
        }
    }

    private ShaderProgram ProgramOf(string shader) => _kit.Shaders.Get("interface.vert", shader + ".frag");

    /// The program of a material. Null if it fails: the error is logged once, and the graphic is drawn without the material.
    private ShaderProgram? Find(string shader)
    {
        if (_broken.Contains(shader))
            return null;
        try
        {
            return ProgramOf(shader);
        }
        catch (Exception error) when (error is InvalidOperationException or FileNotFoundException)
        {
            _broken.Add(shader);
            _kit.Faults.Enqueue((error, "interface"));
            return null;
        }
    }

    private ShaderProgram ProgramFor(in UiVertex corner, in UiClip clip)
    {
        if (!clip.IsNone)
            return _any;
        return (UiKind)corner.Form.X switch
        {
            UiKind.Letter => _letter,
            UiKind.Shape when corner.More is { X: <= 0, Y: >= 1 } => _shape,
            _ => _any,
        };
    }

    private void Use(ShaderProgram program, in Matrix4x4 toClip, in UiClip clip, uint picture)
    {
        program.Use();
        program.Set("toClip", toClip);
        program.SetTexture("field", 0, _letters);
        program.SetTexture("picture", 1, picture);
        if (program != _any)
            return;
        var way = clip.IsNone ? default : clip.ToMask;
        program.Set("maskTurn", new Vector4(way.M11, way.M12, way.M21, way.M22));
        program.Set("maskPlace", clip.IsNone ? Vector4.Zero : new Vector4(way.M31, way.M32, clip.Half.X, clip.Half.Y));
        program.Set("maskForm", new Vector2(clip.Radius, clip.Slant));
    }

    private static void Cut(Rect? seen)
    {
        if (seen is not { } box)
        {
            Gl.Disable(GlName.ScissorTest);
            return;
        }
        Gl.Enable(GlName.ScissorTest);
        Gl.Scissor(
            (int)box.Min.X,
            (int)box.Min.Y,
            (int)MathF.Ceiling(box.Max.X) - (int)box.Min.X,
            (int)MathF.Ceiling(box.Max.Y) - (int)box.Min.Y
        );
    }

    private void UseLetters(Font? font)
    {
        if (font is not null && font.Sheet != _sheet)
        {
            _sheet = font.Sheet;
            if (_letters != 0)
                Gl.Delete(Gl.DeleteTextures, _letters);
            fixed (Half* texels = _sheet.Texels)
                _letters = Textures.Load(texels, _sheet.Width, _sheet.Height, GlName.R16F);
        }
    }

    private static void Attribute(uint index, int parts, uint type, int offset)
    {
        Gl.VertexAttribPointer(index, parts, type, (byte)(type == GlName.Byte ? 1 : 0), UiVertex.Size, offset);
        Gl.EnableVertexAttribArray(index);
    }

    private static void LoadIndices()
    {
        var indices = new ushort[MostQuads * 6];
        for (var quad = 0; quad < MostQuads; quad++)
        for (var i = 0; i < 6; i++)
            indices[quad * 6 + i] = (ushort)(
                quad * 4
                + (
                    i < 3 ? i
                    : i == 3 ? 0
                    : i - 2
                )
            );
        Gl.BindBuffer(GlName.ElementBuffer, Gl.New(Gl.GenBuffers));
        fixed (ushort* start = indices)
            Gl.BufferData(GlName.ElementBuffer, indices.Length * sizeof(ushort), start, GlName.StaticDraw);
    }
}
