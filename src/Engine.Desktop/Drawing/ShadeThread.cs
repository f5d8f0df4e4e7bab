using System.Runtime.ExceptionServices;
using System.Runtime.InteropServices;

namespace Engine.Desktop.Drawing;

/// Without a graphics card a driver works out all corners of a context on one thread, and nothing takes a picture longer. So shadows and
/// the dark under feet are drawn here, with a context and a thread of their own, while the window's still draws the picture before.
/// The two contexts share no more than memory: Mesa looks through what every context of a group draws, and locks none of it.
internal sealed unsafe class ShadeThread : IDisposable
{
    private const int Rooms = 3; // pictures in use at a time
    private const int NearBytes = 4;
    private const int FootBytes = 8; // bytes for each pixel of the two maps

    private static readonly int Pixels = GraphicsQuality.Lowest.ShadowPixels;
    private static readonly nint FeetStart = (nint)Pixels * Pixels * NearBytes;
    private static readonly nint Size = FeetStart + PlainShades.FootPixels * PlainShades.FootPixels * FootBytes;

    private readonly object _gate = new();
    private readonly SceneryOnCard _city;
    private readonly Room[] _rooms = new Room[Rooms];
    private readonly uint _near = Textures.Empty(1, 1, GlName.Depth24);
    private readonly uint _feet = Textures.Empty(1, 1, GlName.Rgba16F);
    private readonly Thread _thread;
    private Room? _job;
    private int _next;
    private bool _isReady;
    private bool _isOver;
    private ExceptionDispatchInfo? _fault;

    /// The maps of one picture, in memory that both drivers use.
    private sealed class Room
    {
        public readonly byte* Memory = (byte*)NativeMemory.AlignedAlloc((nuint)Size, (nuint)Environment.SystemPageSize);
        public readonly uint Buffer = Gl.New(Gl.GenBuffers);
        public DrawFrame? Frame;
        public ShadeMaps Maps;
        public DrawCount Count = new();
    }

    /// To be made on the thread that has the window's context.
    private ShadeThread(SceneryOnCard city, int format)
    {
        _city = city;
        Textures.Compare(_near);
        for (var i = 0; i < Rooms; i++)
        {
            var room = _rooms[i] = new();
            Gl.BindBuffer(GlName.BorrowedBuffer, room.Buffer);
            Gl.BufferData(GlName.BorrowedBuffer, Size, room.Memory, GlName.StreamDraw);
        }
        Gl.BindBuffer(GlName.BorrowedBuffer, 0);
        _thread = new(() => Run(format)) { IsBackground = true, Name = "Shades" };
        _thread.Start();
    }

    /// A thread for this city, if the driver can lend and borrow memory.
    public static ShadeThread? For(SceneryOnCard city) =>
        city.Scenery.Store.IsLent && SpareContext.FormatOfWindow() is { } format ? new(city, format) : null;

    /// Begins to draw the shadows of a picture that will come next, if it is one of the usual kind. Any thread may ask for it.
    public void Begin(DrawFrame frame)
    {
        lock (_gate)
        {
            while (_job is not null)
                Monitor.Wait(_gate);
            foreach (var room in _rooms)
                if (room.Frame == frame)
                    room.Frame = null;
            if (!_isReady || !Suits(frame))
                return;
            _job = _rooms[_next++ % Rooms];
            _job.Frame = frame;
            Monitor.PulseAll(_gate);
        }
    }

    private bool Suits(DrawFrame frame) =>
        frame is { ShowsWorld: true, Quality.IsPlain: true, Views: [{ Target: null, Background: null }], Scenery: [var scenery, ..] }
        && scenery == _city.Scenery
        && frame.Quality.ShadowPixels == Pixels;

    /// Whether the shadows of a picture are drawn here.
    public bool Has(DrawFrame frame)
    {
        lock (_gate)
            return Array.Exists(_rooms, room => room.Frame == frame);
    }

    /// Waits for the shadows of a picture and hands them to the window's context.
    public ShadeMaps Take(DrawFrame frame, DrawCount count)
    {
        Room room;
        lock (_gate)
        {
            while (_job?.Frame == frame)
                Monitor.Wait(_gate);
            _fault?.Throw();
            room = Array.Find(_rooms, room => room.Frame == frame)!;
            room.Frame = null;
        }
        count.Add(room.Count);
        Gl.BindBuffer(GlName.UnpackBuffer, room.Buffer);
        Textures.Renew(_near, 0, Pixels, GlName.Depth24);
        Textures.Renew(_feet, FeetStart, PlainShades.FootPixels, GlName.Rgba16F);
        Gl.BindBuffer(GlName.UnpackBuffer, 0);
        return room.Maps with { Near = _near, Feet = _feet };
    }

    private void Run(int format)
    {
        try
        {
            using var context = SpareContext.Open(format);
            if (context is null)
                return;
            Gl.Enable(GlName.SeamlessCubes); // as Raylib has it: a shader is compiled for all that is switched on
            var kit = new DrawKit(isForShadows: true);
            using var shades = new PlainShades(kit);
            WarmUp.Draw(kit, shades);
            var city = new SceneryShapes(_city, kit.Shaders);
            lock (_gate)
                _isReady = true;
            while (Next() is { } room)
            {
                Draw(room, kit, shades, city);
                lock (_gate)
                {
                    _job = null;
                    Monitor.PulseAll(_gate);
                }
            }
        }
        catch (Exception error)
        {
            _fault = ExceptionDispatchInfo.Capture(error); // told with the picture that waits; later ones draw their own shadows
        }
        lock (_gate)
        {
            _isReady = false;
            _job = null;
            Monitor.PulseAll(_gate);
        }
    }

    private Room? Next()
    {
        lock (_gate)
        {
            while (_job is null && !_isOver)
                Monitor.Wait(_gate);
            return _isOver ? null : _job;
        }
    }

    private static void Draw(Room room, DrawKit kit, PlainShades shades, SceneryShapes city)
    {
        var frame = room.Frame!;
        var view = frame.Views[0];
        room.Count = new();
        kit.Items.Prepare(frame);
        city.Begin(frame);
        city.Sight.Look(view);
        PlainPicture.SetUp();
        shades.Draw(frame, view, city, room.Count);
        shades.Read(room.Memory, room.Memory + FeetStart);
        room.Maps = shades.Maps;
    }

    public void Dispose()
    {
        lock (_gate)
        {
            _isOver = true;
            Monitor.PulseAll(_gate);
        }
        _thread.Join();
    }
}
