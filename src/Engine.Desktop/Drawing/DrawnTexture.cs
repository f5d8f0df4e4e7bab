using System.Buffers.Binary;
using System.Runtime.InteropServices;
using System.Security.Cryptography;

namespace Engine.Desktop.Drawing;

/// A texture to draw into, which shaders may read soon afterwards. Mesa, which draws by processor, does everything in order, and yet it waits
/// for every pixel whenever a shader is given a texture that was drawn into of late. So there it gets two textures in one memory.
internal sealed unsafe partial class DrawnTexture : IDisposable
{
    private const int Head = 4096; // bytes before the first pixel
    private const int LargestPixel = 8; // bytes
    private const uint File = 0x9586;

    private static readonly Lazy<bool> CanShare = new(TryToShare);

    private readonly uint _memory;

    public DrawnTexture(int width, int height, uint format)
        : this(width, height, format, CanShare.Value) { }

    private DrawnTexture(int width, int height, uint format, bool isShared)
    {
        if (!isShared)
        {
            Drawn = Read = Textures.Empty(width, height, format);
            return;
        }
        _memory = Gl.New(Memory.Create);
        var size = Head + (nint)(width + 16) * (height + 4) * LargestPixel; // rows and columns are rounded up
        Memory.Import(_memory, (ulong)size, File, NewFile(size));
        Drawn = InMemory(width, height, format);
        Read = InMemory(width, height, format);
    }

    public uint Drawn { get; }

    /// The same pixels for shaders.
    public uint Read { get; }

    public bool IsShared => Read != Drawn;

    private uint InMemory(int width, int height, uint format)
    {
        var texture = Gl.New(Gl.GenTextures);
        Gl.ActiveTexture(GlName.Texture0);
        Gl.BindTexture(GlName.Texture2D, texture);
        Memory.Store(GlName.Texture2D, 1, format, width, height, _memory, 0);
        Textures.Filter(GlName.Linear, GlName.Linear, GlName.Clamp);
        return texture;
    }

    /// A file that is memory only, as Mesa makes them for other programs: size, place of the pixels and the driver's mark come first, and the
    /// place again right before the pixels.
    private static int NewFile(nint size)
    {
        var head = new byte[Head];
        BinaryPrimitives.WriteInt64LittleEndian(head, size);
        BinaryPrimitives.WriteInt64LittleEndian(head.AsSpan(8), Head);
        SHA1.HashData("llvmpipe"u8).AsSpan(0, 16).CopyTo(head.AsSpan(16));
        BinaryPrimitives.WriteInt64LittleEndian(head.AsSpan(Head - 8), Head);
        var file = CreateFile("pixels", 0);
        _ = Resize(file, size);
        fixed (byte* first = head)
            _ = Write(file, first, Head);
        return file;
    }

    /// Draws a white pixel and looks for it in the other texture: drivers may have other marks, or keep their memory to themselves.
    private static bool TryToShare()
    {
        if (!Gl.IsSoftware || !OperatingSystem.IsLinux() || !Gl.Has("GL_EXT_memory_object_fd"))
            return false;
        using var texture = new DrawnTexture(1, 1, GlName.Rgba8, isShared: true);
        var target = Gl.New(Gl.GenFramebuffers);
        Gl.BindFramebuffer(GlName.Framebuffer, target);
        Gl.FramebufferTexture2D(GlName.Framebuffer, GlName.Color0, GlName.Texture2D, texture.Drawn, 0);
        var pixel = 0u;
        if (Gl.CheckFramebufferStatus(GlName.Framebuffer) == GlName.Complete)
        {
            Gl.ClearColor(1, 1, 1, 1);
            Gl.Clear(GlName.ColorBits);
            Gl.ClearColor(0, 0, 0, 0);
            Gl.FramebufferTexture2D(GlName.Framebuffer, GlName.Color0, GlName.Texture2D, texture.Read, 0);
            Gl.ReadPixels(0, 0, 1, 1, GlName.Rgba, GlName.Byte, &pixel);
        }
        Gl.Delete(Gl.DeleteFramebuffers, target);
        return pixel == uint.MaxValue;
    }

    public void Dispose()
    {
        if (IsShared)
            Gl.Finish(); // the memory goes at once, even while something is drawn there
        Gl.Delete(Gl.DeleteTextures, Drawn);
        if (!IsShared)
            return;
        Gl.Delete(Gl.DeleteTextures, Read);
        Gl.Delete(Memory.Delete, _memory);
    }

    /// The functions of the extension for shared memory.
    private static class Memory
    {
        public static readonly delegate* unmanaged<int, uint*, void> Create = (delegate* unmanaged<int, uint*, void>)
            Gl.Find("glCreateMemoryObjectsEXT");
        public static readonly delegate* unmanaged<int, uint*, void> Delete = (delegate* unmanaged<int, uint*, void>)
            Gl.Find("glDeleteMemoryObjectsEXT");
        public static readonly delegate* unmanaged<uint, ulong, uint, int, void> Import = (delegate* unmanaged<
            uint,
            ulong,
            uint,
            int,
            void>)
            Gl.Find("glImportMemoryFdEXT");
        public static readonly delegate* unmanaged<uint, int, uint, int, int, uint, ulong, void> Store = (delegate* unmanaged<
            uint,
            int,
            uint,
            int,
            int,
            uint,
            ulong,
            void>)
            Gl.Find("glTexStorageMem2DEXT");
    }

    [LibraryImport("libc", EntryPoint = "memfd_create", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int CreateFile(string name, uint flags);

    [LibraryImport("libc", EntryPoint = "ftruncate")]
    private static partial int Resize(int file, nint size);

    [LibraryImport("libc", EntryPoint = "write")]
    private static partial nint Write(int file, void* data, nint size);
}
