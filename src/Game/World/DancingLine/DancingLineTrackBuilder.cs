using Newtonsoft.Json;

namespace Korrin.World;

/// Builds the track of a dance, with a lamp at each corner.
public sealed class DancingLineTrackBuilder : SceneComponent
{
    private const float LampGap = 0.3f;

    /// The number of boards beyond the last step, so that the stage does not end in the picture.
    private const int WayOff = 18;

    private readonly List<SceneObject> _lamps = [];
    private int _lit;
    private SoundShelf _shelf = null!;

    public required DancingLineTrackPool Pool { get; init; }
    public required SceneObject Lamp { get; init; }

    /// Metres from the sea to the track.
    public float Height { get; init; }

    /// The colours of the boards; the parts use them in turn.
    public required IReadOnlyList<Color> Colors { get; init; }

    /// The track that was built last.
    [JsonIgnore]
    public DancingLinePath? Path { get; private set; }

    public void Construct(SoundShelf shelf) => _shelf = shelf;

    public DancingLinePath Build(DancingLineLevelConfig config)
    {
        if (config.Turns.Count > 0)
            config = config.GeneratePath(config.MusicClip is { } clip ? _shelf.MusicLength(clip!) : 0);
        DancingLinePath path = new(config.Segments, config.IsLeftTurn, Height);
        Path = path;
        Pool.ResetPath();
        var (run, last) = (0, path.Points.Count - 1);
        for (var tile = 0; tile <= last + WayOff; tile++)
        {
            if (run < path.TurnPointIndices.Length && tile > path.TurnPointIndices[run])
                run++;
            var step = Math.Min(tile, last);
            var way = path.DirectionOf(step);
            Pool.GetSegment(
                new Place(path.Points[step] + way * (tile - step), Quaternion.Look(way)),
                path.WidthOf(step),
                Colors[run % Colors.Count]
            );
        }
        for (var corner = 0; corner < path.TurnPointIndices.Length - 1; corner++)
            PlaceLamp(corner, path);
        for (var i = path.TurnPointIndices.Length - 1; i < _lamps.Count; i++)
            _lamps[i].IsActive = false;
        PutOut();
        return path;
    }

    /// Switches all lamps off for a new attempt.
    public void PutOut()
    {
        _lit = 0;
        foreach (var lamp in _lamps)
            Light(lamp, false);
    }

    /// Switches on the lamps that the dancer passes.
    protected override void OnFrame()
    {
        if (Path is null || _lit == Path.TurnPointIndices.Length - 1 || Path.CurrentTile < Path.TurnPointIndices[_lit])
            return;
        Light(_lamps[_lit++], true);
    }

    private void PlaceLamp(int corner, DancingLinePath path)
    {
        if (corner == _lamps.Count)
            _lamps.Add(Lamp.Copy(Transform));
        var tile = path.TurnPointIndices[corner];
        var before = path.DirectionOf(tile);
        var after = path.DirectionOf(tile + 1);
        _lamps[corner].IsActive = true;
        _lamps[corner].Transform.Position = path.Points[tile] + before * (0.5f + LampGap) - after * (path.WidthOf(tile) / 2 + LampGap);
    }

    private static void Light(SceneObject lamp, bool isLit) => lamp.Transform.Child(0).SceneObject.IsActive = isLit;
}

/// Reuses the boards for all dances of a scene.
public sealed class DancingLineTrackPool : SceneComponent
{
    private static readonly NameId ColorName = "Color";

    private readonly List<SceneObject> _pool = [];
    private int _used;

    /// A square board of one metre.
    public required SceneObject StraightPrefab { get; init; }

    public void GetSegment(Place place, float width, Color color)
    {
        if (_used == _pool.Count)
            _pool.Add(StraightPrefab.Copy(Transform));
        var piece = _pool[_used++];
        piece.Transform.Place = place;
        piece.Transform.LocalScale = StraightPrefab.Transform.LocalScale * new Vector3(width, 1, 1);
        piece.Get<MeshRenderer>(In.Children).Overrides.Set(ColorName, color);
        piece.IsActive = true;
    }

    public void ResetPath()
    {
        foreach (var piece in _pool)
            piece.IsActive = false;
        _used = 0;
    }
}
