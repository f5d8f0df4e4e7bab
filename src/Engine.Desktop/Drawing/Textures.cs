namespace Engine.Desktop.Drawing;

/// Makes textures on the graphics card.
internal static unsafe class Textures
{
    public static uint Empty(int width, int height, uint format) => Load(null, width, height, format);

    public static uint Load(SceneryMap map)
    {
        fixed (Half* texels = map.Texels) return Load(texels, map.Size, map.Size, GlName.Rgba16F);
    }

    public static uint Load(LightMap map)
    {
        fixed (uint* texels = map.Texels) return Load(texels, map.Size, map.Size, GlName.SmallFloats);
    }

    /// Smooth and not repeated.
    public static uint Load(void* data, int width, int height, uint format)
    {
        var (parts, type) = PartsOf(format);
        var id = Gl.New(Gl.GenTextures);
        Gl.ActiveTexture(GlName.Texture0);
        Gl.BindTexture(GlName.Texture2D, id);
        Gl.PixelStorei(GlName.UnpackAlignment, 1);
        Gl.TexImage2D(GlName.Texture2D, 0, (int)format, width, height, 0, parts, type, data);
        Filter(GlName.Linear, GlName.Linear, GlName.Clamp);
        return id;
    }

    public static void Filter(uint smaller, uint larger, uint wrap)
    {
        Gl.TexParameteri(GlName.Texture2D, GlName.MinFilter, (int)smaller);
        Gl.TexParameteri(GlName.Texture2D, GlName.MagFilter, (int)larger);
        Gl.TexParameteri(GlName.Texture2D, GlName.WrapS, (int)wrap);
        Gl.TexParameteri(GlName.Texture2D, GlName.WrapT, (int)wrap);
    }

    public static void Replace(uint texture, void* data, int width, int height, uint format)
    {
        var (parts, type) = PartsOf(format);
        Gl.ActiveTexture(GlName.Texture0);
        Gl.BindTexture(GlName.Texture2D, texture);
        Gl.TexSubImage2D(GlName.Texture2D, 0, 0, 0, width, height, parts, type, data);
    }

    private static (uint Parts, uint Type) PartsOf(uint format) => format switch
    {
        GlName.Depth24 or GlName.Depth16 => (GlName.DepthComponent, GlName.UnsignedInt),
        GlName.Rgba16F => (GlName.Rgba, GlName.Half),
        GlName.SmallFloats => (GlName.Rgb, GlName.SmallFloatsPacked),
        GlName.R8 => (GlName.Red, GlName.Byte),
        GlName.R16F => (GlName.Red, GlName.Half),
        _ => (GlName.Rgba, GlName.Byte),
    };
}
