using System.Runtime.CompilerServices;

namespace Engine.Desktop.Drawing;

/// A map of the ground for the plain look, with all values in one read: mean heights nearby and around, the height below which the sun is
/// hidden, and the nearness of land.
internal sealed unsafe class GroundMap
{
    /// The shade is worked out again when the sun has moved by this many degrees.
    private const float SunDegrees = 1;

    /// Degrees. After a larger change the game waits for the new map: a moment's wait at a change of the hour is not noticed, but a picture
    /// with the old shade is.
    private const float Leap = 10;

    /// Metres. Lower ground casts no shade. Places without shade store the height `NoShade`.
    private const float Lowest = 1;
    private const float NoShade = -50;

    private const int Pixel = 8; // bytes

    /// After so many pictures the driver has finished the ones before them.
    private const int Behind = 2;

    private readonly Scenery _scenery;
    private readonly int _size;
    private readonly float _step;

    /// Without a graphics card shaders read the map directly from the memory in which it is written. If it were uploaded, the driver would
    /// first wait for every pixel that it still has to draw: as long as two pictures take, and in the evening for each degree of the sun.
    /// There are two maps, one for reading and one for writing: otherwise, after a cut to another hour, one picture would contain parts of
    /// both shades.
    private readonly DrawnTexture[] _shared = [];

    /// The memory in which the map is written. Its pages are released between two shades: a card has its own copy by then, and shared pages
    /// count twice.
    private Half* _texels;
    private readonly Half[] _own = [];
    private Vector3 _sun;
    private Task? _making;
    private uint _texture;
    private int _pictures;
    private int _freeFrom;

    public GroundMap(Scenery scenery)
    {
        _scenery = scenery;
        _size = scenery.Relief.Size;
        _step = scenery.MapArea.Z / _size;
        if (DrawnTexture.SharesRowsOf(_size * Pixel))
        {
            _shared = [new(_size, _size, GlName.Rgba16F), new(_size, _size, GlName.Rgba16F)];
            _texels = (Half*)_shared[0].Pixels;
            Gl.Finish(); // new textures are being cleared
            return;
        }
        _own = GC.AllocateUninitializedArray<Half>(scenery.Relief.Texels.Length, pinned: true);
        _texels = (Half*)Unsafe.AsPointer(ref _own[0]);
    }

    /// Call it before each picture.
    public void Begin() => _pictures++;

    /// The map for a position of the sun. The first is ready at once, and so is that of another hour. While the sun moves slowly, maps are
    /// made on another thread and used when they are done.
    public uint For(Vector3 toSun)
    {
        if (_making is { IsCompleted: true })
        {
            _making.GetAwaiter().GetResult();
            _making = null;
            Upload();
        }
        if (_making is null && _pictures >= _freeFrom && IsAway(toSun, SunDegrees))
        {
            var isLater = _texture != 0 && !IsAway(toSun, Leap);
            _sun = toSun;
            if (isLater)
                _making = Task.Run(() => Fill(toSun));
            else
            {
                Fill(toSun);
                Upload();
            }
        }
        return _texture;
    }

    private bool IsAway(Vector3 toSun, float degrees) => Vector3.Dot(_sun, toSun) < MathF.Cos(degrees * MathF.PI / 180);

    private void Upload()
    {
        var written = _texels;
        if (_shared is [var one, var other])
        {
            _texture = one.Read;
            (_shared[0], _shared[1]) = (other, one);
            _texels = (Half*)other.Pixels;
            _freeFrom = _pictures + Behind;
        }
        else if (_texture == 0)
            _texture = Textures.Load(_texels, _size, _size, GlName.Rgba16F);
        else
            Textures.Replace(_texture, _texels, _size, _size, GlName.Rgba16F);
        DriverMemory.Forget(written, (nint)_size * _size * Pixel);
    }

    /// Works out the shade, row by row away from the sun. Each place is shaded by its own height or by the shade of the place before it.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void Fill(Vector3 toSun)
    {
        var texels = _scenery.Relief.Texels;
        var way = new Vector2(toSun.X, toSun.Z);
        var isUpright = MathF.Abs(way.Y) >= MathF.Abs(way.X);
        var (main, cross) = isUpright ? (way.Y, way.X) : (way.X, way.Y);
        var (line, place) = isUpright ? (_size, 1) : (1, _size);
        var aside = MathF.Abs(main) < 1e-4f ? 0 : cross / MathF.Abs(main);
        var fall = toSun.Y / Math.Max(MathF.Abs(main), 1e-4f) * _step;
        var (first, step) = main > 0 ? (_size - 1, -1) : (0, 1);

        float[] before = new float[_size];
        float[] now = new float[_size];
        // The sea beyond the map casts no shade either: with a low sun it would darken the water for a kilometre.
        before.AsSpan().Fill(NoShade);
        for (var row = first; row >= 0 && row < _size; row += step)
        {
            for (var i = 0; i < _size; i++)
            {
                var from = Math.Clamp(i + aside, 0, _size - 1.001f);
                var left = (int)from;
                var shade = before[left] + (before[left + 1] - before[left]) * (from - left) - fall;
                var at = (row * line + i * place) * 4;
                _texels[at] = texels[at + 1];
                _texels[at + 1] = texels[at + 2];
                _texels[at + 2] = (Half)Math.Max(shade, NoShade);
                _texels[at + 3] = texels[at + 3];
                var height = (float)texels[at];
                // Bare ground casts no shade. Otherwise the beach would lie in the town's shade.
                now[i] = Math.Max(shade, height > Lowest ? height : NoShade);
            }
            (before, now) = (now, before);
        }
    }
}
