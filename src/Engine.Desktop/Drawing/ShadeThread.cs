using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace Engine.Desktop.Drawing;

/// Without a graphics card a driver works out all corners of a context on one thread, and nothing takes a picture longer. So shadows and
/// the dark under feet are drawn here, with a context and a thread of their own, while the window's still draws the picture before.
/// The two contexts share no more than memory: Mesa looks through what every context of a group draws, and locks none of it.
internal sealed unsafe class ShadeThread : IDisposable
{
    private const int Rooms = 3; // pictures in use at a time
    private const int Trials = 3; // pictures that nobody waits for: all meshes are taken over with them
    private const int NearBytes = 4;
    private const int FootBytes = 8; // bytes for each pixel of the two maps

    private static readonly int Pixels = GraphicsQuality.Lowest.ShadowPixels;
    private static readonly nint FeetStart = (nint)Pixels * Pixels * NearBytes;
    private static readonly nint Size = FeetStart + PlainShades.FootPixels * PlainShades.FootPixels * FootBytes;

    private readonly object _gate = new();
    private readonly SceneryOnCard _city;
    private readonly ConcurrentQueue<(Exception Error, string Where)> _faults;
    private readonly Room[] _rooms = new Room[Rooms];
    private readonly uint _near = Textures.Empty(1, 1, GlName.Depth24);
    private readonly uint _feet = Textures.Empty(1, 1, GlName.Rgba16F);
    private readonly Thread _thread;

    /// The picture whose shadows are being drawn.
    private DrawFrame? _frame;
    private int _begun;
    private bool _isReady;
    private bool _isOver;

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
    private ShadeThread(SceneryOnCard city, int format, ConcurrentQueue<(Exception Error, string Where)> faults)
    {
        _city = city;
        _faults = faults;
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
    public static ShadeThread? For(SceneryOnCard city, ConcurrentQueue<(Exception Error, string Where)> faults) =>
        city.Scenery.Store.IsLent && SpareContext.FormatOfWindow() is { } format ? new(city, format, faults) : null;

    /// Begins to draw the shadows of a picture that will come next, if it is one of the usual kind. Any thread may ask for it.
    public void Begin(DrawFrame frame)
    {
        lock (_gate)
        {
            while (_frame is not null && _begun > Trials)
                Monitor.Wait(_gate);
            if (RoomOf(frame) is { } old)
                old.Frame = null; // nobody has asked for it
            if (!_isReady || _frame is not null || !Suits(frame))
                return;
            _frame = frame;
            if (++_begun > Trials)
                _rooms[_begun % Rooms].Frame = frame;
            Monitor.PulseAll(_gate);
        }
    }

    /// Whether a picture is still being read here. Only the first ones can take that long.
    public bool Reads(DrawFrame frame)
    {
        lock (_gate)
            return _frame == frame;
    }

    private bool Suits(DrawFrame frame) =>
        frame is { ShowsWorld: true, Quality.IsPlain: true, Views: [{ Target: null, Background: null }], Scenery: [var scenery, ..] }
        && scenery == _city.Scenery
        && frame.Quality.ShadowPixels == Pixels;

    /// Whether the shadows of a picture are drawn here.
    public bool Has(DrawFrame frame)
    {
        lock (_gate)
            return RoomOf(frame) is not null;
    }

    private Room? RoomOf(DrawFrame frame)
    {
        foreach (var room in _rooms)
            if (room.Frame == frame)
                return room;
        return null;
    }

    /// Waits for the shadows of a picture and hands them to the window's context. There are none if something went wrong.
    public ShadeMaps? Take(DrawFrame frame, DrawCount count)
    {
        Room? room;
        lock (_gate)
        {
            while (_frame == frame)
                Monitor.Wait(_gate);
            room = RoomOf(frame);
            if (room is null)
                return null;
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
            while (Next() is { } frame)
            {
                Draw(frame, _rooms[_begun % Rooms], kit, shades, city);
                lock (_gate)
                {
                    _frame = null;
                    Monitor.PulseAll(_gate);
                }
            }
        }
        catch (Exception error)
        {
            _faults.Enqueue((error, "Shadows")); // the window's own context draws them from now on
        }
        lock (_gate)
        {
            _isReady = false;
            _frame = null;
            foreach (var room in _rooms)
                room.Frame = null;
            Monitor.PulseAll(_gate);
        }
    }

    private DrawFrame? Next()
    {
        lock (_gate)
        {
            while (_frame is null && !_isOver)
                Monitor.Wait(_gate);
            return _isOver ? null : _frame;
        }
    }

    private static void Draw(DrawFrame frame, Room room, DrawKit kit, PlainShades shades, SceneryShapes city)
    {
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
