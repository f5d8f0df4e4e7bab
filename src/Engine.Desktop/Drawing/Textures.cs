namespace Engine.Desktop.Drawing;

/// Creates textures on the graphics card.
internal static unsafe class Textures
{
    public static uint Empty(int width, int height, uint format) => Load(null, width, height, format);

    public static uint Load(SceneryMap map)
    {
        fixed (Half* texels = map.Texels)
            return Load(texels, map.Size, map.Size, GlName.Rgba16F);
    }

    public static uint Load(LightMap map)
    {
        fixed (uint* texels = map.Texels)
            return Load(texels, map.Size, map.Size, GlName.SmallFloats);
    }

    /// Loads the patterns of streets and walls. The fine ones are only for graphics cards, which also keep them sharp at flat angles.
    public static uint Load(SceneryPatterns patterns)
    {
        const int fine = 512;
        var id = Gl.New(Gl.GenTextures);
        Gl.ActiveTexture(GlName.Texture0);
        Gl.BindTexture(GlName.TextureLayers, id);
        Gl.PixelStorei(GlName.UnpackAlignment, 1);
        var levels = BitOperations.Log2((uint)patterns.Size) + 1;
        for (var level = 0; level < levels; level++)
            Gl.TexImage3D(
                GlName.TextureLayers,
                level,
                (int)GlName.Rgba8,
                patterns.Size >> level,
                patterns.Size >> level,
                patterns.Pictures.Length,
                0,
                GlName.Rgba,
                GlName.Byte,
                null
            );
        foreach (var (layer, picture) in patterns.Pictures.Index())
        {
            var width = patterns.Size;
            var height = patterns.Size;
            for (var level = 0; level < levels; level++)
            {
                fixed (uint* first = picture)
                    Gl.TexSubImage3D(GlName.TextureLayers, level, 0, 0, layer, width, height, 1, GlName.Rgba, GlName.Byte, first);
                TextureStore.Halve(picture, ref width, ref height);
            }
        }
        Gl.TexParameteri(
            GlName.TextureLayers,
            GlName.MinFilter,
            (int)(patterns.Size >= fine ? GlName.LinearMipmaps : GlName.NearestMipmap)
        );
        Gl.TexParameteri(GlName.TextureLayers, GlName.MagFilter, (int)GlName.Linear);
        // At flat angles a pattern is read several times for each pixel. On a processor that takes long, and for ever where a wall reaches
        // the eye.
        if (patterns.Size >= fine && !Gl.IsSoftware)
            Gl.TexParameteri(GlName.TextureLayers, GlName.Slant, 8);
        return id;
    }

    /// Loads a picture that is interpolated and not repeated.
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

    /// Sets a depth texture so that a read returns the share of the four nearest texels that lie behind a given depth.
    public static void Compare(uint depth)
    {
        Gl.BindTexture(GlName.Texture2D, depth);
        Gl.TexParameteri(GlName.Texture2D, GlName.CompareMode, (int)GlName.CompareDepth);
    }

    public static void Replace(uint texture, void* data, int width, int height, uint format)
    {
        var (parts, type) = PartsOf(format);
        Gl.ActiveTexture(GlName.Texture0);
        Gl.BindTexture(GlName.Texture2D, texture);
        Gl.TexSubImage2D(GlName.Texture2D, 0, 0, 0, width, height, parts, type, data);
    }

    public static (uint Parts, uint Type) PartsOf(uint format) =>
        format switch
        {
            GlName.Depth24 or GlName.Depth16 => (GlName.DepthComponent, GlName.UnsignedInt),
            GlName.Rgba16F => (GlName.Rgba, GlName.Half),
            GlName.SmallFloats => (GlName.Rgb, GlName.SmallFloatsPacked),
            GlName.R8 => (GlName.Red, GlName.Byte),
            GlName.R16F => (GlName.Red, GlName.Half),
            _ => (GlName.Rgba, GlName.Byte),
        };
}
