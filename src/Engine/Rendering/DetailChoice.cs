using System.Runtime.InteropServices;

namespace Engine.Rendering;

/// Updates the levels of detail of objects whose size in the picture has changed. Everything needed for this is stored here side by side:
/// most objects are far away and unchanged, and visiting each of them would take longest.
internal sealed class DetailChoice
{
    /// The share of its size by which an object may change in the picture before it is updated, and the most pictures without an update.
    private const float Unnoticed = 0.03f;
    private const int LongestPause = 32;

    private struct Entry
    {
        public DetailLevels Levels;
        public bool IsPlaced;
        public Vector3 Position;
        public float Scale;

        /// The object's size in the picture at its last update; 0 forces an update.
        public float Size;
    }

    private readonly List<Entry> _entries = [];
    private (SceneCamera? Camera, GraphicsQuality? Quality) _chosenFor;
    private int _turn;

    private Span<Entry> Entries => CollectionsMarshal.AsSpan(_entries);

    public void Add(DetailLevels levels)
    {
        levels.Slot = _entries.Count;
        _entries.Add(new() { Levels = levels });
    }

    public void Remove(DetailLevels levels)
    {
        var last = _entries[^1];
        _entries[last.Levels.Slot = levels.Slot] = last;
        _entries.RemoveAt(_entries.Count - 1);
        levels.Slot = -1;
    }

    public void NoteMove(int slot) => Entries[slot].IsPlaced = false;

    public void Forget(int slot) => Entries[slot].Size = 0;

    public void Choose(DrawStage stage)
    {
        var now = (Camera: stage.Cameras is [var only] ? only : null, Current.Graphics.Quality);
        var isAsBefore = now.Camera is not null && now == _chosenFor;
        _chosenFor = now;
        var eye = now.Camera?.Transform.Position ?? default;
        var zoom = now.Camera is null ? 0 : 1 / MathF.Tan(float.Radians(now.Camera.FieldOfView / 2));
        _turn = (_turn + 1) % LongestPause;
        var entries = Entries;
        for (var i = 0; i < entries.Length; i++)
        {
            ref var entry = ref entries[i];
            if (!entry.IsPlaced)
                (entry.Position, entry.Scale, entry.IsPlaced) = (entry.Levels.Transform.Position, entry.Levels.Transform.Scale.Y, true);
            var size = entry.Scale * zoom / Vector3.Distance(entry.Position, eye);
            if (isAsBefore && MathF.Abs(size - entry.Size) < entry.Size * Unnoticed && i % LongestPause != _turn)
                continue;
            entry.Size = size;
            if (stage.CameraNear(entry.Position) is { } camera)
                entry.Levels.Choose(camera);
        }
    }
}
