using System.Runtime.InteropServices;

namespace Engine.Desktop.Drawing;

/// The city on the graphics card. All corners and triangles are in one store, so that a whole view needs few calls.
internal sealed unsafe class SceneryOnCard
{
    private const float Growth = 0.3f; // the share of its range over which a small plant grows to its full size
    private const float PlotWidth = 50; // metres
    private const uint FirstOfCopy = 5; // the corners themselves take the slots before
    private const nint Piece = 16 << 20; // bytes
    private const int BelowDeck = 4; // the map of the lamps in the halls
    private const float DeepEye = -8; // metres; a lower eye is in the halls below deck
    private const float LowThing = 4.5f; // metres
    private const float FlatThing = 0.05f; // metres
    private const float OpenGround = 3; // square metres for each triangle from which on ground counts as open

    /// The city's memory pages are released in so many slices, with so many milliseconds between them. Pages that are still in use are
    /// loaded again, and all at once would make a picture late.
    private const int Slices = 64;
    private const long SlicePatience = 40;

    public readonly Scenery Scenery;
    public readonly uint[] Lamps;

    /// The map of lamp light for a height. Below deck another map is used, because the city's lamps don't reach there.
    public uint LampsFor(Vector3 eye, int height) => Lamps[eye.Y < DeepEye ? BelowDeck : height];

    public readonly Vector4[] Facades;
    public readonly uint Patterns;
    public readonly GroundMap Ground;
    public readonly Sight Sight;

    private readonly ShaderSet _shaders;
    private readonly Hindrances _hindrances;
    private readonly List<SceneryChunk> _nearChunks = [];
    private long _forgotten = Environment.TickCount64;
    private int _slice;
    private uint _relief;

    /// The names that are defined in the shaders for a part, a zone and a kind of copies.
    private readonly Dictionary<(SceneryPart, LightZone, string), string> _definitions = [];
    private readonly uint _corners = Gl.New(Gl.GenBuffers);
    private readonly uint _triangles = Gl.New(Gl.GenBuffers);
    private readonly uint _copies = Gl.New(Gl.GenBuffers);
    private readonly uint _figures = Gl.New(Gl.GenBuffers);
    private readonly uint _still = Gl.New(Gl.GenVertexArrays);
    private readonly uint _copied = Gl.New(Gl.GenVertexArrays);
    private readonly uint _posed = Gl.New(Gl.GenVertexArrays);
    private readonly Cell[] _cells;
    private readonly Thing[] _things;
    private readonly Dictionary<string, Thing> _named = [];

    private readonly List<(float Distance, SceneryChunk Chunk, LightZone Zone)> _seen = [];
    private int[] _counts = new int[256];
    private int[] _bases = new int[256];
    private nint[] _places = new nint[256];
    private SceneryCopy[] _near = new SceneryCopy[4096];
    private SceneryFigure[] _nearFigures = new SceneryFigure[512];
    private readonly List<Group> _groups = [];
    private readonly List<Group> _figureGroups = [];

    private readonly record struct Level(float From, SceneryChunk[] Chunks);

    private sealed record Cell(Bounds Bounds, Level[] Levels);

    /// Copies that are near each other, so that hundreds can be skipped at once.
    private readonly record struct Plot(Vector3 Middle, float Radius, SceneryCopy[] Copies);

    /// Copies drawn with one call.
    private readonly record struct Group(SceneryChunk Chunk, int First, int Count, LightZone Zone);

    private sealed record Thing(Plot[] Plots, float Range, float Radius, float Middle, Level[] Levels, Bounds Bounds)
    {
        /// Whether it is as wide at its foot as above, like cars, people and counters. Higher things have a trunk and a crown.
        public bool IsLow => IsSolid || Bounds.Max.Y < MathF.Max(LowThing, MathF.Max(Bounds.Size.X, Bounds.Size.Z));

        public bool IsSolid { get; init; }
        public bool IsStairs { get; init; }
        public ThingShape Shape =>
            IsStairs ? ThingShape.Stairs
            : IsLow ? ThingShape.Low
            : ThingShape.Tall;

        /// Whether it is flat on the ground, like lids and grates, and darkens nothing around it.
        public bool IsFlat => Bounds.Max.Y < FlatThing;
        public bool IsFine { get; init; }

        /// The moving copies of this picture.
        public readonly List<SceneryCopy> Movers = [];
        public readonly List<(SceneryFigure Figure, Thing Whole, (Thing Thing, SceneryCopy Copy)? Seat)> Figures = [];
    }

    public SceneryOnCard(Scenery scenery, ShaderSet shaders, bool isForFiles = false)
    {
        _shaders = shaders;
        Scenery = scenery;
        Ground = new(scenery);
        Sight = new(scenery.Covers);
        _hindrances = new(ReadChunk) { HasTime = isForFiles };
        _ = Task.Run(Hindrances.Rehearse);
        Store(scenery.Store);
        _cells = [.. scenery.Cells.Select(cell => new Cell(cell.Bounds, Levels(cell.Levels)))];
        _things = new Thing[scenery.Things.Count];
        Parallel.For(0, _things.Length, i => _things[i] = ThingOf(scenery.Things[i]));
        foreach (var (i, thing) in scenery.Things.Index())
            if (thing.Name.Length > 0)
                _named.Add(thing.Name, _things[i]);
        Lamps = [.. scenery.Lamps.Select(Textures.Load)];
        foreach (var map in scenery.Lamps)
            map.Release();
        Facades = [.. scenery.Facades];
        Patterns = Textures.Load(scenery.Patterns);
        scenery.Patterns.Release();
    }

    /// The relief of walls and floors. Loaded on first use, because only the rich look needs it.
    public uint Relief => _relief == 0 ? _relief = Textures.Load(Scenery.Relief) : _relief;

    /// Collects the moving copies. Call it before the first view of a picture.
    public void Begin(DrawFrame frame)
    {
        Ground.Begin();
        if (Environment.TickCount64 > _forgotten + SlicePatience)
            ForgetSlice();
        foreach (var thing in _named.Values)
        {
            thing.Movers.Clear();
            thing.Figures.Clear();
        }
        foreach (var (name, copy) in frame.Movers)
            if (_named.TryGetValue(name, out var thing))
                thing.Movers.Add(Turned(copy));
        foreach (var (name, figure, carrier, seat) in frame.Figures)
            if (_named.TryGetValue(name, out var thing))
                thing.Figures.Add(
                    (
                        figure with
                        {
                            Copy = Turned(figure.Copy),
                        },
                        _named.GetValueOrDefault(carrier ?? name, thing),
                        seat is var (below, copy) && _named.TryGetValue(below, out var held) ? (held, Turned(copy)) : null
                    )
                );
    }

    /// Draws everything in view, with one shader for single parts and one for copies.
    public void Draw(in SceneryView view, DrawCount count)
    {
        _seen.Clear();
        if (view.Choice <= CopyChoice.Still)
            FindCells(view);
        FindHindrances(view);
        FindThings(view);
        if (!view.BySurface)
        {
            DrawPart(SceneryPart.All, view.Fragment, view.Definitions, view.Tell, count);
            return;
        }
        // Walls cost most per pixel. So first only their depth is drawn, and at the end the colours of the visible ones.
        Gl.ColorMask(0, 0, 0, 0);
        DrawPart(SceneryPart.Walls, view.HasPeephole ? "peephole.frag" : "depth.frag", "", view.Tell, count);
        Gl.ColorMask(1, 1, 1, 1);
        DrawPart(SceneryPart.Rest, view.Fragment, view.Definitions, view.Tell, count);
        DrawPart(SceneryPart.Sea, view.Fragment, view.Definitions + view.Sea, view.Tell, count);
        Gl.DepthFunc(GlName.Equal);
        DrawPart(SceneryPart.Walls, view.Fragment, view.Definitions, view.Tell, count);
        Gl.DepthFunc(GlName.Less);
    }

    private void DrawPart(SceneryPart part, string fragment, string definitions, Action<ShaderProgram> tell, DrawCount count)
    {
        for (var zone = LightZone.Lamps; zone <= LightZone.Far; zone++)
        {
            if (HasCells(part, zone))
            {
                Use(zone, "");
                DrawCells(part, zone, count);
            }
            if (!HasCopies(part, _groups, zone))
                continue;
            Use(zone, "COPIES");
            DrawThings(part, _groups, zone, _copied, _copies, sizeof(SceneryCopy), count);
        }
        if (!HasCopies(part, _figureGroups, LightZone.Lamps))
            return;
        Use(LightZone.Lamps, "COPIES FIGURES");
        DrawThings(part, _figureGroups, LightZone.Lamps, _posed, _figures, sizeof(SceneryFigure), count);

        void Use(LightZone zone, string kind)
        {
            if (!_definitions.TryGetValue((part, zone, kind), out var more))
                _definitions[(part, zone, kind)] = more = DefinitionsOf(part, zone, kind);
            var shader = _shaders.Get("scene.vert", fragment, definitions, more);
            shader.Use();
            tell(shader);
        }
    }

    private static string DefinitionsOf(SceneryPart part, LightZone zone, string kind)
    {
        var surface = part == SceneryPart.All ? "" : $"{part}";
        var light = zone switch
        {
            LightZone.Lamps => "",
            LightZone.Ground => $"{LightZone.Near}",
            _ => $"{zone}",
        };
        var isWide = kind == "" && part != SceneryPart.All && (zone <= LightZone.Ground || part == SceneryPart.Sea);
        return $"{surface} {light} {kind} {(isWide ? ShaderProgram.Wide : "")}".ToUpperInvariant();
    }

    private void FindCells(in SceneryView view)
    {
        var (frustum, eye, sight) = (view.Frustum, view.Eye, view.Sight);
        var detail = view.Quality.HouseDetail ?? view.Quality.Detail;
        var coarser = Math.Max(view.Coarser, view.Quality.SkippedLevels);
        foreach (var cell in _cells)
        {
            if (!frustum.Touches(cell.Bounds) || IsBehindDeck(cell.Bounds.Min.Y, cell.Bounds.Max.Y, eye))
                continue;
            foreach (ref readonly var chunk in Choose(cell.Levels, cell.Bounds.DistanceTo(eye) / detail, coarser).AsSpan())
                if (frustum.Touches(chunk.Bounds) && sight?.Hides(chunk.Bounds) != true)
                    _seen.Add((chunk.Bounds.DistanceTo(eye), chunk, ZoneOf(chunk, view.Zones)));
        }
        _seen.Sort(static (one, other) => one.Distance.CompareTo(other.Distance)); // near copies hide the others early
    }

    private void FindHindrances(in SceneryView view)
    {
        var (eye, inSight, sight) = (view.Eye, view.InSight, view.Sight);
        var hero = inSight.AsVector3();
        var reach = MathF.Max(Vector3.Distance(eye, hero), sight?.Around is null ? 0 : Hindrances.HouseReach);
        _nearChunks.Clear();
        foreach (var (distance, chunk, _) in _seen)
            if (inSight.W > 0 && distance < reach)
                _nearChunks.Add(chunk);
        var row = sight is null ? default : sight.Row;
        _hindrances.Find(eye, hero, CollectionsMarshal.AsSpan(_nearChunks), view.HasPeephole, sight?.Around, sight?.Beside, row);
    }

    /// Reads the city in our own memory: to ask the card for it in the middle of a picture would stop both.
    private void ReadChunk(
        in SceneryChunk chunk,
        int first,
        int count,
        out ReadOnlySpan<SceneryVertex> vertices,
        out ReadOnlySpan<ushort> indices
    )
    {
        var store = Scenery.Store;
        indices = store.Indices.Slice(first, count);
        vertices = store.Vertices.Slice(chunk.FirstVertex, chunk.VertexCount);
    }

    private static LightZone ZoneOf(in SceneryChunk chunk, LightZones? zones)
    {
        var zone = zones?.Of(chunk.Bounds) ?? LightZone.Lamps;
        var size = chunk.Bounds.Size;
        return zone == LightZone.Near && size.X * size.Z > OpenGround * chunk.IndexCount / 3 ? LightZone.Ground : zone;
    }

    /// The zone whose shader draws a part. Further shaders are worth their cost only for ground and plants, which fill most of a picture.
    private static LightZone ZoneFor(SceneryPart part, LightZone zone) =>
        part != SceneryPart.Rest && zone < LightZone.Far ? LightZone.Lamps : zone;

    private bool HasCells(SceneryPart part, LightZone zone)
    {
        foreach (var cell in _seen)
            if (ZoneFor(part, cell.Zone) == zone && PartOf(cell.Chunk, part).Count > 0)
                return true;
        return false;
    }

    private void DrawCells(SceneryPart part, LightZone zone, DrawCount count)
    {
        var number = 0;
        var triangles = 0;
        Gl.BindVertexArray(_still);
        foreach (var cell in _seen)
        {
            var (chunk, (first, indices)) = (cell.Chunk, PartOf(cell.Chunk, part));
            if (ZoneFor(part, cell.Zone) != zone || indices == 0)
                continue;
            var end = first + indices;
            foreach (var gone in _hindrances.Gone)
            {
                if (gone.First < first || gone.First >= end)
                    continue;
                Take(chunk, first, gone.First);
                first = gone.First + gone.Count;
            }
            Take(chunk, first, end);
            if (triangles >= DriverQueue.Room)
                Send();
        }
        if (number > 0)
            Send();

        void Take(in SceneryChunk chunk, int from, int to)
        {
            if (from == to)
                return;
            if (number == _counts.Length)
                Grow();
            _counts[number] = to - from;
            _places[number] = from * sizeof(ushort);
            _bases[number] = chunk.FirstVertex;
            triangles += (to - from) / 3;
            number++;
        }

        void Send()
        {
            fixed (
                int* counts = _counts,
                    bases = _bases
            )
            fixed (nint* places = _places)
                Gl.MultiDrawElementsBaseVertex(GlName.Triangles, counts, GlName.Short, places, number, bases);
            count.Add(triangles);
            number = triangles = 0;
        }

        void Grow()
        {
            Array.Resize(ref _counts, number * 2);
            Array.Resize(ref _bases, number * 2);
            Array.Resize(ref _places, number * 2);
        }
    }

    private void FindThings(in SceneryView view)
    {
        var (frustum, eye, quality, coarser, smallest) = (view.Frustum, view.Eye, view.Quality, view.Coarser, view.Smallest);
        var (choice, sight, reach) = (view.Choice, view.Sight, view.Reach);
        var line = new SightLine(eye, view.InSight);
        _groups.Clear();
        _figureGroups.Clear();
        int total = 0;
        int figures = 0;
        foreach (var thing in _things)
        {
            if (
                thing.IsFine && !quality.IsFine
                || thing.Radius < smallest
                || smallest > 0 && thing.IsFlat
                || choice == CopyChoice.Moving && thing.Movers.Count + thing.Figures.Count == 0
            )
                continue;
            var isSmall = GraphicsQuality.IsSmall(thing.Range);
            var range = quality.Reach(thing.Range);
            var growth = isSmall ? range * Growth : quality.TreeFade;
            var density = isSmall ? quality.PlantDensity : 1;
            for (var i = Math.Min(coarser, thing.Levels.Length - 1); i < thing.Levels.Length; i++)
            {
                var from = i <= coarser ? 0 : quality.PlainFrom(thing.Levels[i].From);
                var to = i + 1 < thing.Levels.Length ? Math.Min(quality.PlainFrom(thing.Levels[i + 1].From), range) : range;
                if (from >= to)
                    continue;
                var first = total;
                var firstFigure = figures;
                if (choice != CopyChoice.Moving)
                    foreach (ref readonly var plot in thing.Plots.AsSpan())
                    {
                        var far = Vector3.Distance(plot.Middle, eye);
                        if (far + plot.Radius < from || far - plot.Radius >= to || !frustum.Touches(plot.Middle, plot.Radius))
                            continue;
                        for (var number = 0; number < plot.Copies.Length; number++)
                        {
                            ref readonly var copy = ref plot.Copies[number];
                            if (Stands(number, density) && IsSeen(thing, copy, from, to, frustum, sight, reach, eye))
                                Add(
                                    ref _near,
                                    ref total,
                                    Marked(growth > 0 && to >= range ? Grown(copy, range, growth, eye) : copy, sight?.Around)
                                );
                        }
                    }
                if (choice != CopyChoice.Still)
                {
                    foreach (ref readonly var copy in CollectionsMarshal.AsSpan(thing.Movers))
                        if (IsSeen(thing, copy, from, to, frustum, sight, reach, eye))
                            Add(ref _near, ref total, Marked(copy));
                    foreach (var (figure, whole, seat) in thing.Figures)
                        if (IsSeen(thing, figure.Copy, from, to, frustum, sight, reach, eye) && !IsTaken(seat))
                            Add(ref _nearFigures, ref figures, figure with { Copy = line.Mark(figure.Copy, whole.Bounds, whole.Shape) });
                }
                SceneryCopy Marked(in SceneryCopy copy, SceneryCover? house = null) => line.Mark(copy, thing.Bounds, thing.Shape, house);
                bool IsTaken((Thing Thing, SceneryCopy Copy)? seat) =>
                    seat is var (below, copy) && line.Takes(copy, below.Bounds, below.Shape, sight?.Around);

                var zone = view.Zones is null ? LightZone.Lamps : LightZone.Far;
                for (var copy = first; zone > LightZone.Lamps && copy < total; copy++)
                    zone = (LightZone)Math.Min((int)zone, (int)view.Zones!.Of(BoundsOf(thing, _near[copy])));
                foreach (var chunk in thing.Levels[i].Chunks)
                {
                    if (total > first)
                        _groups.Add(new(chunk, first, total - first, zone));
                    if (figures > firstFigure)
                        _figureGroups.Add(new(chunk, firstFigure, figures - firstFigure, LightZone.Lamps));
                }
            }
        }
        Send(_copies, _near, total);
        Send(_figures, _nearFigures, figures);
    }

    /// Whether decks hide a part: the city when the eye is in the halls below, or the halls when it is in the city.
    private static bool IsBehindDeck(float low, float high, Vector3 eye) => eye.Y < DeepEye ? low > DeepEye : high < DeepEye;

    /// Whether a copy is between two distances and in view.
    private static bool IsSeen(
        Thing thing,
        in SceneryCopy copy,
        float from,
        float to,
        in Frustum frustum,
        Sight? sight,
        ShadowReach? reach,
        Vector3 eye
    )
    {
        var size = MathF.Sqrt(copy.Place.W * copy.Place.W + copy.Tint.W * copy.Tint.W);
        var middle = new Vector3(copy.Place.X, copy.Place.Y + thing.Middle * size, copy.Place.Z);
        var far = Vector3.DistanceSquared(middle, eye);
        return !IsBehindDeck(middle.Y, middle.Y, eye)
            && far >= from * from
            && far < to * to
            && frustum.Touches(middle, thing.Radius * size)
            && sight?.Hides(middle, thing.Radius * size) != true
            && reach?.Touches(middle, thing.Radius * size) != false;
    }

    private static Bounds BoundsOf(Thing thing, in SceneryCopy copy)
    {
        var size = MathF.Sqrt(copy.Place.W * copy.Place.W + copy.Tint.W * copy.Tint.W);
        var middle = new Vector3(copy.Place.X, copy.Place.Y + thing.Middle * size, copy.Place.Z);
        var radius = new Vector3(thing.Radius * size);
        return new(middle - radius, middle + radius);
    }

    /// Whether a copy is drawn at this density. The missing ones are spread evenly.
    private static bool Stands(int number, float density) => (int)((number + 1) * density) > (int)(number * density);

    /// A plant in its size for this distance: it grows as the eye comes nearer, instead of appearing suddenly.
    private static SceneryCopy Grown(in SceneryCopy copy, float range, float growth, Vector3 eye)
    {
        var share = Math.Clamp((range - Vector3.Distance(new(copy.Place.X, copy.Place.Y, copy.Place.Z), eye)) / growth, 0, 1);
        return new(copy.Place with { W = copy.Place.W * share }, copy.Tint with { W = copy.Tint.W * share });
    }

    private static void Add<T>(ref T[] all, ref int count, in T one)
    {
        if (count == all.Length)
            Array.Resize(ref all, count * 2);
        all[count++] = one;
    }

    private static void Send<T>(uint buffer, T[] all, int count)
        where T : unmanaged
    {
        if (count == 0)
            return;
        Gl.BindBuffer(GlName.ArrayBuffer, buffer);
        fixed (T* first = all)
            Gl.BufferData(GlName.ArrayBuffer, count * sizeof(T), first, GlName.StreamDraw);
    }

    private static bool HasCopies(SceneryPart part, List<Group> groups, LightZone zone)
    {
        foreach (var group in groups)
            if (ZoneFor(part, group.Zone) == zone && PartOf(group.Chunk, part).Count > 0)
                return true;
        return false;
    }

    /// Draws copies. The data of each copy are in groups of four numbers.
    private static void DrawThings(
        SceneryPart part,
        List<Group> groups,
        LightZone zone,
        uint corners,
        uint copies,
        int size,
        DrawCount count
    )
    {
        Gl.BindVertexArray(corners);
        Gl.BindBuffer(GlName.ArrayBuffer, copies);
        foreach (var (chunk, first, number, place) in groups)
        {
            var (index, indices) = PartOf(chunk, part);
            if (ZoneFor(part, place) != zone || indices == 0)
                continue;
            for (var four = 0; four < size / sizeof(Vector4); four++)
                Gl.VertexAttribPointer(FirstOfCopy + (uint)four, 4, GlName.Float, 0, size, first * size + four * sizeof(Vector4));
            Gl.DrawElementsInstancedBaseVertex(GlName.Triangles, indices, GlName.Short, index * sizeof(ushort), number, chunk.FirstVertex);
            count.Add(indices / 3 * number);
        }
    }

    private static SceneryChunk[] Choose(Level[] levels, float distance, int coarser)
    {
        var level = Math.Min(coarser, levels.Length - 1);
        while (level + 1 < levels.Length && distance >= levels[level + 1].From)
            level++;
        return levels[level].Chunks;
    }

    private static (int First, int Count) PartOf(SceneryChunk chunk, SceneryPart part) =>
        part switch
        {
            SceneryPart.Walls => (chunk.FirstIndex, chunk.Walls),
            SceneryPart.Sea => (chunk.FirstIndex + chunk.Walls, chunk.Sea),
            SceneryPart.Rest => (chunk.FirstIndex + chunk.Walls + chunk.Sea, chunk.IndexCount - chunk.Walls - chunk.Sea),
            _ => (chunk.FirstIndex, chunk.IndexCount),
        };

    private static Level[] Levels(IEnumerable<SceneryLevel> levels) =>
        [.. levels.Select(level => new Level(level.From, [.. level.Chunks]))];

    private static Thing ThingOf(SceneryThing thing)
    {
        var middle = thing.Bounds.Center;
        var radius = thing.Bounds.Size.Length() / 2 + new Vector2(middle.X, middle.Z).Length();
        var plots = thing
            .Copies.GroupBy(copy => (MathF.Floor(copy.Place.X / PlotWidth), MathF.Floor(copy.Place.Z / PlotWidth)))
            .Select(plot => PlotOf([.. plot], radius + Math.Abs(middle.Y)));
        return new([.. plots], thing.Range, radius, middle.Y, Levels(thing.Levels), thing.Bounds)
        {
            IsFine = thing.IsFine,
            IsSolid = thing.IsSolid,
            IsStairs = thing.IsStairs,
        };
    }

    private static Plot PlotOf(SceneryCopy[] copies, float radius)
    {
        var places = copies.Select(copy => new Vector3(copy.Place.X, copy.Place.Y, copy.Place.Z)).ToArray();
        var middle = (places.Aggregate(Vector3.Min) + places.Aggregate(Vector3.Max)) / 2;
        return new(
            middle,
            places.Max(place => Vector3.Distance(place, middle)) + radius * copies.Max(copy => copy.Tint.W),
            [.. copies.Select(Turned)]
        );
    }

    /// A copy in the shader's form: with sine and cosine of the heading, each times the size, in place of heading and size.
    private static SceneryCopy Turned(SceneryCopy copy)
    {
        var (sin, cos) = MathF.SinCos(copy.Place.W);
        return new(copy.Place with { W = sin * copy.Tint.W }, copy.Tint with { W = cos * copy.Tint.W });
    }

    private void ForgetSlice()
    {
        _forgotten = Environment.TickCount64;
        _slice = (_slice + 1) % Slices;
        if (!Scenery.Store.IsInFile)
            return;
        Forget(Scenery.Store.Vertices);
        Forget(Scenery.Store.Indices);

        void Forget<T>(Span<T> all)
            where T : unmanaged
        {
            var length = all.Length / Slices;
            fixed (T* first = all.Slice(_slice * length, length))
                DriverMemory.Forget(first, (nint)length * sizeof(T));
        }
    }

    private void Store(SceneryStore store)
    {
        Gl.BindVertexArray(_still);
        var isLent = Gl.CanBorrow && (nint)store.Vertices.Length * SceneryVertex.Size >= Piece;
        fixed (SceneryVertex* first = store.Vertices)
            Hand(GlName.ArrayBuffer, _corners, first, (nint)store.Vertices.Length * SceneryVertex.Size, isLent);
        fixed (ushort* first = store.Indices)
            Hand(GlName.ElementBuffer, _triangles, first, (nint)store.Indices.Length * sizeof(ushort), isLent);
        if (isLent)
            store.Lend();
        Describe();

        DescribeCopies(_copied, sizeof(SceneryCopy));
        DescribeCopies(_posed, sizeof(SceneryFigure));
        Gl.BindVertexArray(0);
    }

    /// Uploads memory to the card. If it is lent, it stays where it is. Otherwise it is uploaded piece by piece, because the driver would
    /// need memory for a whole further city on the way.
    private static void Hand(uint place, uint buffer, void* from, nint size, bool isLent)
    {
        if (isLent)
        {
            Gl.BindBuffer(GlName.BorrowedBuffer, buffer);
            Gl.BufferData(GlName.BorrowedBuffer, size, from, GlName.StaticDraw);
            Gl.BindBuffer(GlName.BorrowedBuffer, 0);
        }
        Gl.BindBuffer(place, buffer);
        if (isLent)
            return;
        Gl.BufferData(place, size, null, GlName.StaticDraw);
        for (nint at = 0; at < size; at += Piece)
        {
            Gl.BufferSubData(place, at, Math.Min(Piece, size - at), (byte*)from + at);
        }
    }

    private void DescribeCopies(uint corners, int size)
    {
        Gl.BindVertexArray(corners);
        Gl.BindBuffer(GlName.ArrayBuffer, _corners);
        Gl.BindBuffer(GlName.ElementBuffer, _triangles);
        Describe();
        for (var slot = FirstOfCopy; slot < FirstOfCopy + size / sizeof(Vector4); slot++)
        {
            Gl.EnableVertexAttribArray(slot);
            Gl.VertexAttribDivisor(slot, 1);
        }
        Gl.SettleArray(FirstOfCopy);
    }

    private static void Describe()
    {
        Corner(0, 3, GlName.Float, 0, 0);
        Corner(1, 4, GlName.TenBits, 1, 12);
        Corner(2, 4, GlName.Byte, 1, 16);
        Corner(3, 2, GlName.Half, 0, 20);
        Corner(4, 4, GlName.Byte, 0, 24);

        static void Corner(uint slot, int parts, uint type, byte isShare, int at)
        {
            Gl.VertexAttribPointer(slot, parts, type, isShare, SceneryVertex.Size, at);
            Gl.EnableVertexAttribArray(slot);
        }
    }
}
