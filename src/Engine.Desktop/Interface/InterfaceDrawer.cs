/*
 * Draws the quads of UI sheets through one shader, one vertex array and one vertex buffer that is
 * refilled for each call. The constructor fixes the vertex layout and the indices; the public Draw
 * then sets the state of the card, draws the sheets in list order and sets the state for other
 * drawing again. Within a sheet each run gets its mask and picture before its quads are sent. The
 * texture of letters is kept between calls and replaced when a font brings another sheet.
 */
using Engine.UI;
using Raylib_cs;

namespace Engine.Desktop;

/// Draws canvases with one shader: letters, shapes and pictures in as few calls as textures and masks allow.
internal sealed unsafe class InterfaceDrawer
{
    /// <summary>
    /// Four corners each make 65536 vertices, so the highest index, 65535, just fits a ushort.
    /// </summary>
    private const int MostQuads = 16384;
    private const int Float = 0x1406;
    private const int Byte = 0x1401;

    private readonly uint _program;
    private readonly int _toClip, _field, _picture, _maskTurn, _maskPlace, _maskForm;
    private readonly uint _array;
    private readonly uint _buffer;
    private readonly Func<Texture, uint> _textureOf;
    private FieldSheet? _sheet;
    private uint _letters;

    /// `textureOf` gives the card's copy of a picture.
    public InterfaceDrawer(Func<Texture, uint> textureOf)
    {
        _textureOf = textureOf;
        _program = ShaderSource.Load("interface.vert", "interface.frag");
        (_toClip, _field, _picture) = (Uniform("toClip"), Uniform("field"), Uniform("picture"));
        (_maskTurn, _maskPlace, _maskForm) = (Uniform("maskTurn"), Uniform("maskPlace"), Uniform("maskForm"));

        // The vertex array records the attributes and the index buffer, so it must be bound until
        // LoadIndices is done.
        _array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(_array);
        _buffer = Rlgl.LoadVertexBuffer(null, MostQuads * 4 * UiVertex.Size, true);
        // The offsets must match the fields of UiVertex: two floats end at byte 8, three groups of
        // four at 24, 40 and 56, and the bytes at 64.
        Attribute(0, 2, Float, 0);
        Attribute(1, 4, Float, 8);
        Attribute(2, 4, Float, 24);
        Attribute(3, 4, Float, 40);
        Attribute(4, 4, Byte, 56);
        Attribute(5, 4, Byte, 60);
        LoadIndices();
        Rlgl.DisableVertexArray();
    }

    /// <summary>
    /// Counts the calls of the latest Draw only; without sheets it is 0.
    /// </summary>
    public int DrawCalls { get; private set; }

    /// Onto the bound target. `view` leads from the world to the picture, for boards that stand in the world.
    public void Draw(IReadOnlyList<UiSheet> sheets, Matrix4x4 view, Vector2 pixels)
    {
        DrawCalls = 0;
        if (sheets.Count == 0) return;
        // Raylib collects its own shapes; they must be drawn before the state changes, or they
        // would come out later and with the wrong settings.
        Rlgl.DrawRenderBatchActive();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.DisableBackfaceCulling();
        // Boards in the world are tested against the depth of the scene but leave no depth
        // themselves.
        Rlgl.DisableDepthMask();
        Rlgl.EnableShader(_program);
        Rlgl.EnableVertexArray(_array);
        for (var i = 0; i < sheets.Count; i++) Draw(sheets[i], view, pixels);
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.DisableScissorTest();
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
        Rlgl.ActiveTextureSlot(0);
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    private void Draw(UiSheet sheet, Matrix4x4 view, Vector2 pixels)
    {
        if (sheet.Runs.Count == 0) return;
        if (sheet.World is null) Rlgl.DisableDepthTest();
        else Rlgl.EnableDepthTest();
        UseLetters(sheet.Font);

        // Maps a sheet's corner (0, 0) to (-1, -1) and its Size to (1, 1): at a width of 800, x =
        // 400 becomes 0.
        var flat = Matrix4x4.CreateScale(2 / sheet.Size.X, 2 / sheet.Size.Y, 1) * Matrix4x4.CreateTranslation(-1, -1, 0);
        // System.Numerics keeps the translation in the last row, while rlgl expects it in the last
        // column, hence the transpose.
        Rlgl.SetUniformMatrix(_toClip, Matrix4x4.Transpose(sheet.World is { } world ? world * view : flat));

        var corners = sheet.Corners;
        for (var i = 0; i < sheet.Runs.Count; i++)
        {
            var run = sheet.Runs[i];
            Mask(run.Clip, sheet, pixels);
            Bind(_picture, 1, run.Texture is null ? _letters : _textureOf(run.Texture));
            // A run larger than the buffer is split: 40000 quads take three calls, of 16384, 16384
            // and 7232. Each part overwrites the buffer from its start, so the same indices fit.
            for (var first = 0; first < run.QuadCount; first += MostQuads)
            {
                var count = Math.Min(MostQuads, run.QuadCount - first);
                fixed (UiVertex* data = corners.Slice((run.FirstQuad + first) * 4, count * 4))
                    Rlgl.UpdateVertexBuffer(_buffer, data, count * 4 * UiVertex.Size, 0);
                Rlgl.DrawVertexArrayElements(0, count * 6, null);
                DrawCalls++;
            }
        }
    }

    /// <summary>
    /// Limits a run in two ways: a scissor box in whole pixels, only for flat sheets, and the
    /// mask's uniforms, for boards too. Uniforms keep their values, so they are also written, as
    /// zeros, for a run without a clip.
    /// </summary>
    private void Mask(in UiClip clip, UiSheet sheet, Vector2 pixels)
    {
        Vector4 turn = default, place = default;
        Vector2 form = default;
        if (clip.IsNone || sheet.World is not null)
        {
            Rlgl.DisableScissorTest();
        }
        else
        {
            var scale = pixels / sheet.Size;
            var (min, max) = (clip.Box.Min * scale, clip.Box.Max * scale);
            Rlgl.EnableScissorTest();
            // Rounds outwards so that no partly covered pixel is lost: at scale 2 a box from 10.3
            // to 20.3 becomes 20.6 to 40.6, thus x = 20 and width 21.
            Rlgl.Scissor((int)min.X, (int)min.Y, (int)MathF.Ceiling(max.X) - (int)min.X, (int)MathF.Ceiling(max.Y) - (int)min.Y);
        }
        if (!clip.IsNone)
        {
            var way = clip.ToMask;
            (turn, place, form) = (new(way.M11, way.M12, way.M21, way.M22), new(way.M31, way.M32, clip.Half.X, clip.Half.Y), new(clip.Radius, clip.Slant));
        }
        Rlgl.SetUniform(_maskTurn, &turn, (int)ShaderUniformDataType.Vec4, 1);
        Rlgl.SetUniform(_maskPlace, &place, (int)ShaderUniformDataType.Vec4, 1);
        Rlgl.SetUniform(_maskForm, &form, (int)ShaderUniformDataType.Vec2, 1);
    }

    /// <summary>
    /// Only one sheet of letters stays on the card, so fonts with different sheets upload again at
    /// each change. Without a font the previous letters stay bound.
    /// </summary>
    private void UseLetters(Engine.UI.Font? font)
    {
        if (font is not null && font.Sheet != _sheet)
        {
            _sheet = font.Sheet;
            if (_letters != 0) Rlgl.UnloadTexture(_letters);
            fixed (Half* texels = _sheet.Texels) _letters = Rlgl.LoadTexture(texels, _sheet.Width, _sheet.Height, PixelFormat.UncompressedR16, 1);
            Rlgl.TextureParameters(_letters, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
            Rlgl.TextureParameters(_letters, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        }
        Bind(_field, 0, _letters);
    }

    /// <summary>
    /// The uniform receives the slot, not the texture's number. It goes to the active program, so
    /// EnableShader must come first.
    /// </summary>
    private static void Bind(int uniform, int slot, uint texture)
    {
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
        Rlgl.SetUniform(uniform, &slot, (int)ShaderUniformDataType.Int, 1);
    }

    /// <summary>
    /// OpenGL reads the name up to a zero byte. An unused name gives -1, and setting that location
    /// has no effect.
    /// </summary>
    private int Uniform(string name)
    {
        fixed (byte* text = System.Text.Encoding.ASCII.GetBytes(name + '\0')) return Rlgl.GetLocationUniform(_program, (sbyte*)text);
    }

    private static void Attribute(uint index, int parts, int type, int offset)
    {
        // Bytes are normalized, so 255 reaches the shader as 1; floats pass unchanged.
        Rlgl.SetVertexAttribute(index, parts, type, type == Byte, UiVertex.Size, offset);
        Rlgl.EnableVertexAttribute(index);
    }

    /// <summary>
    /// Two triangles per quad, over corners 0, 1, 2 and 0, 2, 3; the second quad gets 4, 5, 6 and
    /// 4, 6, 7.
    /// </summary>
    private static void LoadIndices()
    {
        var indices = new ushort[MostQuads * 6];
        for (var quad = 0; quad < MostQuads; quad++)
            for (var i = 0; i < 6; i++)
                indices[quad * 6 + i] = (ushort)(quad * 4 + (i < 3 ? i : i == 3 ? 0 : i - 2));
        fixed (ushort* start = indices) Rlgl.LoadVertexBufferElement(start, indices.Length * sizeof(ushort), false);
    }
}
