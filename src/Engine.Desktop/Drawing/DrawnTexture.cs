using System.Buffers.Binary;
using System.Security.Cryptography;

namespace Engine.Desktop.Drawing;

/// A texture to draw into, which shaders may read soon afterwards. Mesa's software driver works strictly in order, and yet waits for every
/// pixel whenever a shader gets a texture that was recently drawn into. So for Mesa there are two textures in the same memory.
internal sealed unsafe class DrawnTexture : IDisposable
{
    private const int Head = 4096; // bytes before the first pixel
    private const int LargestPixel = 8; // bytes
    private const int LongestUnit = 256; // bytes
    private const uint File = 0x9586;

    /// The memory has room for so many times the pixels. Unused pages cost nothing.
    private const int Room = 3;

    /// The number of bytes of which each row of pixels takes a multiple; 0 where textures cannot share their memory.
    private static readonly Lazy<int> RowUnit = new(TryToShare);

    private readonly uint _format;
    private readonly uint _memory;
    private readonly byte* _start;
    private readonly nint _size;
    private int _width;

    public DrawnTexture(int width, int height, uint format)
        : this(width, height, format, RowUnit.Value > 0) { }

    private DrawnTexture(int width, int height, uint format, bool isShared)
    {
        _width = width;
        _format = format;
        if (!isShared)
        {
            Drawn = Read = Textures.Empty(width, height, format);
            return;
        }
        _memory = Gl.New(Memory.Create);
        _size = Head + BytesFor(width, height) * Room;
        var file = SharedMemory.Create(_size, out _start);
        Describe(new(_start, Head), _size);
        Memory.Import(_memory, (ulong)_size, File, file);
        Drawn = InMemory(width, height);
        Read = InMemory(width, height);
        // One thread requests all pages from the system first. Otherwise the first pass would request each from eight threads at once,
        // which takes five times as long.
        var (parts, type) = Textures.PartsOf(format);
        Memory.Clear(Drawn, 0, parts, type, null);
    }

    public uint Drawn { get; private set; }

    /// The second texture with the same pixels, for shaders to read.
    public uint Read { get; private set; }

    public bool IsShared => Read != Drawn;

    /// Whether textures with so many bytes in a row can share their memory, without gaps between rows.
    public static bool SharesRowsOf(int bytes) => RowUnit.Value > 0 && bytes % RowUnit.Value == 0;

    /// All pixels, the lowest row first. Only where the memory is shared.
    public void* Pixels => _start + Head;

    /// The present row of pixels, four bytes each. Only where the memory is shared.
    public ReadOnlySpan<uint> Row(int row)
    {
        var length = (_width * sizeof(uint) + RowUnit.Value - 1) / RowUnit.Value * RowUnit.Value;
        return new((byte*)Pixels + (nint)row * length, _width);
    }

    public bool HasRoomFor(int width, int height) => IsShared && Head + BytesFor(width, height) <= _size;

    /// Changes the size within the same memory, with new texture names. No waiting is needed: the driver first finishes what it is still
    /// drawing there.
    public void Resize(int width, int height)
    {
        Gl.Delete(Gl.DeleteTextures, Drawn);
        Gl.Delete(Gl.DeleteTextures, Read);
        _width = width;
        Drawn = InMemory(width, height);
        Read = InMemory(width, height);
    }

    /// Rows and columns are rounded up.
    private static nint BytesFor(int width, int height) => (nint)(width + 16) * (height + 4) * LargestPixel;

    private uint InMemory(int width, int height)
    {
        var texture = Gl.New(Gl.GenTextures);
        Gl.ActiveTexture(GlName.Texture0);
        Gl.BindTexture(GlName.Texture2D, texture);
        Memory.Store(GlName.Texture2D, 1, _format, width, height, _memory, 0);
        Textures.Filter(GlName.Linear, GlName.Linear, GlName.Clamp);
        return texture;
    }

    /// Writes the header that Mesa expects in shared memory: first the size, the place of the pixels and the driver's mark, then the place
    /// again right before the pixels.
    private static void Describe(Span<byte> head, nint size)
    {
        BinaryPrimitives.WriteInt64LittleEndian(head, size);
        BinaryPrimitives.WriteInt64LittleEndian(head[8..], Head);
        SHA1.HashData("llvmpipe"u8).AsSpan(0, 16).CopyTo(head[16..]);
        BinaryPrimitives.WriteInt64LittleEndian(head[(Head - 8)..], Head);
    }

    /// Draws two white pixels, one above the other, and checks that they appear in the other texture and in memory. Some drivers use
    /// another mark, or don't share their memory.
    private static int TryToShare()
    {
        if (!Gl.IsSoftware || !OperatingSystem.IsLinux() || !Gl.Has("GL_EXT_memory_object_fd") || !Gl.Has("GL_ARB_clear_texture"))
            return 0;
        using var texture = new DrawnTexture(1, 2, GlName.Rgba8, isShared: true);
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
        var after = new ReadOnlySpan<uint>(texture._start + Head + sizeof(uint), LongestUnit / sizeof(uint));
        return pixel == uint.MaxValue ? (after.IndexOf(uint.MaxValue) + 1) * sizeof(uint) : 0;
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
        SharedMemory.Free(_start, _size);
    }

    /// The functions of the extensions for shared memory.
    private static class Memory
    {
        public static readonly delegate* unmanaged<uint, int, uint, uint, void*, void> Clear = (delegate* unmanaged<
            uint,
            int,
            uint,
            uint,
            void*,
            void>)
            Gl.Find("glClearTexImage");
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
}
