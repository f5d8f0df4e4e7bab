namespace Engine.Desktop.Drawing;

/// OpenGL's own numbers for things.
internal static class GlName
{
    public const uint
        Triangles = 4, DepthBits = 0x100, ColorBits = 0x4000,
        Byte = 0x1401, Short = 0x1403, UnsignedInt = 0x1405, Float = 0x1406, Half = 0x140B, FloatTwo = 0x8B50, FloatThree = 0x8B51, FloatFour = 0x8B52, TenBits = 0x8D9F,
        CullFace = 0xB44, DepthTest = 0xB71, Blend = 0xBE2, ScissorTest = 0xC11, SeamlessCubes = 0x884F,
        Clockwise = 0x900, CounterClockwise = 0x901, Less = 0x201, Equal = 0x202, Greater = 0x204, LessOrEqual = 0x203,
        One = 1, SourceAlpha = 0x302, OneMinusSourceAlpha = 0x303,
        Renderer = 0x1F01, Version = 0x1F02, Extensions = 0x1F03, ExtensionCount = 0x821D,
        Texture2D = 0xDE1, TextureLayers = 0x8C1A, TextureBuffer = 0x8C2A, Texture0 = 0x84C0,
        MagFilter = 0x2800, MinFilter = 0x2801, WrapS = 0x2802, WrapT = 0x2803, LastLevel = 0x813D,
        Linear = 0x2601, LinearMipmaps = 0x2703, NearestMipmap = 0x2701, Slant = 0x84FE, CompareMode = 0x884C, CompareDepth = 0x884E, Clamp = 0x812F, Repeat = 0x2901,
        Red = 0x1903, Rgb = 0x1907, SmallFloats = 0x8C3A, SmallFloatsPacked = 0x8C3B, Rgba = 0x1908, DepthComponent = 0x1902, R8 = 0x8229, Rgba8 = 0x8058, Rgba16F = 0x881A, Rgba32F = 0x8814, R16F = 0x822D, Depth24 = 0x81A6, Depth16 = 0x81A5,
        ArrayBuffer = 0x8892, ElementBuffer = 0x8893, BorrowedBuffer = 0x9160, StaticDraw = 0x88E4, StreamDraw = 0x88E0,
        Framebuffer = 0x8D40, Color0 = 0x8CE0, DepthAttachment = 0x8D00, Complete = 0x8CD5,
        VertexShader = 0x8B31, FragmentShader = 0x8B30, CompileStatus = 0x8B81, LinkStatus = 0x8B82, ActiveUniforms = 0x8B86,
        UnpackAlignment = 0xCF5;
}
